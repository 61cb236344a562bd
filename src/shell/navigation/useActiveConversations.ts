import {useCallback} from 'react';
import {useDispatch} from 'react-redux';
import type {ConversationId} from '../../core/records';
import {popActiveConversation, pushActiveConversation} from '../../state/native/activeConversations';

/** Writes into the store which conversations the scenes show: the workers can't look at the scenes. */
export function useActiveConversations(): (openIds: readonly ConversationId[]) => () => void {
  const dispatch = useDispatch();
  return useCallback(
    openIds => {
      for (const id of [...openIds].reverse()) dispatch(pushActiveConversation(id));
      return () => {
        for (const _ of openIds) dispatch(popActiveConversation());
      };
    },
    [dispatch],
  );
}
