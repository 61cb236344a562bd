import {
  type ComponentType,
  type ReactNode,
  useCallback,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import {useDispatch} from 'react-redux';
import {reportToHost} from '../../core/events/externalEvents';
import {to} from '../../core/utils/to';
import {keepAwake} from '../../platform/screen/keepAwake';
import {useCallProvider} from '../../shell/contexts/overlays';
import {setVideoCallEnd, setVideoCallStart} from '../../state/native/videoCall';
import {rejectVideoCall} from '../../sync/push/callPushes';
import {ErrorBoundary} from '../../ui-foundation/kit/ErrorBoundary';
import {hideAlertOfScreen} from '../../ui-foundation/kit/overlays/AlertBox';
import {closeSheets} from '../../ui-foundation/kit/overlays/openSheets';
import {endCallKit} from '../call-kit/callKit';
import {VideoCallLogger} from '../log/VideoCallLogger';
import {videoCallService} from '../service/videoCallService';
import {type ProviderCallProps, VideoCallScreen} from '../setup/VideoCallScreen';
import type {VideoCallProvider} from '../VideoCallProviderController';
import {type CallHost as Host, registerCallHost, type VideoCallLaunchParams} from '../videoCallLauncher';
import {VideoCallErrorView} from '../view/VideoCallErrorView';
import {RunningCallContext} from './runningCall';

export interface CallHostProps {
  provider: VideoCallProvider;
  /** Surrounds the call with what the provider's package needs. */
  Root?: ComponentType<{children: ReactNode}>;
  /** The call itself, once it is being set up. */
  Call: ComponentType<ProviderCallProps>;
  /** For providers whose meeting only opens once the server has accepted: see `VideoCallScreen`. */
  mustFetchAcceptedCall?: boolean;
}

/** One call, from the moment it is shown. */
interface ShownCall {
  number: number;
  params: VideoCallLaunchParams;
  isDrawn: boolean;
  hasFailed: boolean;
  hasEnded: boolean;
  whenGone: (() => void)[];
}

let callCount = 0;

/** Ends a call for everyone but the messenger's own screen. */
function leave({callUUID, conversationId}: VideoCallLaunchParams): void {
  keepAwake.deactivate();
  endCallKit(callUUID);
  if (conversationId) rejectVideoCall({conversationId});
}

/** Also after a call that has failed: the server may have heard of it, or be within reach, only since then. */
function hangUp(call: ShownCall): void {
  if (call.hasEnded) return;
  call.hasEnded = true;
  leave(call.params);
}

/** There while the host app has chosen this provider. */
export const CallHost = (props: CallHostProps) =>
  useCallProvider() === props.provider ? <ActiveCallHost {...props} /> : null;

/**
 * Shows the calls of one provider, one at a time. A call that ends and the next one can come in one breath, so what
 * counts is `current`; what is drawn follows.
 */
function ActiveCallHost({provider, Root, Call, mustFetchAcceptedCall}: CallHostProps) {
  const dispatch = useDispatch();
  const current = useRef<ShownCall>(undefined);
  const [call, draw] = useState<ShownCall>();

  const host = useMemo(
    (): Host => ({
      showVideoCall(params) {
        const {conversationId} = current.current?.params ?? {};
        // Whoever answers another call leaves this one; a call that is begun twice is one.
        if (current.current && (params.isOutbound || params.conversationId === conversationId)) return;
        host.hideVideoCall();
        // They would lie over the buttons of the call.
        closeSheets();
        hideAlertOfScreen();
        keepAwake.activate();
        callCount += 1;
        current.current = {
          number: callCount,
          params,
          isDrawn: false,
          hasFailed: false,
          hasEnded: false,
          whenGone: [],
        };
        draw(current.current);
      },
      hideVideoCall(onHidden) {
        const running = current.current;
        if (!running) return;
        current.current = undefined;
        hangUp(running);
        draw(undefined);
        if (running.isDrawn && onHidden) running.whenGone.push(onHidden);
        else onHidden?.();
      },
    }),
    [],
  );

  // Others may ask for a call as soon as they are there, in effects of their own.
  useLayoutEffect(() => {
    const withdraw = registerCallHost(provider, host);
    return () => {
      withdraw();
      if (current.current) hangUp(current.current);
    };
  }, [provider, host]);

  useLayoutEffect(() => {
    if (!call) return;
    const {conversationId = ''} = call.params;
    call.isDrawn = true;
    reportToHost('VIDEO_CALL', 'VIDEO_CALL_INITIATED');
    dispatch(setVideoCallStart({conversationId}));
    return () => {
      // The messenger may be taken away with the call still in it.
      hangUp(call);
      if (current.current === call) current.current = undefined;
      // It may also be hidden, and come back without it.
      draw(drawn => (drawn === call ? undefined : drawn));
      if (conversationId) {
        dispatch(setVideoCallEnd({conversationId}));
        reportToHost('VIDEO_CALL', 'VIDEO_CALL_ENDED');
      }
      for (const callback of call.whenGone) callback();
    };
  }, [call, dispatch]);

  const endCall = useCallback(() => host.hideVideoCall(), [host]);
  /** The user reads what has happened, and nobody waits for them meanwhile. */
  const failCall = useCallback((error: unknown) => {
    reportToHost('VIDEO_CALL', 'VIDEO_CALL_FAILED', {error});
    if (!current.current || current.current.hasFailed) return;
    current.current.hasFailed = true;
    leave(current.current.params);
  }, []);
  /** Media flow: the host app and the server are told. */
  const startCall = useCallback(async (getMeetingId: () => Promise<string>) => {
    const call = current.current;
    if (!call || call.hasFailed) return;
    reportToHost('VIDEO_CALL', 'VIDEO_CALL_STARTED');
    const [meetingId, error] = await to(getMeetingId());
    const {conversationId: videoConversationId} = call.params;
    if (!error) await to(videoCallService.markConnected({videoConversationId, meetingId}));
  }, []);
  const runningCall = useMemo(() => {
    const {conversationId, callUUID, audioOnly} = call?.params ?? {};
    return {conversationId, callUUID, isVideoCall: !audioOnly};
  }, [call]);

  const screen = call && (
    <VideoCallScreen
      launchParams={call.params}
      onEndCall={endCall}
      onFailed={failCall}
      onJoined={startCall}
      Call={Call}
      mustFetchAcceptedCall={mustFetchAcceptedCall}
    />
  );
  return (
    <VideoCallLogger>
      {call && (
        <RunningCallContext key={call.number} value={runningCall}>
          <ErrorBoundary renderFallback={() => <VideoCallErrorView onEndCall={endCall} />} onError={failCall}>
            {Root ? <Root>{screen}</Root> : screen}
          </ErrorBoundary>
        </RunningCallContext>
      )}
    </VideoCallLogger>
  );
}
