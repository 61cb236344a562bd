/*
 * Builds one registration for each entry of callProviders as the module loads, but loads no vendor
 * package until `initialize` is called. The named exports and findProviderRegistration give out
 * the same objects, so a provider reached both ways is still registered once. A name that isn't an
 * own key, such as 'toString', finds nothing.
 */
import {callProviders} from '../../calls/callProviders';
import type {VideoCallProvider, VideoCallProviderConfig} from '../../calls/VideoCallProviderController';
import {QLRMessengerClient} from './api';

/** Hands a provider's configuration to the client, once in the life of the process. */
function registration(provider: VideoCallProvider) {
  let registered: {config: VideoCallProviderConfig} | undefined;
  return {
    initialize() {
      if (!registered) {
        const config = {provider, vendor: callProviders[provider].loadPackage?.()} as VideoCallProviderConfig;
        // Kept before the client is called, so an `initialize` that comes in during the
        // registration gets this record and doesn't register again.
        registered = {config};
        QLRMessengerClient.registerVideoCallProviderConfig(config);
      }
      return registered;
    },
  };
}

const registrations = Object.fromEntries(
  Object.keys(callProviders).map(name => [name, registration(name as VideoCallProvider)]),
) as Record<VideoCallProvider, ReturnType<typeof registration>>;

export const {ZOOM: ZoomProviderRegistration, AMAZON_CHIME: ChimeProviderRegistration} = registrations;

/** For the name that the host gives. */
export const findProviderRegistration = (name = '') =>
  Object.hasOwn(registrations, name) ? registrations[name as VideoCallProvider] : undefined;
