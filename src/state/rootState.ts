import type {LooseRecord} from './records';

/** The whole state tree. Each member's record stands beside the reducer that owns it. */
export interface RootState {
  chat: LooseRecord;
  chatProactivePrompts: unknown[];
  chatConversations: LooseRecord;
  usersMap: LooseRecord;
  call: LooseRecord;
  cobrowse: LooseRecord;
  widgets: LooseRecord;
  knowledgeBase: LooseRecord;
  messageFeedback: LooseRecord;
  native: LooseRecord;
}
