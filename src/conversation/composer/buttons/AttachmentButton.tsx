/*
 * Connects three steps: a press opens the sheet of actions, the chosen action starts a picker, and
 * the picker's result goes into the shared composer state. The count of items already there
 * decides how many more the picker may return.
 */
import {memo, useRef} from 'react';
import type {View} from 'react-native';
import {ApplicationConfig} from '../../../core/config/applicationConfig';
import {EMPTY_ARRAY} from '../../../core/utils/objects';
import {handleMediaPickerActions, type MediaAction} from '../../../media/picking/mediaActions';
import {showActionsSheet} from '../../../shell/actions-sheet/showActionsSheet';
import {useApplicationConfig} from '../../../ui-foundation/contexts/ApplicationConfigContext';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {ChatKitVariant} from '../../message-view/kit/ChatKitVariant';
import {useChatComposer} from '../ChatComposerProvider';

interface AttachmentButtonProps {
  /**
   * With no list or an empty one, a press does nothing.
   */
  actions?: readonly MediaAction[];
  /** The composer already holds as much as it may. */
  disableAttachment?: boolean;
}

/** Lists the ways to attach something, and puts what the user picks into the next message. */
export const AttachmentButton = memo(function AttachmentButton({
  actions = EMPTY_ARRAY,
  disableAttachment = false,
}: AttachmentButtonProps) {
  const intl = useIntl();
  const applicationConfig = useApplicationConfig();
  const {mediaItems, addMediaItems} = useChatComposer();
  const button = useRef<View>(null);

  const pick = (action: MediaAction) => {
    // Without a configured limit one item is allowed. With a limit of 10 and 3 items picked, the
    // picker may return 7; with 10 picked the difference is 0 and is raised to 1.
    const limit = ApplicationConfig.getMaxAttachmentCount(applicationConfig) ?? 1;
    void handleMediaPickerActions(action, {
      applicationConfig,
      intl,
      // Pickers read 0 as "no limit".
      selectionLimit: Math.max(1, limit - mediaItems.length),
      // addMediaItems ignores undefined assets and otherwise appends them, each with a new id.
      onSuccess: ({assets}) => addMediaItems(assets),
    });
  };
  const showActions = () => {
    if (actions.length > 0) showActionsSheet({actions, handleAction: pick, buttonRef: button});
  };

  return (
    <ChatKitVariant.Actions ref={button} disabled={disableAttachment} onPressActionButton={showActions} />
  );
});
