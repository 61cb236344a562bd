/*
 * Draws one row of a conversation list and describes it to screen readers. The latest message is
 * summarised once, and that summary feeds both the visible line and the spoken hint. The sender
 * decides the name, the picture and the brand styling, while the configuration decides whether
 * avatar, name, case number and tags appear. A press reports to analytics and hands the
 * conversation's id to `onAction`. While the row has focus, changes of its spoken time are
 * announced.
 */
import {memo, useContext, useRef} from 'react';
import {type StyleProp, Text, View, type ViewStyle} from 'react-native';
import {ACTION} from '../../core/analytics/actions';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import type {ChatConversation, ChatMessage, ChatUser} from '../../core/records';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {screenReader} from '../../platform/accessibility/screenReader';
import {useAnalyticsEventContext} from '../../shell/contexts/analytics';
import {getUnreadCount} from '../../state/conversations/chatConversation';
import {getAttachmentLabel} from '../../state/messages/attachmentKinds';
import {getName, isUser} from '../../state/users/chatUser';
import {currentClient} from '../../sync/currentClient';
import {UserTypeContext} from '../../sync/users/userType';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {accessibilityRoles} from '../../ui-foundation/a11y/roles';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {Icon} from '../../ui-foundation/icons/Icon';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {keepNumberDirection} from '../../ui-foundation/intl/numberDirection';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {CountBadge} from '../../ui-foundation/kit/CountBadge';
import {ThemedProfileImage} from '../../ui-foundation/kit/images/ThemedProfileImage';
import {DotsLoader} from '../../ui-foundation/kit/motion/DotsLoader';
import {useIsRTL} from '../../ui-foundation/kit/styles/rtl';
import type {HandleHomeConversationAction} from '../start/homeConversationActions';
import {ConversationCaseDetails} from './ConversationCaseDetails';
import {ConversationTimeStamp} from './ConversationTimeStamp';
import {RowFrame} from './RowFrame';
import {rowStyles as styles, rowVariables as variables} from './rowStyles';
import {getPersonaDetails, type MessageSummary, summarise} from './rowTexts';
import {useSpokenTime} from './useSpokenTime';

const messages = defineMessages({user: 'You', bot: 'Bot', newMessage: 'New'});

interface ConversationListItemProps {
  conversation: ChatConversation;
  /** The latest one that says something, and who has sent it. */
  message: ChatMessage;
  sender: ChatUser;
  hasSeparator?: boolean;
  style?: StyleProp<ViewStyle>;
  onAction?: HandleHomeConversationAction;
}

/**
 * Draws the summary by its kind: moving dots for typing, an icon with a label for an attachment,
 * and one line of text for the rest.
 */
function MessageLine({summary, isFromBrand}: {summary: MessageSummary; isFromBrand: boolean}) {
  const {formatMessage} = useIntl();
  const style = [styles.messageText, isFromBrand && styles.brandMessageText];
  switch (summary.kind) {
    case 'typing':
      return <DotsLoader />;
    case 'attachment': {
      const {icon, size, message} = summary.label;
      return (
        <>
          <Icon name={icon} size={size} color={variables.iconColor} />
          <Text allowFontScaling={false} numberOfLines={1} style={[style, styles.attachmentLabel]}>
            {formatMessage(message)}
          </Text>
        </>
      );
    }
    // Text goes through `keepNumberDirection` before it is drawn. A kind with no text of its own
    // falls back to the translated 'New'.
    default:
      return (
        <Accessibility.Text id={testConstants.lastMessage} numberOfLines={1} style={style}>
          {summary.kind === 'text' ? keepNumberDirection(summary.text) : formatMessage(messages.newMessage)}
        </Accessibility.Text>
      );
  }
}

/** One conversation: who wrote last, what and when, and how much is unread. */
export const ConversationListItem = memo(function ConversationListItem({
  conversation,
  message,
  sender,
  hasSeparator,
  style,
  onAction,
}: ConversationListItemProps) {
  const {formatMessage} = useIntl();
  const isRTL = useIsRTL();
  const {trackEvent} = useAnalyticsEventContext();
  const customization = useOtherConfigs();
  // The context holds a function, which is called here with the sender's id to get the type.
  const userType = useContext(UserTypeContext)(message.sender);

  const {id: conversationId, caseNumber, closed = false} = conversation;
  // A missing count becomes 0, so the comparisons below and the spoken details have a number to
  // work with.
  const unreadCount = getUnreadCount(conversation) ?? 0;
  // The user's own messages are marked 'You', whatever name the sender's record holds. For others,
  // a sender without a name, such as the empty record of one not yet known, is shown as 'Bot'.
  const userName = isUser(userType)
    ? formatMessage(messages.user)
    : getName(sender) || formatMessage(messages.bot);
  // Taken from the sender's persona, separately from `userType`. It styles both the name and the
  // message text.
  const isFromBrand = getPersonaDetails({user: sender}).showBrandProfile;
  const showCaseNumber = CustomizationConfig.showCaseNumberEnabled(customization);
  const summary = summarise(message);

  // A ref and not state: a change of focus need not draw the row again, and the callback below
  // reads the value of the moment when it runs.
  const hasFocus = useRef(false);
  // The result goes into the spoken hint, while the callback announces a new time. Without the
  // focus check, each row on the screen could speak up as its time changes.
  const formattedTime = useSpokenTime(message.creationTime, timeAgo => {
    if (!hasFocus.current) return;
    screenReader.announce(formatMessage(A11Y_MESSAGES.a11y_lastMessageSent, {userName, timeAgo}));
  });
  // Summaries without text are spoken as an attachment's label, also when the message has no
  // attachment; the type passed on is then undefined.
  const lastMessageText =
    summary.kind === 'text'
      ? summary.text
      : formatMessage(getAttachmentLabel(message.messagePayload?.attachment?.type).message);
  // The longer sentence needs both the setting and a number. Case 0 counts as a number here,
  // because only `undefined` is ruled out.
  const sentence =
    showCaseNumber && caseNumber !== undefined
      ? A11Y_MESSAGES.a11y_conversationListItemSummaryWithCase
      : A11Y_MESSAGES.a11y_conversationListItemSummary;
  const state = formatMessage(closed ? A11Y_MESSAGES.a11y_closed : A11Y_MESSAGES.a11y_active);
  // The same values serve both sentences. `caseNumber` may be undefined, but the sentence chosen
  // then is the one without a case.
  const details = {lastMessageText, userName, formattedTime, unreadCount, caseNumber};

  const open = () => {
    // Reported before the action is handed on. Both calls are optional, so a row outside an
    // analytics context still opens its conversation.
    trackEvent?.({action: ACTION.EXISTING_CONVERSATION_OPENED, conversationId});
    onAction?.({type: 'OPEN_CONVERSATION', payload: {conversationId}});
  };

  // `onAction && open` leaves the frame without a press handler when there is no `onAction`. The
  // hint puts the open or closed state before the sentence, and the live region is 'none' so that
  // the row's changes are not read out besides the announcement above. The caller's `style` comes
  // last and can override the separator and the pressed look. The downward chevron is turned by
  // -90 degrees to point right, or by 90 to point left in right-to-left layouts. A message without
  // a time is stamped with the current one.
  return (
    <RowFrame
      onPress={onAction && open}
      onFocusChange={isFocused => {
        hasFocus.current = isFocused;
      }}
      description={{
        accessibilityRole: accessibilityRoles.button,
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_conversationWithUser, {userName}),
        accessibilityHint: `${state}, ${formatMessage(sentence, details)}`,
        accessibilityLiveRegion: 'none',
      }}
      style={({pressed}) => [
        styles.row,
        {borderBottomWidth: hasSeparator ? 1 : 0},
        pressed && styles.pressed,
        style,
      ]}
      contentStyle={styles.content}
    >
      {CustomizationConfig.shouldShowAvatar(customization) && (
        <View style={styles.avatar} {...hiddenFromScreenReader(true)}>
          <ThemedProfileImage
            resource={sender}
            mediaId="profileImageUrl"
            profileInfo={{name: getName(sender)}}
            userType={userType}
            size={variables.avatarSize}
          />
        </View>
      )}
      <View style={styles.summary}>
        <View style={[styles.line, styles.header]}>
          {CustomizationConfig.shouldShowSenderNameInAllScreens(customization) && (
            <Accessibility.Text
              id={testConstants.userName}
              numberOfLines={1}
              style={[styles.userName, isFromBrand && styles.brandName, unreadCount > 0 && styles.unreadName]}
            >
              {userName}
            </Accessibility.Text>
          )}
          <ConversationCaseDetails
            conversationCaseNumber={caseNumber}
            isConversationClosed={closed}
            showCaseNumber={showCaseNumber}
            conversationTagsEnabled={CustomizationConfig.conversationTagsEnabled(customization)}
          />
        </View>
        <View style={styles.line}>
          <View style={styles.message}>
            <MessageLine summary={summary} isFromBrand={isFromBrand} />
          </View>
          {unreadCount > 0 && (
            <CountBadge
              count={unreadCount}
              size="large"
              skin={currentClient.getSkin()}
              style={styles.badge}
              containerId={testConstants.unreadMessageCountContainer}
              countId={testConstants.unreadMessageCount}
            />
          )}
          <Icon
            name="chevron_down"
            size={8}
            color={variables.chevronColor}
            style={[
              {transform: [{rotate: isRTL ? '90deg' : '-90deg'}]},
              unreadCount === 0 && styles.chevronAfterText,
            ]}
          />
        </View>
        <ConversationTimeStamp timeStamp={message.creationTime ?? Date.now()} styles={styles.timeStamp} />
      </View>
    </RowFrame>
  );
});
