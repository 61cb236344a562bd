import {useCallback, useMemo, useReducer} from 'react';
import type {ConversationId} from '../../core/records';
import {createFormDrafts} from '../../sync/sending/formDrafts';

const drafts = createFormDrafts();

export const draftNames = {
  text: (id: ConversationId) => `text for ${id}`,
  files: (id: ConversationId) => `files for ${id}`,
};

/** What is prepared in one conversation goes on in another. */
export function moveDrafts(from: ConversationId, to: ConversationId): void {
  for (const nameFor of Object.values(draftNames)) {
    drafts.keep(nameFor(to), drafts.get(nameFor(from)));
    drafts.drop(nameFor(from));
  }
}

/**
 * What the user prepares under this name. It is there again when they come back, as long as the app runs and nobody
 * else uses it. Without a name it goes with the view.
 */
export function useDraft<Draft>(name: string | undefined, empty: Draft) {
  const kept = useMemo(() => ({draft: drafts.get<Draft>(name) ?? empty}), [name, empty]);
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const change = useCallback(
    (makeNext: (draft: Draft) => Draft) => {
      kept.draft = makeNext(kept.draft);
      drafts.keep(name, kept.draft);
      redraw();
    },
    [name, kept],
  );
  return [kept.draft, change] as const;
}
