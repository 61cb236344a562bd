/*
 * Draws the layers above the scenes, taking optional ones from registries that may or may not hold
 * them. Siblings are painted in order, so their order in the fragment is what decides which lies
 * on top. The agent's screen needs both its configuration and a registered component, and the same
 * check is exported so that the navigator can tell whether it covers the scenes.
 */
import {type ComponentType, Fragment} from 'react';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {appServices} from '../../sync/appServices';
import {useApplicationConfig} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {type Registry, type ViewModule, wrappedModule} from '../../ui-foundation/contexts/registry';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {IntlFormatter} from '../../ui-foundation/intl/types';
import {AlertBoxHost} from '../../ui-foundation/kit/overlays/AlertBoxHost';
import {GenericOverlay} from '../../ui-foundation/kit/overlays/GenericOverlay';
import {InAppNotificationBanner} from '../banners/InAppNotificationBanner';
import {CobrowseComponentsRegistry, VideoCallComponentsRegistry} from './sceneRegistry';

type OverlayView = ComponentType<{intl: IntlFormatter}>;

/** A brand can do without the agent's screen. */
export const useIsAgentScreenDrawn = (): boolean =>
  Boolean(
    ApplicationConfig.getCobrowsingConfig(useApplicationConfig())?.agentScreenShareConfig?.enabled &&
      CobrowseComponentsRegistry.AgentScreenOverlay,
  );

/** What lies over the scenes, the last one on top: whatever else is there, the user sees that an agent watches. */
export function OverlayRegistry() {
  const intl = useIntl();
  const isAgentScreenDrawn = useIsAgentScreenDrawn();

  // A name that is not registered draws nothing, and the check comes first so that wrappedModule
  // is asked only for modules that exist.
  const draw = (registry: Registry<ViewModule>, name: string) => {
    if (!registry[name]) return null;
    const Overlay: OverlayView = wrappedModule(registry, name).component;
    return <Overlay intl={intl} />;
  };
  // The agent's screen lies lowest, then alerts with the notification banner, then the call's
  // views in the order of their registration. The co-browse overlay closes the list and needs a
  // vendor as well as a registered component.
  return (
    <>
      {isAgentScreenDrawn && draw(CobrowseComponentsRegistry, 'AgentScreenOverlay')}
      <AlertBoxHost intl={intl} overlay={<InAppNotificationBanner />} />
      {Object.keys(VideoCallComponentsRegistry).map(name => (
        <Fragment key={name}>{draw(VideoCallComponentsRegistry, name)}</Fragment>
      ))}
      <GenericOverlay />
      {appServices.getCoBrowseVendor() && draw(CobrowseComponentsRegistry, 'CobrowseOverlay')}
    </>
  );
}
