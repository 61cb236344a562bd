import {memo} from 'react';
import {ChatKitVariant} from '../../message-view/kit/ChatKitVariant';
import type {SubmissionProps} from '../types';
import {useComposerSubmit} from '../useComposerSubmit';

/** Sends the typed text without the blanks around it, and what is picked. */
export const SendButton = memo(function SendButton(submission: SubmissionProps) {
  const {handleAction, disabled} = useComposerSubmit(submission);
  const {text, maxCharacters} = submission;
  return (
    <ChatKitVariant.Send
      text={text}
      maxCharacters={maxCharacters}
      disabled={disabled}
      onSend={data => handleAction({data})}
    />
  );
});
