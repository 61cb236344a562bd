import {useEffect, useSyncExternalStore} from 'react';
import type {ConversationId} from '../../core/records';
import {appState} from '../../platform/device/appState';
import {conversationInFront} from '../../sync/conversations/conversationInFront';
import {useIsSceneFocused} from '../../ui-foundation/contexts/NavigationContext';

const isAppActive = () => appState.current() === 'active';

/** Whether the user can see the conversation: no other scene covers it, and app and page are in front. */
export function useIsInFront(conversationId: ConversationId): boolean {
  const isActive = useSyncExternalStore(appState.subscribe, isAppActive, isAppActive);
  const isInFront = useIsSceneFocused() && isActive;
  useEffect(
    () => (isInFront ? conversationInFront.show(conversationId) : undefined),
    [isInFront, conversationId],
  );
  return isInFront;
}
