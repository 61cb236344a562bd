/*
 * Joins the page that shows the agent's screen to the co-browse state in the store. The web view
 * gets an address and a script that passes the page's messages on; these come back as text, and
 * either end the session or mark it as started. The session is reset when its conversation drops
 * out of the list or the view unmounts, but only while the store still holds the invitation this
 * view was opened with.
 */
import {useCallback, useEffect, useMemo, useState} from 'react';
import {useSelector, useStore} from 'react-redux';
import {safelyParseJSON} from '../../core/utils/json';
import {toPlainRecord} from '../../core/utils/objects';
import {isWebAddress} from '../../platform/web-view/webViewPage';
import {cobrowseActions} from '../../state/cobrowse/cobrowseActions';
import {isCobrowseRunning, SESSION_STATE} from '../../state/cobrowse/cobrowseReducer';
import {getConversations, getConversationsIds} from '../../state/conversations/selectors';
import {getChatConversationsState, getCobrowseState, type RootState} from '../../state/rootState';
import {useActions} from '../../state/useActions';
import {usePrevious} from '../../ui-foundation/contexts/hooks';

export const AGENT_SCREEN_EVENT = {SESSION: 'session', SCREEN: 'screen'} as const;

/** The page tells its own window. A phone's web view runs this inside, so that the messenger hears it, too. */
const FORWARDING_SCRIPT = `window.addEventListener('message', function (event) {
  window.ReactNativeWebView.postMessage(JSON.stringify(event.data));
});
true;`;

/**
 * For example, {"event":"screen","data":{"width":800,"height":600}} gives isShown, while a width
 * of 0 does not, as there is no picture yet.
 */
function readPageMessage(text: string) {
  const {event, data} = toPlainRecord(safelyParseJSON<unknown>(text));
  const {state, width, height} = toPlainRecord(data);
  return {
    hasEnded: event === AGENT_SCREEN_EVENT.SESSION && state === 'ended',
    isShown: event === AGENT_SCREEN_EVENT.SCREEN && Boolean(width && height),
  };
}

/** The session in which the agent shows their own screen. It is over for this device once its view has gone. */
export function useAgentScreenSession() {
  const store = useStore<RootState>();
  const {sessionState, messageId, conversationId, agentPresentUrl = ''} = useSelector(getCobrowseState);
  // Keeps the value of the first render: a later invitation in the store does not change it.
  const [ownId] = useState(messageId);
  const actions = useActions(cobrowseActions);

  /** Another invitation may have taken the place of this one. */
  const findOwnSession = useCallback(() => {
    // Reads the store at the moment of the call, since a message or an unmount can come after the
    // last render.
    const session = getCobrowseState(store.getState());
    return session.messageId === ownId ? session : undefined;
  }, [store, ownId]);

  const leave = useCallback(() => {
    if (findOwnSession()) actions.resetCobrowseSessionState();
  }, [findOwnSession, actions]);

  const isListed = useSelector((state: RootState) =>
    getConversationsIds(getConversations(getChatConversationsState(state))).includes(conversationId ?? ''),
  );
  const wasListed = usePrevious(isListed);
  // Only the step from listed to not listed counts, so a conversation that has not been in the
  // list so far does not end the session.
  useEffect(() => {
    if (wasListed && !isListed) leave();
  }, [wasListed, isListed, leave]);
  // The cleanup runs whenever leave changes, not just on unmount, so leave has to keep its
  // identity while the view is there.
  useEffect(() => leave, [leave]);

  const webviewProps = useMemo(() => {
    const onMessage = (text: string) => {
      const session = findOwnSession();
      if (!session || !isCobrowseRunning(session)) return;
      const {hasEnded, isShown} = readPageMessage(text);
      if (hasEnded) actions.endCobrowseSession({endedByAgent: true});
      else if (isShown && session.sessionState !== SESSION_STATE.STARTED)
        actions.markCobrowseSessionStarted();
    };
    // The address comes out of a message.
    if (!isWebAddress(agentPresentUrl)) return undefined;
    return {
      source: {uri: agentPresentUrl},
      onMessage,
      injectedJavaScript: FORWARDING_SCRIPT,
      injectedJavaScriptBeforeContentLoaded: FORWARDING_SCRIPT,
    };
  }, [agentPresentUrl, findOwnSession, actions]);

  return {webviewProps, sessionState};
}
