/*
 * Connects the home screen's actions to the store, one hook for what is offered and one for what
 * happens on a press. The first gathers configuration, texts and state and hands them to the pure
 * function that builds the list. The second maps each action type to an operation and lets the
 * shared header handler run it, with the action table as its reports. Both rest on the same set of
 * types, so what is offered has an operation.
 */
import {useMemo} from 'react';
import {useSelector} from 'react-redux';
import {LOG_GROUPS} from '../../core/logger/logger';
import {
  type HandleHeaderAction,
  type HeaderActionContext,
  useHeaderActionHandler,
} from '../../shell/header/runAction';
import {useOpenLanguageList} from '../../shell/header/useOpenLanguageList';
import {bindActionToPromise} from '../../state/bindActionToPromise';
import {getAreAllConversationsClosed} from '../../state/conversations/chatConversationSelectors';
import {getConversations} from '../../state/conversations/selectors';
import {getChatConversationsState, getUsersState, type RootState} from '../../state/rootState';
import {isPreAuthAuthenticatedUser} from '../../state/users/chatUser';
import {getChatUser} from '../../state/users/usersSelectors';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useFormattedDynamicMessage, useIntl} from '../../ui-foundation/intl/IntlProvider';
import {useSortedConversations} from '../start/newConversation';
import {sessionClearService} from './clearSession';
import {getVisibleHomeActions, type HomeHeaderAction} from './homeActions';
import {type HomeActionType, homeActionTable} from './homeActionTable';

/** What the user can do with the conversations and the session at the moment. */
export function useHomeActions(): HomeHeaderAction[] {
  const customization = useOtherConfigs();
  const getText = useFormattedDynamicMessage();
  const {formatMessage} = useIntl();
  // Only whether there are conversations matters here, not which ones.
  const hasConversations = useSortedConversations(({ids}) => ids.length > 0);
  const areAllClosed = useSelector((state: RootState) =>
    getAreAllConversationsClosed(getConversations(getChatConversationsState(state))),
  );
  const isPreAuthenticated = useSelector((state: RootState) =>
    isPreAuthAuthenticatedUser(getChatUser(getUsersState(state))),
  );
  // The list keeps its identity until one of these inputs changes, so the surroundings are passed
  // as plain booleans and put into an object only inside.
  return useMemo(
    () =>
      getVisibleHomeActions(
        customization,
        {hasConversations, areAllClosed: Boolean(areAllClosed), isPreAuthenticated},
        {getLabel: action => getText(action, 'label'), formatMessage},
      ),
    [customization, getText, formatMessage, hasConversations, areAllClosed, isPreAuthenticated],
  );
}

/** Gives a promise where there is an outcome to report. */
type Operation = (action: HomeHeaderAction, context: HeaderActionContext) => Promise<unknown> | undefined;

/**
 * The record must hold an operation for each home action type, or it does not compile.
 */
function useHomeOperations(): Record<HomeActionType, Operation> {
  const dispatch = useStoreDispatch();
  const openLanguageList = useOpenLanguageList();
  return useMemo(() => {
    const {closeConversations, deleteConversations} = conversationActions;
    return {
      // Closing and deleting go for all conversations by includeAll and take nothing from the
      // action. Binding to a promise lets the handler wait for the outcome.
      CLOSE_ALL: () => bindActionToPromise(closeConversations, dispatch)({includeAll: true}),
      DELETE_ALL: () => bindActionToPromise(deleteConversations, dispatch)({includeAll: true}),
      CLEAR_SESSION: sessionClearService.clearSession,
      // Opening the list changes no language yet, so there is no outcome to wait for and undefined
      // is returned on purpose.
      CHANGE_LOCALE: (action, context) => {
        openLanguageList(action, context);
        return undefined;
      },
    };
  }, [dispatch, openLanguageList]);
}

export function useHomeActionsHandler(): HandleHeaderAction<HomeHeaderAction> {
  const operations = useHomeOperations();
  return useHeaderActionHandler<HomeHeaderAction>({
    // Needs no fallback, because the actions were filtered to known types when the list was built.
    onAction: (action, context) => operations[action.type](action, context),
    reports: homeActionTable,
    logGroup: LOG_GROUPS.HOME_ACTION,
  });
}
