/*
 * Builds one logging hook for each kind of line, all on the same base. `loggerOf` binds an action
 * type and a text form to a hook, that hook settles the level and the ending, and `useCallLogger`
 * adds the prefix and the ids before the event logger takes the line. With a provider X, 'joined'
 * becomes '[VIDEO_CALL_VIEW]: [X]: joined, hasVideo: true, screenSize: expanded'.
 */
import {useCallback} from 'react';
import {useSelector} from 'react-redux';
import {useCallContext} from '../../shell/contexts/overlays';
import type {RootState} from '../../state/rootState';
import {getChatUserId} from '../../state/users/usersSelectors';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {DRAGGABLE_VIEW_STATE, type DraggableViewState} from '../../ui-foundation/kit/overlays/draggableView';
import {useRunningCall} from '../host/runningCall';
import {VideoCallProviderController} from '../VideoCallProviderController';
import {ACTION_TYPE, type LogDetails, useVideoLoggerContext} from './VideoCallLogger';

const PREFIX = '[VIDEO_CALL_VIEW]: ';

type Log = (text: string, details: LogDetails) => void;

/** Each line tells which call it is about. The function stays the same. */
function useCallLogger(level: 'info' | 'warn', ending = ''): Log {
  const {eventLogger} = useVideoLoggerContext();
  const {conversationId} = useRunningCall();
  const userId = useSelector(({usersMap}: RootState) => getChatUserId(usersMap));
  // The ending changes with the size of the view. Kept here and not among the dependencies below,
  // it leaves the callback as it is, and effects that depend on it don't run again.
  const latest = useLatest({ending, call: {videoConversationId: conversationId, userId}});
  return useCallback(
    (text, details) => {
      const {ending, call} = latest.current;
      // What the caller gives comes last and wins over the ids of the running call.
      eventLogger[level](PREFIX + text + ending, {...call, ...details});
    },
    [eventLogger, level, latest],
  );
}

/** Tells how the call is drawn, too. Only views inside the call's own know that first. */
export function useVideoLogger(draggableViewState?: DraggableViewState): Log {
  const {isVideoCall} = useRunningCall();
  const callViewState = useCallContext()?.callViewState;
  // The caller's own state goes before that of the context; with neither, the call counts as
  // minimized.
  const size =
    (draggableViewState ?? callViewState) === DRAGGABLE_VIEW_STATE.EXPANDED_VIEW ? 'expanded' : 'minimized';
  return useCallLogger('info', `, hasVideo: ${isVideoCall}, screenSize: ${size}`);
}

export const useVideoCallWarnLogger = (): Log => useCallLogger('warn');

const ofProvider = (text: string) => `[${VideoCallProviderController.getVideoCallProvider()}]: ${text}`;

/**
 * Meant for module level: `toLine` and `actionType` are fixed for each hook made here, which is
 * why `log` is the sole dependency.
 */
const loggerOf =
  (
    useLogger: typeof useVideoLogger,
    actionType: LogDetails['actionType'],
    toLine: (text: string) => string = text => text,
  ) =>
  (draggableViewState?: DraggableViewState) => {
    const log = useLogger(draggableViewState);
    return useCallback((text: string) => log(toLine(text), {actionType}), [log]);
  };

const {CUSTOMER, VIDEO_CALL_PROVIDER, API} = ACTION_TYPE;

export const useCustomerVideoLogger = loggerOf(useVideoLogger, CUSTOMER);
export const useVideoCallProviderLogger = loggerOf(useVideoLogger, VIDEO_CALL_PROVIDER, ofProvider);
export const useVideoCallProviderErrorLogger = loggerOf(
  useVideoCallWarnLogger,
  VIDEO_CALL_PROVIDER,
  ofProvider,
);
export const useApiErrorLogger = loggerOf(useVideoCallWarnLogger, API);
