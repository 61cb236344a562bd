import {createContext, useContext} from 'react';
import type {LooseRecord} from '../../core/records';
import type {LandingScreen, MessengerScope} from '../../core/types';
import {EMPTY_OBJECT} from '../../core/utils/objects';
import {injectValue} from './injectValue';

/** How the host wants the messenger to look and where it begins, for one opening. */
export interface ChatInitialisation extends LooseRecord {
  scope?: MessengerScope;
  landingScreen?: LandingScreen;
  disableHeader?: boolean;
  isRenderedAsFullView?: boolean;
  /** With these a new conversation begins. A text alone is said by the bot. */
  initialMessages?: (string | {message: string; isSentByUser?: boolean})[];
  /** What agents and bots may know of the new conversation. */
  conversationContext?: LooseRecord;
  additional?: {callType?: string} & LooseRecord;
  /** `conversationId` names the conversation of the landing screen "EXISTING_CONVERSATION". */
  params?: {conversationId?: string} & LooseRecord;
}

export const ChatInitialisationContext = createContext<ChatInitialisation | undefined>(undefined);

export const useChatInitialisationContext = (): ChatInitialisation =>
  useContext(ChatInitialisationContext) ?? EMPTY_OBJECT;

export const connectChatInitialisationContext = injectValue(
  'chatInitialisationContext',
  useChatInitialisationContext,
);
