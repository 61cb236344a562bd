/*
 * Works out which actions the open conversation offers and how each is carried out. Selectors
 * reduce the store to a few flags, which join the call support as the surroundings that
 * getVisibleActions filters by. A memoised table maps each action type to an operation, and the
 * returned callback picks from it by the action's type. Operations with an outcome return a
 * promise, the others undefined.
 */
import {useMemo} from 'react';
import {useSelector} from 'react-redux';
import type {ConversationId, StoreAction} from '../../../core/records';
import {useIsCallInProgress} from '../../../shell/contexts/overlays';
import type {HeaderActionContext} from '../../../shell/header/runAction';
import {useOpenLanguageList} from '../../../shell/header/useOpenLanguageList';
import {navigationService} from '../../../shell/navigation/navigationService';
import {SCENE_NAMES} from '../../../shell/navigation/sceneNames';
import {bindActionToPromise} from '../../../state/bindActionToPromise';
import {getChatConversationById} from '../../../state/conversations/chatConversationSelectors';
import {getIsNewConversationLocked} from '../../../state/conversations/newConversationLock';
import {getConversations, getConversationsIds} from '../../../state/conversations/selectors';
import {NEW_CONVERSATION_ID} from '../../../state/messages/reservedIds';
import {getChatConversationsState, type RootState} from '../../../state/rootState';
import {useStoreDispatch} from '../../../state/useStoreDispatch';
import {appServices} from '../../../sync/appServices';
import {conversationActions} from '../../../sync/conversations/actionCreators';
import {useOtherConfigs} from '../../../ui-foundation/contexts/ApplicationConfigContext';
import {useFormattedDynamicMessage, useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {resolveConversationId} from '../../containers/useConversationState';
import {type ConversationActionType, conversationActionTable} from './conversationActionTable';
import {useConversationCallSupport} from './useConversationCallSupport';
import {type ConversationHeaderAction, getVisibleActions} from './visibleActions';

/** Gives a promise where there is an outcome to report. */
type Operation = (
  action: ConversationHeaderAction,
  context: HeaderActionContext,
) => Promise<unknown> | undefined;

/**
 * The outer call fixes the conversation and the kind of call while the table is built; the inner
 * function starts the call when the action is run. It returns undefined, as there is no outcome to
 * wait for.
 */
const startCall = (conversationId: ConversationId, audioOnly: boolean) => () => {
  appServices.startOutboundCall({caseId: conversationId, audioOnly, params: {}});
  return undefined;
};

function useOperations(conversationId: ConversationId): Record<ConversationActionType, Operation> {
  const dispatch = useStoreDispatch();
  const openLanguageList = useOpenLanguageList();
  // The table is rebuilt when the conversation changes, since the operations hold its id in their
  // closures.
  return useMemo(() => {
    // Turns an action creator into a function that dispatches its action and gives a promise for
    // the result.
    const bind = <Args extends unknown[]>(creator: (...args: Args) => StoreAction | (() => StoreAction)) =>
      bindActionToPromise(creator, dispatch);
    return {
      DELETE: async () => {
        // The screen is left after the deletion has succeeded. If the promise rejects, the next
        // line is skipped, the user stays in the conversation and the failure reaches the caller.
        await bind(conversationActions.deleteConversations)({conversationId});
        navigationService.leaveConversation(conversationId);
      },
      CLOSE: () => bind(conversationActions.closeConversations)({conversationId}),
      SAVE: () => bind(conversationActions.saveConversationTranscript)(conversationId),
      NEW_CONVERSATION: () => {
        const transientConversationId = NEW_CONVERSATION_ID;
        navigationService.replaceScene(SCENE_NAMES.NewConversationView, {transientConversationId});
        return undefined;
      },
      VIDEO_CALL: startCall(conversationId, false),
      AUDIO_CALL: startCall(conversationId, true),
      // Passes on the action and its context, which the other operations ignore, because the list
      // of languages opens from the place where the action was chosen.
      CHANGE_LOCALE: (action, context) => {
        openLanguageList(action, context);
        return undefined;
      },
    };
  }, [dispatch, openLanguageList, conversationId]);
}

/** What the user can do with the open conversation at the moment, and how it is done. */
export function useConversationActions(conversationId: ConversationId = '') {
  const customization = useOtherConfigs();
  const getText = useFormattedDynamicMessage();
  const {formatMessage} = useIntl();
  // The three selectors below look the conversation up by this resolved id, not by the one that
  // was passed in.
  const resolvedId = useSelector((state: RootState) => resolveConversationId(state, conversationId));
  // Each message changes the conversation, and hardly ever these two.
  const isClosed = useSelector((state: RootState) =>
    Boolean(getChatConversationById(state, resolvedId)?.closed),
  );
  // A conversation that the store does not hold gives false here, as it does for closed. A missing
  // record therefore does not disable the actions by itself; that is left to the check on the list
  // of ids.
  const isDeleted = useSelector((state: RootState) =>
    Boolean(getChatConversationById(state, resolvedId)?.deleted),
  );
  // Selecting a boolean instead of the list means a re-render when membership flips, not whenever
  // the list changes.
  const isOnServer = useSelector((state: RootState) =>
    getConversationsIds(getConversations(getChatConversationsState(state))).includes(resolvedId ?? ''),
  );
  const isNewConversationLocked = useSelector(
    (state: RootState) => getIsNewConversationLocked(state, customization, getText).isLocked,
  );

  // Two hooks are called inside this literal, so it must be evaluated in each render and may not
  // move behind a condition or into a memo.
  const surroundings = {
    isClosed,
    isNewConversationLocked,
    isCallInProgress: useIsCallInProgress(),
    ...useConversationCallSupport(conversationId),
  };
  // The brand's label comes first. With || an empty text counts as none too, and the label from
  // the table is used.
  const actions = getVisibleActions(
    customization,
    surroundings,
    action => getText(action, 'label') || formatMessage(conversationActionTable[action.type].label),
  );
  const operations = useOperations(conversationId);
  return {
    actions,
    enableConversationActions: isOnServer && !isDeleted && actions.length > 0,
    // The context may be left out, as by a caller outside a sheet; operations then receive an
    // empty object.
    onConversationAction: (action: ConversationHeaderAction, context: HeaderActionContext = {}) =>
      operations[action.type](action, context),
  };
}
