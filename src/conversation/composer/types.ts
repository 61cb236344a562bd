import type {Ref, RefObject} from 'react';
import type {ChatUser, ConversationId, LooseRecord} from '../../core/records';
import type {ToolbarFlags} from '../message-view/kit/InputToolbar';
import type {ChatInputProps, ChatViewHandle} from '../message-view/kit/types';

/** What is needed to send what the composer holds. */
export interface SubmissionProps extends ToolbarFlags {
  chatViewRef?: RefObject<Pick<ChatViewHandle, 'resetInputToolbar'> | null>;
  conversationId: ConversationId;
  chatUser?: ChatUser;
  sendText: (message: {
    conversationId: ConversationId;
    text?: string;
    sender?: string;
    maskingDetails?: LooseRecord;
  }) => unknown;
  sendUserTypingEvent: (isTyping: boolean, conversationId: ConversationId) => unknown;
  maxCharacters?: number;
  text?: string;
}

/** What the toolbar, the text input and the send area are drawn from. */
export interface ComposerProps extends SubmissionProps, Partial<Omit<ChatInputProps, 'text'>> {
  isConversationClosed?: boolean;
  shouldRenderPersistentMenu?: boolean;
  /** Where a screen reader is sent to when it is to read the composer. */
  composerRef?: Ref<object>;
  /** Called once, when a screen reader comes to the composer for the first time. */
  setInputBoxInitialA11yFocus?: (hasFocus: boolean) => void;
}
