/*
 * Keeps the prompts in the order in which they were added, without looking for duplicates.
 */
import type {LooseRecord, StoreAction} from '../../core/records';
import {prefixTypes} from '../actions/types';

export const PROACTIVE_PROMPT_ACTION_TYPES = prefixTypes('@chatProactivePrompts/', [
  'PROMPT_ADD',
  'PROMPT_REMOVE',
]);

export interface ProactivePrompt extends LooseRecord {
  id?: string;
}

export type ChatProactivePromptsState = readonly ProactivePrompt[];

export function proactivePromptsReducer(
  prompts: ChatProactivePromptsState = [],
  {type, payload}: StoreAction,
): ChatProactivePromptsState {
  switch (type) {
    case PROACTIVE_PROMPT_ACTION_TYPES.PROMPT_ADD:
      return [...prompts, payload as ProactivePrompt];
    case PROACTIVE_PROMPT_ACTION_TYPES.PROMPT_REMOVE: {
      // Finds one prompt first and then filters by identity, so of two different objects with the
      // same id only the earlier goes. An unknown id returns the same array, which tells
      // subscribers that nothing has changed.
      const removed = prompts.find(({id}) => id === (payload as {promptId: string}).promptId);
      return removed ? prompts.filter(prompt => prompt !== removed) : prompts;
    }
    default:
      return prompts;
  }
}
