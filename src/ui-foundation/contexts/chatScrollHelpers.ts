import {createContext, useContext} from 'react';
import type {View} from 'react-native';

export interface ChatScrollHelpers {
  /** Whoever types sees it. Another field than the one in use can be named. */
  keepFieldInView(field?: View): void;
  /** Scrolls the conversation to an offset, counted from the newest message. */
  scrollChatView?(offset: number): void;
  /** The offset at which what was pressed at this height of the screen comes to rest above the keyboard. */
  calculateScrollOffset?(pageY: number, isKeyboardShown: boolean): number;
}

/** Lets a form bring its fields into view. Nothing where nothing scrolls them. */
export const ChatScrollHelpersContext = createContext<ChatScrollHelpers | undefined>(undefined);

export const useChatScrollHelpers = (): ChatScrollHelpers | undefined => useContext(ChatScrollHelpersContext);
