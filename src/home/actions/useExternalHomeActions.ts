/*
 * Registers handlers under the messenger's action names, through which the host can end the
 * session and close or delete all conversations. Each handler looks its type up in the list that
 * home offers at that moment and passes the entry found to the same handler as the menu. A request
 * for an action that is not on offer ends in a warning.
 */
import {useCallback} from 'react';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {MessengerActionRegistry} from '../../shell/MessengerActionRegistry';
import {useRegisterAction} from '../../shell/useRegisterAction';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import type {HomeHeaderAction} from './homeActions';
import type {HomeActionType} from './homeActionTable';

interface AvailableActions {
  actions: readonly HomeHeaderAction[];
  handleAction: (action: HomeHeaderAction) => void;
}

/** Lets the host do what the home screen's menu does, in the same way. Home need not be the scene on top. */
export function useExternalHomeActions(available: AvailableActions): void {
  const latest = useLatest(available);
  const run = useCallback(
    (type: HomeActionType) => {
      // Read at call time, so the handlers can stay the same between renders and still see the
      // current list.
      const {actions, handleAction} = latest.current;
      if (actions.length === 0) {
        Logger.warn(LOG_GROUPS.HOME_ACTION, 'Home actions are not enabled');
        return;
      }
      // Closing all when all are closed already ends here, for instance, because the action is
      // then not on offer.
      const action = actions.find(offered => offered.type === type);
      if (action) handleAction(action);
      else Logger.warn(LOG_GROUPS.HOME_ACTION, type, 'Action not available');
    },
    [latest],
  );
  const {CLEAR_SESSION, CLOSE_ALL_CONVERSATIONS, DELETE_ALL_CONVERSATIONS} =
    MessengerActionRegistry.ACTION_TYPES;
  useRegisterAction({type: CLEAR_SESSION, handler: useCallback(() => run('CLEAR_SESSION'), [run])});
  useRegisterAction({type: CLOSE_ALL_CONVERSATIONS, handler: useCallback(() => run('CLOSE_ALL'), [run])});
  useRegisterAction({type: DELETE_ALL_CONVERSATIONS, handler: useCallback(() => run('DELETE_ALL'), [run])});
}
