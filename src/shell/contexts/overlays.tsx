/*
 * Shares the state of two views that can lie over the scenes: a call and the screen that an agent
 * presents. For each, a selector tells from the store whether it runs, useOverlayViewState keeps
 * how it is drawn, and a provider offers both in one context value. Whether it runs is only read
 * here, while the way it is drawn can be changed by any reader through the setter.
 */
import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useMemo,
  useState,
  useSyncExternalStore,
} from 'react';
import {useSelector} from 'react-redux';
import {COBROWSE_TYPE, type CobrowseState, SESSION_STATE} from '../../state/cobrowse/cobrowseReducer';
import {getIsCallInProgress} from '../../state/native/nativeSelectors';
import {getCobrowseState, type RootState} from '../../state/rootState';
import {appServices} from '../../sync/appServices';
import {injectValues} from '../../ui-foundation/contexts/injectValue';
import {DRAGGABLE_VIEW_STATE, type DraggableViewState} from '../../ui-foundation/kit/overlays/draggableView';

/** How a view that lies over the scenes is drawn; "" while there is none. */
export type OverlayViewState = DraggableViewState | '';

/**
 * Starting sets the view to expanded and ending sets it back to "". In between, whatever a reader
 * has set stays, since the effect runs only when isShown changes.
 */
function useOverlayViewState(isShown: boolean) {
  const [viewState, setViewState] = useState<OverlayViewState>('');
  // Runs after the render, so for one render a new call is in progress while its view state is
  // still "". Readers have to cope with that pair; useIsCallInFull answers false for it.
  useEffect(() => setViewState(isShown ? DRAGGABLE_VIEW_STATE.EXPANDED_VIEW : ''), [isShown]);
  return [viewState, setViewState] as const;
}

export interface CallContextValue {
  callViewState: OverlayViewState;
  setCallViewState(state: OverlayViewState): void;
  isCallInProgress: boolean;
}

/**
 * Without a provider the value is undefined, and the readers below fall back to an empty object.
 */
export const CallContext = createContext<CallContextValue | undefined>(undefined);

export const useCallContext = (): CallContextValue | undefined => useContext(CallContext);

/** A call fills the messenger. */
export function useIsCallInFull(): boolean {
  // Outside the provider both are undefined, which gives false.
  const {isCallInProgress, callViewState} = useCallContext() ?? {};
  return Boolean(isCallInProgress) && callViewState === DRAGGABLE_VIEW_STATE.EXPANDED_VIEW;
}

export const connectCallContext = injectValues((): Partial<CallContextValue> => useCallContext() ?? {});

/**
 * Reads the store directly, so it needs no CallContextProvider, only the store's.
 */
export const useIsCallInProgress = (): boolean => useSelector(getIsCallInProgress);

/**
 * Both functions live outside the hook to keep their identity: useSyncExternalStore subscribes
 * anew whenever it is given another subscribe function.
 */
const getCallProvider = () => appServices.getVideoCallProvider();
const subscribeToCallProvider = (listener: () => void) => appServices.subscribeToVideoCallProvider(listener);

/** Without one nobody can call. */
export const useCallProvider = () => useSyncExternalStore(subscribeToCallProvider, getCallProvider);

export function CallContextProvider({children}: {children?: ReactNode}) {
  const isCallInProgress = useIsCallInProgress();
  const [callViewState, setCallViewState] = useOverlayViewState(isCallInProgress);
  // Keeps one object until a part of it changes; a fresh one at each render would redraw all
  // readers of the context.
  const value = useMemo(
    () => ({callViewState, setCallViewState, isCallInProgress}),
    [callViewState, setCallViewState, isCallInProgress],
  );
  return <CallContext value={value}>{children}</CallContext>;
}

export interface AgentPresentContextValue {
  agentScreenState: OverlayViewState;
  setAgentScreenState(state: OverlayViewState): void;
  isAgentPresenting: boolean;
}

export const AgentPresentContext = createContext<AgentPresentContextValue>({
  agentScreenState: '',
  // Lets readers outside the provider call the setter without a check; it does nothing there.
  setAgentScreenState: () => {},
  isAgentPresenting: false,
});

export const useAgentPresentContext = (): AgentPresentContextValue => useContext(AgentPresentContext);

/**
 * Typed as unknown so that includes takes any session state, also an unset one.
 */
const RUNNING: readonly unknown[] = [SESSION_STATE.INITIATED, SESSION_STATE.STARTED, SESSION_STATE.RESUMED];

/**
 * Both must hold: a running session of another type does not count as presenting.
 */
const isPresenting = ({type, sessionState}: CobrowseState): boolean =>
  type === COBROWSE_TYPE.AGENT_PRESENT && RUNNING.includes(sessionState);

export function AgentPresentContextProvider({children}: {children?: ReactNode}) {
  // The selector yields a plain boolean, so other changes in the cobrowse state do not render the
  // provider again.
  const isAgentPresenting = useSelector((state: RootState) => isPresenting(getCobrowseState(state)));
  const [agentScreenState, setAgentScreenState] = useOverlayViewState(isAgentPresenting);
  const value = useMemo(
    () => ({agentScreenState, setAgentScreenState, isAgentPresenting}),
    [agentScreenState, setAgentScreenState, isAgentPresenting],
  );
  return <AgentPresentContext value={value}>{children}</AgentPresentContext>;
}
