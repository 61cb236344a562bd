/*
 * Draws the bar of a conversation on top of SceneHeader and fills its two button slots. One hook
 * supplies the offered actions together with the function that runs them; the same result goes to
 * a second hook that answers commands from the host, so a button and a host command take the same
 * path. The actions are then split between buttons in the bar and a list behind the "more" button.
 */
import {memo} from 'react';
import type {ConversationId} from '../../core/records';
import {keyboard} from '../../platform/input/keyboard';
import {HeaderActionButton} from '../../shell/header/HeaderActionButton';
import {headerButtonStyles, headerButtonVariables} from '../../shell/header/headerButtons';
import {SceneHeader, type SceneHeaderProps} from '../../shell/header/SceneHeader';
import {shouldShowMinimize} from '../../shell/header/shouldShowMinimize';
import type {SheetAction} from '../../shell/sheets/actions';
import {useOpenActionList} from '../../shell/sheets/useOpenActionList';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useConversationActionHandler} from './actions/useConversationActionHandler';
import {useConversationActionHandlers} from './actions/useConversationActionHandlers';
import {splitActions} from './actions/visibleActions';

/**
 * The two omitted slots are filled by the component itself, so a caller cannot set them.
 */
interface ConversationHeaderProps extends Omit<SceneHeaderProps, 'upfrontButtons' | 'moreButton'> {
  /** Without one there are no actions. */
  conversationId?: ConversationId;
}

const styles = StyleSheet.generate(({styles: {header}}) => ({
  button: {
    marginHorizontal: header.buttonGroupGutterWidth,
    borderRadius: header.button.borderRadius,
    overflow: 'hidden',
  },
}));

/**
 * Gives the upfront buttons and the menu button one look. The style is a function, so that the
 * underlay colour shows just while the button is pressed.
 */
function ActionButton(action: SheetAction & {onPress: () => void}) {
  const {iconSize, iconTint, buttonUnderlay} = headerButtonVariables;
  return (
    <HeaderActionButton
      {...action}
      iconSize={iconSize}
      iconColor={iconTint}
      style={({pressed}) => [styles.button, pressed && {backgroundColor: buttonUnderlay}]}
      frameStyle={headerButtonStyles.buttonContainer}
    />
  );
}

/** The bar of a conversation, with what can be done with it. */
export const ConversationHeader = memo(function ConversationHeader({
  conversationId,
  ...props
}: ConversationHeaderProps) {
  const {formatMessage} = useIntl();
  const openActionList = useOpenActionList();
  const available = useConversationActionHandler(conversationId);
  // Stands before the early return below, because React needs the same hooks in each render. It
  // also means that a host command finds a handler while actions are disabled; that handler then
  // logs a warning.
  useConversationActionHandlers({conversationId, ...available});
  const {actions, handleAction, enableConversationActions} = available;
  if (!enableConversationActions) return <SceneHeader {...props} />;

  // One action gets a place in the bar when shouldShowMinimize() is true, otherwise two. Three
  // upfront actions thus give one button and two menu entries in the first case, two buttons and
  // one entry in the second.
  const {upfront, others} = splitActions(actions, shouldShowMinimize() ? 1 : 2);
  const backdropAccessibilityConfig = {
    accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_closeChatActionsMenu),
    accessibilityHint: undefined,
  };
  const openMore = () =>
    openActionList({
      actions: others,
      handleAction,
      options: {bottomSheetProps: {backdropAccessibilityConfig}},
    });

  return (
    <SceneHeader
      {...props}
      upfrontButtons={upfront.map(action => (
        <ActionButton
          key={action.type}
          {...action}
          onPress={() => {
            keyboard.dismiss();
            handleAction(action);
          }}
        />
      ))}
      moreButton={
        others.length > 0 && (
          <ActionButton
            label={formatMessage(A11Y_MESSAGES.a11y_chatActionsMenu)}
            testId={testConstants.moreOptions}
            iconConfig={{name: ICON_NAMES.MORE}}
            onPress={openMore}
          />
        )
      }
    />
  );
});
