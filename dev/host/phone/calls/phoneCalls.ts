import {emitHostEvent} from '../../../../src/platform/host/hostEvents.web';
import type {HostModules} from '../../../../src/platform/host/hostModuleTypes';
import {createListeners} from '../../../../src/platform/listeners';
import {emitVoipPush} from '../../../../src/platform/notifications/voipPush.web';
import {platform} from '../../../../src/platform/platform';

/** A call as the phone itself knows it. */
export interface PhoneCall {
  id: string;
  name: string;
  hasVideo: boolean;
  isRinging: boolean;
  isMuted: boolean;
}

/** The server's push. Its values are texts. */
type CallPush = Record<string, string>;

/** What the app does with a call that the user has answered or declined in the app's own notification. */
interface App {
  isMessengerOpen: () => boolean;
  openMessenger: (launchOptions: Record<string, unknown>) => void;
  handOver: (notification: {data: Record<string, unknown>}) => void;
}

/** Calls reach an iPhone by a push of their own kind. */
export const CALL_PUSH_TOKEN = 'browser-calls';

const RINGING = 30_000;
const PUSH_INTERVAL = 1000;

const changes = createListeners<void>();
const pushes = new Map<string, CallPush>();
let calls: readonly PhoneCall[] = [];
let app: App | undefined;

export const getCalls = () => calls;
export const subscribeToCalls = (listener: () => void) => changes.subscribe(listener);

function change(next: PhoneCall[]): void {
  calls = next;
  changes.emit();
}

const isKnown = (id: string) => calls.some(call => call.id === id);
const add = (call: PhoneCall) => change([...calls.filter(({id}) => id !== call.id), call]);
const remove = (id: string) => change(calls.filter(call => call.id !== id));
const update = (id: string, fields: Partial<PhoneCall>) =>
  change(calls.map(call => (call.id === id ? {...call, ...fields} : call)));

/** The system reports in a turn of its own. */
const report = (event: string, data: object) =>
  void setTimeout(() => emitHostEvent('QLRCallKit', event, data));

/** The call screen of an iPhone. It tells of the end of each call that it knows, once. */
export const callKit: HostModules['QLRCallKit'] = {
  setup: async () => true,
  displayIncomingCall: (id, name, _type, hasVideo) =>
    add({id, name, hasVideo: Boolean(hasVideo), isRinging: true, isMuted: false}),
  startCall(id, name, _contact, _type, hasVideo) {
    add({id, name, hasVideo: Boolean(hasVideo), isRinging: false, isMuted: false});
    report('didReceiveStartCallAction', {callUUID: id});
  },
  endCall(id) {
    if (!isKnown(id)) return;
    remove(id);
    report('endCall', {callUUID: id});
  },
  setMutedCall(id, isMuted) {
    if (!isKnown(id)) return;
    update(id, {isMuted});
    report('didPerformSetMutedCallAction', {muted: isMuted, callUUID: id});
  },
  reportConnectingOutgoingCallWithUUID() {},
  reportConnectedOutgoingCallWithUUID() {},
};

/** What the user does on the phone's call screen, or in the app's notification. */
export const phoneButtons = {
  /** A running call ends first, and both come in one breath. */
  answer(id: string): void {
    const running = calls.find(call => !call.isRinging);
    if (running) phoneButtons.end(running.id);
    const launchOptions = {type: 'NOTIFICATION', data: {...pushes.get(id), callPicked: true}};
    if (platform.isIOS) {
      update(id, {isRinging: false});
      report('answerCall', {callUUID: id});
      if (!app?.isMessengerOpen()) app?.openMessenger(launchOptions);
      return;
    }
    remove(id);
    if (app?.isMessengerOpen()) app.handOver(launchOptions);
    else app?.openMessenger(launchOptions);
  },
  end(id: string): void {
    remove(id);
    if (platform.isIOS) report('endCall', {callUUID: id});
    else app?.handOver({data: {...pushes.get(id), callEnded: true}});
  },
  mute(id: string, isMuted: boolean): void {
    callKit?.setMutedCall?.(id, isMuted);
  },
};

function receive(push: CallPush): void {
  const {callUUID: id, type, participantName = 'Hazel & Reed', audioOnly} = push;
  pushes.set(id, push);
  // The user may have answered on another phone.
  setTimeout(() => change(calls.filter(call => call.id !== id || !call.isRinging)), RINGING);
  if (platform.isIOS) emitVoipPush('notification', push);
  else if (type !== 'VIDEO_CALL_STARTING') remove(id);
  else add({id, name: participantName, hasVideo: audioOnly !== 'true', isRinging: true, isMuted: false});
}

/** The phone hears from the push service, whether the messenger is open or not. */
export async function receiveCalls(pushToken: string, given: App): Promise<void> {
  app = given;
  const token = platform.isIOS ? CALL_PUSH_TOKEN : pushToken;
  let after: number | undefined;
  for (;;) {
    try {
      const answer = await fetch(`/dev/pushes?${new URLSearchParams({token, after: String(after ?? 0)})}`);
      const news: {after: number; pushes: CallPush[]} = await answer.json();
      if (after !== undefined) news.pushes.forEach(receive);
      after = news.after;
    } catch {}
    await new Promise(resolve => setTimeout(resolve, PUSH_INTERVAL));
  }
}
