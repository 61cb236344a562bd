import {createContext, type PropsWithChildren, useContext, useEffect, useState} from 'react';
import type {MessageId} from '../../core/records';
import {createFormDrafts, type FormDrafts} from '../../sync/sending/formDrafts';

const SecureDraftsContext = createContext<FormDrafts | undefined>(undefined);

export const useSecureDrafts = (): FormDrafts | undefined => useContext(SecureDraftsContext);

/**
 * Keeps what was entered in the secure forms of a conversation for as long as that is open: a form that is scrolled far
 * away leaves the screen, and comes back.
 */
export function KeepSecureDrafts({children}: PropsWithChildren) {
  const [drafts] = useState(createFormDrafts);
  return <SecureDraftsContext value={drafts}>{children}</SecureDraftsContext>;
}

/** Forgets it once the form can't be filled in any more. */
export function useForgetSecureDraft(messageId: MessageId | undefined, isOver = true): void {
  const drafts = useSecureDrafts();
  useEffect(() => {
    if (isOver) drafts?.drop(messageId);
  }, [drafts, messageId, isOver]);
}
