/*
 * Turns the configured buttons of the persistent menu into rows of an actions sheet, and draws the
 * button in the composer that opens this sheet. The rows come from `getPersistentMenuActions` and
 * reach the component as `actions`. A press on the button hands them to `showActionsSheet`, which
 * reports the chosen row to `choose`. From there the choice goes to the store as an attachment
 * action, together with the whole menu it was taken from.
 */
import {useMemo, useRef} from 'react';
import type {View} from 'react-native';
import type {ChatUser, ConversationId, TemplateButton} from '../../../core/records';
import type {ApplicationConfigRecord} from '../../../core/types';
import {recordsIn} from '../../../core/utils/objects';
import {showActionsSheet} from '../../../shell/actions-sheet/showActionsSheet';
import type {SheetAction} from '../../../shell/sheets/actions';
import {bindActionToPromise} from '../../../state/bindActionToPromise';
import {ATTACHMENT_TYPES} from '../../../state/messages/attachmentKinds';
import {getId} from '../../../state/users/chatUser';
import {useStoreDispatch} from '../../../state/useStoreDispatch';
import {conversationActions} from '../../../sync/conversations/actionCreators';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {Icon} from '../../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../../ui-foundation/icons/names';
import {useIntl, useIntlContext} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {
  composerButtonStyles as buttonStyles,
  composerButtonVariables as variables,
} from '../../composer/buttons/composerButtonStyles';
import {useFailedPressToast} from '../bubble/useFailedPressToast';

/** A row of the menu, and the button of the message that a press on it stands for. */
export type PersistentMenuAction = SheetAction & TemplateButton;

export const getPersistentMenuActions = (
  config: ApplicationConfigRecord['persistentMenuConfig'],
): PersistentMenuAction[] => {
  const buttons: TemplateButton[] = recordsIn(config?.buttons);
  // A row is shown by its `label`, so a button without one borrows its title: `{title: 'Help'}`
  // gets the label 'Help'. An empty label is kept, because `??` replaces only null and undefined.
  return buttons.map(button => ({...button, label: button.label ?? button.title}));
};

interface PersistentMenuButtonProps {
  actions: readonly PersistentMenuAction[];
  conversationId: ConversationId;
  chatUser?: ChatUser;
  loaded: boolean;
}

const {PERSISTENT_MENU} = ATTACHMENT_TYPES;

/** Opens the messages that the brand has prepared for its users. */
export function PersistentMenuButton({actions, conversationId, chatUser, loaded}: PersistentMenuButtonProps) {
  const {formatMessage} = useIntl();
  const {locale} = useIntlContext();
  const dispatch = useStoreDispatch();
  // Bound once for a given `dispatch`. The bound action returns a promise, which is what lets
  // `choose` handle a failure.
  const triggerAttachmentAction = useMemo(
    () => bindActionToPromise(conversationActions.triggerAttachmentAction, dispatch),
    [dispatch],
  );
  // Shared by the button, which fills it, and the sheet, which gets it as `buttonRef`.
  const button = useRef<View>(null);
  useFailedPressToast(conversationId);

  const choose = ({id: actionId}: PersistentMenuAction) => {
    // The attachment holds all the rows, and `actionId` tells which of them was pressed. The
    // spread is needed because `actions` is readonly.
    const attachment = {buttons: [...actions], type: PERSISTENT_MENU};
    // Nothing waits for this promise, so a failure has to be caught here or it would become an
    // unhandled rejection.
    triggerAttachmentAction({
      actionParams: {attachment, actionId, additional: {section: PERSISTENT_MENU}},
      conversationId,
      appContext: {locale},
      sender: getId(chatUser),
    }).catch(() => {
      // The message itself shows that it was not sent.
    });
  };
  const openMenu = () =>
    showActionsSheet({
      actions,
      handleAction: choose,
      buttonRef: button,
      closeMenuAccessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_closeQuickMessageMenu),
    });

  // Until `loaded` is set the button ignores presses, looks disabled and says so to assistive
  // technology, so the three uses of `loaded` have to change together.
  return (
    <Accessibility.Button
      ref={button}
      id={testConstants.persistentMenu}
      disabled={!loaded}
      onPress={openMenu}
      style={[buttonStyles.button, buttonStyles.atStart, !loaded && buttonStyles.disabled]}
      accessibilityConfig={{
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_persistentMenu),
        accessibilityState: {disabled: !loaded},
      }}
    >
      <Icon name={ICON_NAMES.LINE_LIST} size={variables.iconSize} color={variables.secondaryFill} />
    </Accessibility.Button>
  );
}
