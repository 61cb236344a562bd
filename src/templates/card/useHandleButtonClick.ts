import {useCallback} from 'react';
import type {Attachment} from '../../core/records';
import type {RaiseTemplateAction} from '../../shell/attachments/attachmentViews';
import type {PressRecord} from '../../ui-foundation/kit/accessible/types';
import {findButtonInCard} from './cardFields';

export type HandleButtonClick = (press: PressRecord<{buttonId?: string}>) => void;

interface ButtonClickOptions {
  onAction?: RaiseTemplateAction;
  /** Holds the buttons that can be pressed. */
  cardAttachment: Pick<Attachment, 'buttons'>;
}

/** Turns the press of a button into the action of its template. */
export function useHandleButtonClick({onAction, cardAttachment}: ButtonClickOptions): HandleButtonClick {
  return useCallback(
    ({data}) => {
      const button = data?.buttonId && findButtonInCard(cardAttachment, data.buttonId);
      if (button) onAction?.({type: button.id, payload: {}});
    },
    [onAction, cardAttachment],
  );
}
