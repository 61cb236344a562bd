/*
 * Draws what stands below the messages: the footer with quick replies and the disclaimer, and the
 * words with a start button that replace the input of a closed conversation. In the first, each
 * part has an error boundary of its own, so a failure in one leaves the other on screen. The
 * second works out from the store and the customization whether a new conversation may be started,
 * and shares the safe area between two nested views.
 */
import {memo, type Ref} from 'react';
import {type LayoutChangeEvent, type Text, View} from 'react-native';
import {useSelector} from 'react-redux';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ChatMessage, ConversationId} from '../../core/records';
import {StartConversationButton} from '../../home/start/StartConversationButton';
import {useIfLandscape} from '../../shell/contexts/landscape';
import {navigationService} from '../../shell/navigation/navigationService';
import {SCENE_NAMES} from '../../shell/navigation/sceneNames';
import {getIsNewConversationLocked} from '../../state/conversations/newConversationLock';
import {NEW_CONVERSATION_ID} from '../../state/messages/reservedIds';
import type {RootState} from '../../state/rootState';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useFormattedDynamicMessage, useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {ErrorBoundary} from '../../ui-foundation/kit/ErrorBoundary';
import {EDGE_MODES, type Edges, SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {composerMessages} from '../composer/composerMessages';
import {isInputBoxFloating} from './chatInputConfig';
import {DisclaimerCardContainer} from './disclaimer/DisclaimerCardContainer';
import {footerStyles as styles, footerVariables as variables} from './footerStyles';
import {messagesViewStyles} from './messagesViewStyles';
import {QuickReplies} from './quick-replies/QuickReplies';

interface ChatFooterProps {
  conversationId: ConversationId;
  question?: ChatMessage;
  disableQuickReplies?: boolean;
  loaded: boolean;
  onLayout: (event: LayoutChangeEvent) => void;
}

/**
 * Stands outside the component so that both boundaries get the same function in every render. The
 * error goes to the log; the messages and the input are not affected by it.
 */
const report = (error: Error) =>
  Logger.error(LOG_GROUPS.CONVERSATION_MESSAGES, 'Something below the messages could not be drawn', error);

/** Between the messages and the input: the answers to a question, and the brand's notice. */
export const ChatFooter = memo(function ChatFooter({
  conversationId,
  question,
  disableQuickReplies,
  loaded,
  onLayout,
}: ChatFooterProps) {
  return (
    <View onLayout={onLayout} style={styles.chatFooter}>
      <ErrorBoundary subject={question} onError={report}>
        {question && <QuickReplies inReplyTo={question} disabled={disableQuickReplies} />}
      </ErrorBoundary>
      <ErrorBoundary subject={conversationId} onError={report}>
        <DisclaimerCardContainer conversationId={conversationId} disabled={!loaded} />
      </ErrorBoundary>
    </View>
  );
});

/**
 * Goes through the navigation service and needs no hook, so it can live outside the component and
 * stay the same function for the button.
 */
const openNewConversation = () =>
  navigationService.replaceScene(SCENE_NAMES.NewConversationView, {
    transientConversationId: NEW_CONVERSATION_ID,
  });

interface ClosedConversationFooterProps {
  isKeyboardOpen?: boolean;
  /** The conversation cannot be shown, and the screen has said so. */
  hasFailed?: boolean;
  /** The words that say so. */
  messageRef?: Ref<Text>;
}

/** In the place of the input once the conversation is closed. */
export const ClosedConversationFooter = memo(function ClosedConversationFooter({
  isKeyboardOpen = false,
  hasFailed = false,
  messageRef,
}: ClosedConversationFooterProps) {
  const {formatMessage} = useIntl();
  const {ifLandscape} = useIfLandscape();
  const customization = useOtherConfigs();
  const getText = useFormattedDynamicMessage();
  // Takes just the boolean out of the result. Selecting the whole object would draw the footer
  // again whenever a new one is returned, even with the same content.
  const isLocked = useSelector(
    (state: RootState) => getIsNewConversationLocked(state, customization, getText).isLocked,
  );
  // Both have to agree: a lock in the store or a customization that rules out manual starts is
  // enough to remove the button.
  const canStart = !isLocked && !CustomizationConfig.getDisableManualNewConversation(customization);

  // After a failure the words are left out, and without the button nothing would remain but an
  // empty, padded box. The return stands below the hooks, whose order must not differ between
  // renders.
  if (hasFailed && !canStart) return null;
  const isFloating = isInputBoxFloating();
  const {hasMarginLeft, hasMarginRight} = variables;
  const {ADDITIVE, MAXIMUM, OFF} = EDGE_MODES;
  // The outer view takes the bottom inset when the input box floats, and a side inset where that
  // side has a margin. For example, floating with a margin on the left alone gives bottom
  // ADDITIVE, left MAXIMUM, right OFF.
  const wrapperEdges: Edges = {
    bottom: isFloating ? ADDITIVE : OFF,
    left: hasMarginLeft ? MAXIMUM : OFF,
    right: hasMarginRight ? MAXIMUM : OFF,
  };
  // The exact counterpart of wrapperEdges: in the same example bottom OFF, left OFF, right
  // MAXIMUM. Change the two together, or an inset is applied twice or not at all.
  const containerEdges: Edges = {
    bottom: isFloating ? OFF : ADDITIVE,
    left: hasMarginLeft ? OFF : MAXIMUM,
    right: hasMarginRight ? OFF : MAXIMUM,
  };
  return (
    <SafeAreaView edges={wrapperEdges} style={styles.wrapper}>
      <SafeAreaView
        edges={containerEdges}
        style={[
          styles.container,
          isKeyboardOpen && styles.withKeyboard,
          ifLandscape(styles.landscape, undefined),
        ]}
      >
        {!hasFailed && (
          <Accessibility.Text ref={messageRef} id={testConstants.inputBoxText} style={styles.text}>
            {formatMessage(composerMessages.conversationClosed)}
          </Accessibility.Text>
        )}
        {canStart && (
          <StartConversationButton
            onAction={openNewConversation}
            buttonContainerStyle={messagesViewStyles.newConversationButton}
          />
        )}
      </SafeAreaView>
    </SafeAreaView>
  );
});
