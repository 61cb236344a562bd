import {useCallback, useState, useSyncExternalStore} from 'react';
import {type DraftPlace, drafts} from '../../sync/sending/drafts';

/** What the user prepares, whichever view adds to it. Without a place it goes with this one. */
export function useDraft<Draft>(place: DraftPlace<Draft> | undefined, empty: Draft) {
  const [own, setOwn] = useState(empty);
  const getKept = useCallback(() => place?.get() ?? empty, [place, empty]);
  const kept = useSyncExternalStore(drafts.subscribe, getKept, getKept);
  const change = useCallback(
    (makeNext: (draft: Draft) => Draft) => (place ? place.keep(makeNext(getKept())) : setOwn(makeNext)),
    [place, getKept],
  );
  return [place ? kept : own, change] as const;
}
