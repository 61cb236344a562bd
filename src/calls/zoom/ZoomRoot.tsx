/*
 * Wraps a call in the package's provider and, within that, in a context with the app's own
 * provider object. The nesting matters: `useZoom` is called in a component beneath
 * `ZoomVideoSdkProvider`.
 */
import {type ReactNode, useState} from 'react';
import {buildSettings} from '../../core/buildSettings';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {VideoCallProviderController} from '../VideoCallProviderController';
import type {ZoomSdk} from './sdk';
import {createZoomProvider, ZoomProviderContext} from './zoomProvider';

/**
 * Made once outside the component, so the package gets the same object at each render.
 */
const CONFIG = {domain: buildSettings.videoCallDomain, enableLog: false, enableCallKit: false};

/** Surrounds a call with the package's own root view. The package stays the same, whatever the host registers meanwhile. */
export function ZoomRoot({children}: {children: ReactNode}) {
  const [sdk] = useState(() => VideoCallProviderController.getVideoCallVendor() as ZoomSdk);
  const {ZoomVideoSdkProvider} = sdk;
  return (
    <ZoomVideoSdkProvider config={CONFIG}>
      <ZoomHandleProvider sdk={sdk}>{children}</ZoomHandleProvider>
    </ZoomVideoSdkProvider>
  );
}

function ZoomHandleProvider({sdk, children}: {sdk: ZoomSdk; children: ReactNode}) {
  const latest = useLatest(sdk.useZoom());
  // Created once with a getter, so the context value never changes while calls through it can
  // still reach the newest result of `useZoom`.
  const [provider] = useState(() => createZoomProvider(sdk, () => latest.current));
  return <ZoomProviderContext value={provider}>{children}</ZoomProviderContext>;
}
