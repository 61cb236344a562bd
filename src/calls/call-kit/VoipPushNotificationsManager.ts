import {InternalEventEmitter} from '../../core/events/internalEvents';
import type {LooseRecord} from '../../core/records';
import {hasNoItems} from '../../core/utils/objects';
import {hostEvents} from '../../platform/host/hostEvents';
import {voipPush} from '../../platform/notifications/voipPush';
import {platform} from '../../platform/platform';
import type {VoipPushEvent} from '../../platform/services';
import {currentClient} from '../../sync/currentClient';
import {QLRCallKit} from './QLRCallKit';

/** A call as the server's push describes it, with what became of it on the system's call screen. */
interface VoipCallData extends LooseRecord {
  et?: string;
  type?: string;
  callUUID?: string;
  audioOnly?: string;
}

const updateToken = (voipPusherToken?: string) =>
  currentClient.get()?.onUpdateVoipPusherToken({voipPusherToken});

/** A call can start the app, and the user can answer it, before anything here listens. */
const handleQueued =
  (handlers: ReadonlyMap<string, (data: never) => void>) =>
  (events: readonly {name: string; data: never}[]): void => {
    for (const {name, data} of events) handlers.get(name)?.(data);
  };

const CALLER = 'Quillmar';
const CALL_KIT_OPTIONS = {
  ios: {
    appName: CALLER,
    supportsVideo: true,
    maximumCallGroups: '1',
    handleType: 'generic',
    maximumCallsPerCallGroup: '1',
    imageName: 'call_kit_logo',
  },
};

/** Shows calls that arrive by push on the system's call screen, and hands the user's answer to the client. */
export class VoipPushNotificationsManager {
  private readonly calls = new Map<string, VoipCallData>();
  private isInitialised = false;

  private readonly voipEvents = new Map<string, (data: never) => void>([
    ['register', updateToken],
    ['unregister', updateToken],
    ['notification', (call: VoipCallData) => this.onPush(call)],
  ]);

  /** The long names are those of the system's own actions. What came before the app was ready has them, too. */
  private readonly callKitEvents = new Map<string, (data: never) => void>([
    ['didDisplayIncomingCall', (data: VoipCallData) => this.onDisplayed(data)],
    ['answerCall', (data: VoipCallData) => this.onAnswered(data)],
    ['endCall', (data: VoipCallData) => this.onEnded(data)],
    ['QLRCallKitDidDisplayIncomingCall', (data: VoipCallData) => this.onDisplayed(data)],
    ['QLRCallKitPerformAnswerCallAction', (data: VoipCallData) => this.onAnswered(data)],
    ['QLRCallKitPerformEndCallAction', (data: VoipCallData) => this.onEnded(data)],
    ['didReceiveStartCallAction', (data: VoipCallData) => this.onStarted(data)],
  ]);

  getCallKit() {
    return QLRCallKit;
  }

  /** The system's call screen is used on iOS only. */
  init(): void {
    if (this.isInitialised || !platform.isIOS) return;
    this.isInitialised = true;

    QLRCallKit.setup(CALL_KIT_OPTIONS).catch(error =>
      console.warn('The call screen could not be set up', error),
    );

    for (const [event, handler] of this.voipEvents) voipPush.subscribe(event as VoipPushEvent, handler);
    voipPush.subscribe('didLoadWithEvents', handleQueued(this.voipEvents));
    for (const [event, handler] of this.callKitEvents) hostEvents.subscribe('QLRCallKit', event, handler);
    hostEvents.subscribe('QLRCallKit', 'didLoadWithEvents', handleQueued(this.callKitEvents));
    InternalEventEmitter.getInstance().on('SESSION_ENDED', ({hasUserLeft}) => {
      if (hasUserLeft) this.withdrawCalls();
    });
  }

  startCall(
    callUUID: string,
    handle: string,
    hasVideo = false,
    handleType = 'generic',
    extra: LooseRecord = {},
  ): void {
    this.calls.set(callUUID, {callUUID, videoConversationId: callUUID, ...extra});
    QLRCallKit.startCall(callUUID, handle, handle, handleType, hasVideo);
  }

  /** What the system then reports is no news. */
  endCall(callUUID: string): void {
    this.calls.delete(callUUID);
    QLRCallKit.endCall(callUUID);
  }

  private onPush(call: VoipCallData): void {
    const {et, type, callUUID, audioOnly} = call;
    if (et !== 'VIDEO_CALL_MOBILE_NOTIFICATION' || !callUUID) return;
    if (type !== 'VIDEO_CALL_STARTING') {
      this.onEnded(call);
      return;
    }
    this.calls.set(callUUID, call);
    QLRCallKit.displayIncomingCall(callUUID, CALLER, CALLER, 'generic', audioOnly !== 'true');
  }

  private onDisplayed({callUUID, payload}: VoipCallData): void {
    if (callUUID && !hasNoItems(payload)) this.calls.set(callUUID, payload as VoipCallData);
  }

  private onAnswered({callUUID = ''}: VoipCallData): void {
    const call = this.calls.get(callUUID);
    if (!call) {
      QLRCallKit.endCall(callUUID);
      return;
    }
    const picked = {...call, callUUID, callPicked: true};
    this.calls.set(callUUID, picked);
    currentClient.get()?.handleVoipPushNotification({data: picked});
  }

  private onEnded({callUUID = ''}: VoipCallData): void {
    QLRCallKit.endCall(callUUID);
    const call = this.calls.get(callUUID);
    if (!call) return;
    this.calls.delete(callUUID);
    currentClient.get()?.handleVoipPushNotification({data: {...call, callUUID, callEnded: true}});
  }

  /** Nobody else may answer them, nor decline them in their own name. */
  private withdrawCalls(): void {
    for (const id of [...this.calls.keys()]) this.endCall(id);
  }

  private onStarted({callUUID}: VoipCallData): void {
    if (!callUUID) return;
    QLRCallKit.reportConnectingOutgoingCallWithUUID(callUUID);
    QLRCallKit.reportConnectedOutgoingCallWithUUID(callUUID);
  }
}
