import {useMemo} from 'react';
import type {LooseRecord} from '../../core/records';
import {SCENE_NAMES} from '../../shell/navigation/sceneNames';
import {NEW_CONVERSATION_ID} from '../../state/messages/reservedIds';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';

export const HOME_CONVERSATION_ACTIONS = {
  NEW_CONVERSATION: 'NEW_CONVERSATION',
  NEW_CONVERSATION_WITH_REPLACEMENT: 'NEW_CONVERSATION_WITH_REPLACEMENT',
  OPEN_CONVERSATION: 'OPEN_CONVERSATION',
  VIEW_ALL_CONVERSATIONS: 'VIEW_ALL_CONVERSATIONS',
} as const;

/** What the cards and lists of conversations ask for. The payload goes to the scene that opens. */
export interface HomeConversationAction {
  type: keyof typeof HOME_CONVERSATION_ACTIONS;
  payload?: LooseRecord;
}

export type HandleHomeConversationAction = (action: HomeConversationAction) => unknown;

/** One handler out of one for each type of action. */
export const combineActionHandlers =
  (handlers: Readonly<Record<string, (payload?: LooseRecord) => unknown>>) =>
  ({type, payload}: {type: string; payload?: LooseRecord}): unknown => {
    const handler = Object.hasOwn(handlers, type) ? handlers[type] : undefined;
    return handler ? handler(payload) : null;
  };

const newConversation = (payload?: LooseRecord) => ({
  transientConversationId: NEW_CONVERSATION_ID,
  ...payload,
});

/** Starts, opens and lists conversations on the stack of scenes that the calling view stands in. */
export function useHomeConversationActions(): HandleHomeConversationAction {
  const navigation = useNavigation();
  return useMemo(() => {
    const handle: HandleHomeConversationAction = combineActionHandlers({
      NEW_CONVERSATION: payload =>
        navigation?.navigate(SCENE_NAMES.NewConversationView, newConversation(payload)),
      NEW_CONVERSATION_WITH_REPLACEMENT: payload =>
        navigation?.replace(SCENE_NAMES.NewConversationView, newConversation(payload)),
      OPEN_CONVERSATION: (payload = {}) =>
        navigation?.navigate(SCENE_NAMES.ExistingConversationView, payload),
      VIEW_ALL_CONVERSATIONS: () =>
        navigation?.navigate(SCENE_NAMES.ConversationListView, {onAction: handle}),
    });
    return handle;
  }, [navigation]);
}
