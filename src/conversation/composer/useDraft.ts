import {useCallback, useMemo, useReducer} from 'react';
import type {DraftPlace} from '../../sync/sending/drafts';

/** What the user prepares. Without a place it goes with the view. */
export function useDraft<Draft>(place: DraftPlace<Draft> | undefined, empty: Draft) {
  const kept = useMemo(() => ({draft: place?.get() ?? empty}), [place, empty]);
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const change = useCallback(
    (makeNext: (draft: Draft) => Draft) => {
      kept.draft = makeNext(kept.draft);
      place?.keep(kept.draft);
      redraw();
    },
    [place, kept],
  );
  return [kept.draft, change] as const;
}
