import type {LooseRecord} from '../../core/records';
import {hostEvents} from '../../platform/host/hostEvents';
import type {CallKitEvents, CallKitModule} from '../../platform/host/hostModuleTypes';
import type {Unsubscribe} from '../../platform/listeners';
import {platform} from '../../platform/platform';
import {currentClient} from '../../sync/currentClient';

/** The system's own call screen knows of the messenger's calls on iOS only. */
const callKit = () =>
  platform.isIOS ? (currentClient.getCallKit() as Partial<CallKitModule> | undefined) : undefined;

export function startCallKit(
  callUUID: string | undefined,
  handle: string,
  hasVideo: boolean,
  extra: LooseRecord,
): void {
  if (!callUUID || !platform.isIOS) return;
  currentClient.getVoipPushManager()?.startCall?.(callUUID, handle, hasVideo, 'generic', extra);
}

export function endCallKit(callUUID: string | undefined): void {
  if (callUUID) callKit()?.endCall?.(callUUID);
}

export function setCallKitMute(callUUID: string | undefined, muted: boolean): void {
  if (callUUID) callKit()?.setMutedCall?.(callUUID, muted);
}

/** The mute button of the system's call screen. */
export function subscribeToCallKitMute(
  listener: (event: CallKitEvents['didPerformSetMutedCallAction']) => void,
): Unsubscribe {
  if (!callKit()) return () => {};
  return hostEvents.subscribe('QLRCallKit', 'didPerformSetMutedCallAction', listener);
}
