/*
 * Reads the saved co-browsing session of the current app from the device and, if it fits the given
 * type and a listed conversation, passes it to the resume action, where the workers go on. The
 * effect runs again when the list of conversations changes, so a conversation that loads late
 * still counts. A ref keeps those further runs from resuming twice.
 */
import {useEffect, useRef} from 'react';
import {useSelector, useStore} from 'react-redux';
import {cobrowseActions, type SavedCobrowseSession} from '../state/cobrowse/cobrowseActions';
import {COBROWSE_TYPE, isCobrowseRunning} from '../state/cobrowse/cobrowseReducer';
import {getConversations, getConversationsIds} from '../state/conversations/selectors';
import {getChatConversationsState, getCobrowseState, type RootState} from '../state/rootState';
import {useActions} from '../state/useActions';
import {currentClient} from '../sync/currentClient';
import {cobrowseSessionStore} from './service/cobrowseSessionStore';

const getListedIds = (state: RootState) =>
  getConversationsIds(getConversations(getChatConversationsState(state)));

/** Once each time that its view is shown, picks up a session of this type that ran when the messenger went away. */
export function useResumeSession(type: SavedCobrowseSession['type']): void {
  const appId = currentClient.getAppSettings()?.appId;
  const listedIds = useSelector(getListedIds);
  const store = useStore<RootState>();
  const {resumeCobrowseSession} = useActions(cobrowseActions);
  const hasResumed = useRef(false);

  useEffect(() => {
    if (!appId || hasResumed.current) return;
    let isLatest = true;
    void cobrowseSessionStore.get(appId).then(saved => {
      // Asked of the store after the read, because a session may have begun while the device was
      // answering.
      const isRunning = isCobrowseRunning(getCobrowseState(store.getState()));
      if (!saved || !isLatest || isRunning) return;
      // The workers save a request without its type, so a missing one stands for REQUEST.
      const savedType = saved.type ?? COBROWSE_TYPE.REQUEST;
      if (savedType !== type || !listedIds.includes(saved.conversationId ?? '')) return;
      hasResumed.current = true;
      resumeCobrowseSession({state: {...saved, type}});
    });
    return () => {
      isLatest = false;
    };
  }, [appId, listedIds, store, type, resumeCobrowseSession]);
  // The session has gone with a view that is merely hidden, too.
  useEffect(
    () => () => {
      hasResumed.current = false;
    },
    [],
  );
}
