import type {LooseRecord} from '../../core/records';
import {platform} from '../../platform/platform';
import {currentClient} from '../../sync/currentClient';
import type {QLRCallKit} from './QLRCallKit';

/** The system's own call screen knows of the messenger's calls on iOS only. The host may have one of its own making. */
const callKit = () =>
  platform.isIOS ? (currentClient.getCallKit() as Partial<typeof QLRCallKit> | undefined) : undefined;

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
  if (!callUUID || !platform.isIOS) return;
  const manager = currentClient.getVoipPushManager();
  if (manager?.endCall) manager.endCall(callUUID);
  else callKit()?.endCall?.(callUUID);
}

export function setCallKitMute(callUUID: string | undefined, muted: boolean): void {
  if (callUUID) callKit()?.setMutedCall?.(callUUID, muted);
}

/** One handler for each event. */
export function addCallKitEventListener<Data>(event: string, handler: (data: Data) => void): void {
  callKit()?.addEventListener?.(event, handler);
}

export function removeCallKitEventListener(event: string): void {
  callKit()?.removeEventListener?.(event);
}
