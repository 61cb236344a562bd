import {useCallback, useMemo, useReducer} from 'react';
import {createFormDrafts} from '../../sync/sending/formDrafts';

const drafts = createFormDrafts();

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
