import {useEffect, useRef} from 'react';
import {useSelector, useStore} from 'react-redux';
import type {CoBrowseIO} from '../../platform/providers/coBrowse';
import {cobrowseActions} from '../../state/cobrowse/cobrowseActions';
import {
  COBROWSE_TYPE,
  isCobrowseRunning,
  REMOTE_CONTROL_STATE,
  SESSION_STATE,
} from '../../state/cobrowse/cobrowseReducer';
import {getCobrowseState, type RootState} from '../../state/rootState';
import {useActions} from '../../state/useActions';
import {CoBrowseManager, endVendorSession} from '../CoBrowseManager';
import {quietly} from '../quietly';
import {useCobrowseConsentHandlers} from './useCobrowseConsentHandlers';

/** Asks the user in the place of the vendor's module, and ends what they no longer want, as long as its view is there. */
export function useCobrowseSession({hasOwnControls}: {hasOwnControls: boolean}) {
  const store = useStore<RootState>();
  const {messageId, sessionState, type, remoteControlState} = useSelector(getCobrowseState);
  const actions = useActions(cobrowseActions);
  const getSession = () => getCobrowseState(store.getState());

  /** Answers can come when the session is long over. */
  const whileRunning =
    <Args extends unknown[]>(act: (...args: Args) => unknown) =>
    (...args: Args): void => {
      if (isCobrowseRunning(getSession())) act(...args);
    };
  const onControlEnded = whileRunning(actions.endCobrowseRemoteControl);

  const handleStopSession = async () => {
    const coBrowseIO = CoBrowseManager.getCoBrowseIO();
    if (!coBrowseIO) return;
    const session = getSession();
    const isKnownToBeOver = session.sessionState === SESSION_STATE.ENDED;
    actions.endCobrowseSession({
      messageId: isKnownToBeOver ? undefined : session.messageId,
      markCompletedSession: session.sessionState === SESSION_STATE.STARTED,
    });
    await quietly(() => endVendorSession(coBrowseIO));
  };

  const handleStopControl = async () => {
    const coBrowseIO = CoBrowseManager.getCoBrowseIO();
    if (!coBrowseIO) return;
    // As long as the module refuses, the agent controls on, and the user can see that.
    const hasStopped = await quietly(async () =>
      (await coBrowseIO.currentSession())?.setRemoteControl('off'),
    );
    if (!hasStopped) return;
    onControlEnded();
    await quietly(async () => (await coBrowseIO.currentSession())?.setFullDevice('off'));
  };

  const installConsentHandlers = useCobrowseConsentHandlers({
    isRunning: isCobrowseRunning({messageId, sessionState}),
    onStopSession: () => void handleStopSession(),
    onAcceptControl: whileRunning(actions.acceptCobrowseRemoteControlRequest),
    onRejectControl: whileRunning(actions.rejectCobrowseRemoteControlRequest),
    onControlFailed: onControlEnded,
  });
  const borrow = useBorrowedModule();

  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each step of a session
  useEffect(() => {
    const coBrowseIO = CoBrowseManager.getCoBrowseIO();
    if (!coBrowseIO || !messageId || !sessionState) return;
    borrow(coBrowseIO);
    coBrowseIO.showSessionControls = !hasOwnControls;
    installConsentHandlers(coBrowseIO);
  }, [messageId, sessionState, installConsentHandlers]);

  // While the messenger was closed, the module's own controls were in charge.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each opening
  useEffect(() => {
    if (sessionState !== SESSION_STATE.STARTED || type !== COBROWSE_TYPE.REQUEST) return;
    void quietly(async () => {
      const session = await CoBrowseManager.getCoBrowseIO()?.currentSession();
      if (!session) return;
      const isOn = session.remote_control === 'on';
      const isShown = getSession().remoteControlState === REMOTE_CONTROL_STATE.ACTIVE;
      if (isOn && !isShown) whileRunning(actions.acceptCobrowseRemoteControlRequest)();
      if (!isOn && isShown) onControlEnded();
    });
  }, []);

  return {
    handleStopControl,
    handleStopSession,
    isControlActive: remoteControlState === REMOTE_CONTROL_STATE.ACTIVE,
  };
}

/**
 * The messenger shows what is shared, and asks the user, in the place of the module. When it closes, the module does so
 * by itself again: nobody may be watched without a sign of it.
 */
function useBorrowedModule(): (coBrowseIO: CoBrowseIO) => void {
  const giveBack = useRef<() => void>(undefined);
  useEffect(() => () => giveBack.current?.(), []);
  return coBrowseIO => {
    const {handleSessionRequest, handleRemoteControlRequest} = coBrowseIO;
    giveBack.current ??= () => {
      coBrowseIO.showSessionControls = true;
      if (handleSessionRequest) coBrowseIO.handleSessionRequest = handleSessionRequest;
      if (handleRemoteControlRequest) coBrowseIO.handleRemoteControlRequest = handleRemoteControlRequest;
    };
  };
}
