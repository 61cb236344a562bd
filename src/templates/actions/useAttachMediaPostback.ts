/*
 * Wraps a template's action handler. An action whose button asks for media opens a sheet of media
 * sources; once a file is picked, an action with that button's id is raised with the file in its
 * values. Until a pick succeeds, nothing is raised.
 */
import {useCallback} from 'react';
import {useStore} from 'react-redux';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {Attachment} from '../../core/records';
import {getMediaActions, handleMediaPickerActions} from '../../media/picking/mediaActions';
import {showActionsSheet} from '../../shell/actions-sheet/showActionsSheet';
import type {RaiseTemplateAction} from '../../shell/attachments/attachmentViews';
import {getIsCallInProgress} from '../../state/native/nativeSelectors';
import type {RootState} from '../../state/rootState';
import {getActionDetails, POSTBACK_TYPES} from '../../state/templates/buttonActions';
import {useApplicationConfig} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';

const messages = defineMessages({cancelCta: 'Cancel'});

/**
 * What the button's details may ask of the file; both are optional, and a button without details
 * sets neither limit.
 */
interface MediaRequirements {
  maxSizeInBytes?: number;
  supportedFileExtensions?: string[];
}

/** Asks the user for a file where a button wants one, and passes every other action on as it is. */
export function useAttachMediaPostback({
  attachment,
  onAction,
}: {
  attachment: Attachment;
  onAction: RaiseTemplateAction;
}): RaiseTemplateAction {
  const intl = useIntl();
  const applicationConfig = useApplicationConfig();
  const store = useStore<RootState>();

  return useCallback(
    action => {
      // The action's type carries the id of the pressed button.
      const button = getActionDetails(action.type as string, attachment);
      if (button?.postBackHandlerType !== POSTBACK_TYPES.ATTACH_MEDIA_POST_BACK) return onAction(action);

      const {maxSizeInBytes: maximumContentLength, supportedFileExtensions: supportedAttachmentTypes} =
        (button.postBackActionDetails ?? {}) as MediaRequirements;
      // Read at the press rather than through a selector, so the value is current and a call
      // starting or ending does not by itself redraw the template.
      const isVideoCallInProgress = getIsCallInProgress(store.getState());
      // Shared by the sheet and the picker, so that both go by the same file types.
      const types = {applicationConfig, supportedAttachmentTypes};
      const actions = getMediaActions({intl, isVideoCallInProgress, ...types});
      // Checked before the cancel entry is added, since with it the list would never be empty.
      if (actions.length === 0) {
        Logger.warn(
          LOG_GROUPS.CONVERSATION_MESSAGES,
          'No file can be chosen: the app has no package for it, or the brand takes none that the button wants',
        );
        return;
      }
      const cancel = {
        id: 'CANCEL',
        label: intl.formatMessage(messages.cancelCta),
        iconConfig: {name: 'close'},
      } as const;
      showActionsSheet({
        actions: [...actions, cancel],
        handleAction: chosen =>
          handleMediaPickerActions(chosen, {
            ...types,
            intl,
            selectionLimit: 1,
            // The size is not checked here: a limit of 5000 bytes travels on as
            // `maximumContentLength: 5000` beside the file.
            onSuccess: ({assets}) =>
              onAction({
                type: button.id ?? '',
                payload: {values: {attachments: assets, maximumContentLength}},
              }),
          }),
      });
    },
    [attachment, onAction, intl, applicationConfig, store],
  );
}
