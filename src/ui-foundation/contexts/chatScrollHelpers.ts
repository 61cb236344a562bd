import {createContext, useContext} from 'react';

export interface ChatScrollHelpers {
  /** Scrolls the conversation to an offset, counted from the newest message. */
  scrollChatView(offset: number): void;
  /** The offset at which what was pressed at this height of the screen comes to rest above the keyboard. */
  calculateScrollOffset(pageY: number, isKeyboardShown: boolean): number;
  /** Whoever types sees it. Left out where phones take care of that by themselves. */
  keepFieldInView?(): void;
}

/** Lets a form inside a message bring its fields into view. Nothing outside a conversation. */
export const ChatScrollHelpersContext = createContext<ChatScrollHelpers | undefined>(undefined);

export const useChatScrollHelpers = (): ChatScrollHelpers | undefined => useContext(ChatScrollHelpersContext);
