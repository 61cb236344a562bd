import {useEffect} from 'react';
import {useDispatch} from 'react-redux';
import type {ConversationId} from '../../core/records';
import {popActiveConversation, pushActiveConversation} from './conversationActions';

/** Keeps the conversation, once there is one, among the open ones for as long as its screen is there. */
export function useActiveConversation(conversationId: ConversationId | undefined): void {
  const dispatch = useDispatch();
  useEffect(() => {
    if (!conversationId) return;
    dispatch(pushActiveConversation(conversationId));
    return () => {
      dispatch(popActiveConversation());
    };
  }, [dispatch, conversationId]);
}
