import {type ReactNode, useState} from 'react';
import {buildSettings} from '../../core/buildSettings';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {VideoCallProviderController} from '../VideoCallProviderController';
import type {ZoomSdk} from './sdk';
import {createZoomSession, ZoomSessionContext} from './zoomSession';

const CONFIG = {domain: buildSettings.videoCallDomain, enableLog: false, enableCallKit: false};

/** Surrounds a call with the package's own root view. The package stays the same, whatever the host registers meanwhile. */
export function ZoomRoot({children}: {children: ReactNode}) {
  const [sdk] = useState(() => VideoCallProviderController.getVideoCallVendor() as ZoomSdk);
  const {ZoomVideoSdkProvider} = sdk;
  return (
    <ZoomVideoSdkProvider config={CONFIG}>
      <ZoomSessionProvider sdk={sdk}>{children}</ZoomSessionProvider>
    </ZoomVideoSdkProvider>
  );
}

function ZoomSessionProvider({sdk, children}: {sdk: ZoomSdk; children: ReactNode}) {
  const latest = useLatest(sdk.useZoom());
  const [session] = useState(() => createZoomSession(sdk, () => latest.current));
  return <ZoomSessionContext value={session}>{children}</ZoomSessionContext>;
}
