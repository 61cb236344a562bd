import {loadZoomPackage} from '../../calls/optionalZoom';
import {VIDEO_CALL_PROVIDERS, type VideoCallProviderConfig} from '../../calls/VideoCallProviderController';
import {QLRMessengerClient} from './api';

/** Hands a provider's configuration to the client, once in the life of the process. */
function registration(getConfig: () => VideoCallProviderConfig) {
  let registered: {config: VideoCallProviderConfig} | undefined;
  return {
    initialize() {
      if (!registered) {
        registered = {config: getConfig()};
        QLRMessengerClient.registerVideoCallProviderConfig(registered.config);
      }
      return registered;
    },
  };
}

export const ZoomProviderRegistration = registration(() => ({
  provider: VIDEO_CALL_PROVIDERS.ZOOM,
  vendor: loadZoomPackage(),
}));

export const ChimeProviderRegistration = registration(() => ({provider: VIDEO_CALL_PROVIDERS.AMAZON_CHIME}));
