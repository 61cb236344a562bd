import {useCallback, useLayoutEffect, useRef} from 'react';
import {useDispatch} from 'react-redux';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {getId} from '../../state/users/chatUser';
import {chatConnectionActions} from '../../sync/events/chatConnectionActions';
import {useApplicationConfig} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useChatComposer} from './ChatComposerProvider';
import {getMaskedText} from './masking';
import type {SubmissionProps} from './types';

/** The send button hands over a record of its own, the return key the event of the text input. */
export interface SubmitEvent {
  data?: {text: string};
  nativeEvent?: {text?: string};
}

export interface ComposerSubmit {
  handleAction(event: SubmitEvent): void;
  disabled: boolean;
}

export const isSubmitDisabled = ({
  text = '',
  maxCharacters,
  isSendEnabled,
}: Pick<SubmissionProps, 'text' | 'maxCharacters' | 'isSendEnabled'>): boolean =>
  (typeof maxCharacters === 'number' && text.length > maxCharacters) || !(isSendEnabled || text.length > 0);

/** Sends what the composer holds: the typed text, or what is picked together with the text. */
export function useComposerSubmit({
  chatViewRef,
  conversationId,
  chatUser,
  sendText,
  sendUserTypingEvent,
  ...input
}: SubmissionProps): ComposerSubmit {
  const {mediaItems, removeAllMediaItem} = useChatComposer();
  const maskingConfigs = ApplicationConfig.getMaskingConfigs(useApplicationConfig());
  const dispatch = useDispatch();
  const disabled = isSubmitDisabled(input);
  const sender = getId(chatUser);

  // A phone that is busy can hand over two presses at once, before the first has cleared the input.
  const isSent = useRef(false);
  useLayoutEffect(() => {
    isSent.current = false;
  });

  const handleAction = useCallback(
    ({data, nativeEvent}: SubmitEvent) => {
      const text = (data ? data.text : nativeEvent?.text) ?? '';
      if (disabled || isSent.current || (!text.trim() && mediaItems.length === 0)) return;

      isSent.current = true;
      chatViewRef?.current?.resetInputToolbar?.();
      const {maskedText, maskedValues} = getMaskedText({text, maskingConfigs});
      if (mediaItems.length === 0) {
        sendText({conversationId, text: maskedText, maskingDetails: maskedValues, sender});
        sendUserTypingEvent(false, conversationId);
      } else {
        const attachments = [...mediaItems];
        dispatch(chatConnectionActions.sendMedia({conversationId, text: maskedText, sender, attachments}));
        removeAllMediaItem();
      }
    },
    [
      disabled,
      mediaItems,
      removeAllMediaItem,
      maskingConfigs,
      dispatch,
      chatViewRef,
      conversationId,
      sender,
      sendText,
      sendUserTypingEvent,
    ],
  );
  return {handleAction, disabled};
}
