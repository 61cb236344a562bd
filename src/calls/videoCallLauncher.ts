import {LOG_GROUPS, Logger} from '../core/logger/logger';
import {latestOf} from '../core/utils/latestOf';
import {generateUuidV4} from '../core/utils/uuid';
import type {OutboundCall, ShownCall} from '../sync/appServices';
import {currentClient} from '../sync/currentClient';
import {defineMessages} from '../ui-foundation/intl/formatMessage';
import {showAlert} from '../ui-foundation/kit/overlays/AlertBox';
import {type VideoCallProvider, VideoCallProviderController} from './VideoCallProviderController';

export interface VideoCallLaunchParams extends ShownCall {
  isOutbound?: boolean;
  /** The user comes back into a call that is under way. */
  isCallInProgress?: boolean;
  outboundCallParams?: OutboundCall['params'];
}

/** The view that runs the calls of one provider. */
export interface CallHost {
  showVideoCall(params: VideoCallLaunchParams): void;
  hideVideoCall(onHidden?: () => void): void;
}

const messages = defineMessages({
  callFailed: 'Call Failed',
  failureMessage: 'Sorry, we could not connect the call.',
});

const hosts = latestOf<{provider: VideoCallProvider; host: CallHost}>();

/** A call host offers itself while it is mounted. Returns the function that takes it away again. */
export function registerCallHost(provider: VideoCallProvider, host: CallHost): () => void {
  return hosts.add({provider, host});
}

function activeHost(): CallHost | undefined {
  const {provider, host} = hosts.get() ?? {};
  return provider === VideoCallProviderController.getVideoCallProvider() ? host : undefined;
}

/** The one way to start, show and end a call, whoever the provider is. */
export const videoCallLauncher = {
  startOutboundCall({caseId, audioOnly, params}: OutboundCall): void {
    if (!activeHost()) {
      const {formatMessage} = currentClient;
      showAlert(formatMessage(messages.callFailed), formatMessage(messages.failureMessage));
    }
    const id = generateUuidV4();
    videoCallLauncher.showVideoCall({
      caseId,
      audioOnly,
      conversationId: id,
      callUUID: id,
      isOutbound: true,
      outboundCallParams: params,
    });
  },
  showVideoCall(params: VideoCallLaunchParams): void {
    const host = activeHost();
    if (host) host.showVideoCall(params);
    else
      Logger.warn(
        LOG_GROUPS.MESSENGER,
        'No call was shown: no provider is registered, or the messenger is closed',
      );
  },
  hideVideoCall: (onHidden?: () => void): void => activeHost()?.hideVideoCall(onHidden),
};
