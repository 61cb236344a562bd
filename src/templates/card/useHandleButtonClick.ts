import {useCallback} from 'react';
import type {Attachment} from '../../core/records';
import type {RaiseTemplateAction} from '../../shell/attachments/attachmentViews';
import {getActionDetails} from '../../state/templates/buttonActions';
import type {PressRecord} from '../../ui-foundation/kit/accessible/types';

export type HandleButtonClick = (press: PressRecord<{buttonId?: string}>) => void;

interface ButtonClickOptions {
  onAction?: RaiseTemplateAction;
  /** The whole attachment: the button may stand in one of its cards. */
  cardAttachment: Attachment;
}

/** Turns the press of a button into the action of its template. */
export function useHandleButtonClick({onAction, cardAttachment}: ButtonClickOptions): HandleButtonClick {
  return useCallback(
    ({data}) => {
      const button = data?.buttonId && getActionDetails(data.buttonId, cardAttachment);
      if (button) onAction?.({type: button.id, payload: {}});
    },
    [onAction, cardAttachment],
  );
}
