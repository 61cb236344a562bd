import type {ComponentType} from 'react';
import {AmazonChimeVideoCall} from './chime/AmazonChimeVideoCall';
import {loadZoomPackage} from './optionalZoom';
import type {VideoCallProvider} from './VideoCallProviderController';
import {VideoCallOverlay} from './zoom/VideoCallOverlay';

interface CallProvider {
  /** Under this name the shell knows the view. */
  name: string;
  /** Shows the provider's calls, over the scenes. */
  Overlay: ComponentType;
  /** For providers that need a package of the app. */
  loadPackage?: () => object | undefined;
}

/** All that tells one provider of calls from another. */
export const callProviders: Record<VideoCallProvider, CallProvider> = {
  ZOOM: {name: 'VideoCallOverlay', Overlay: VideoCallOverlay, loadPackage: loadZoomPackage},
  AMAZON_CHIME: {name: 'AmazonChimeVideoCall', Overlay: AmazonChimeVideoCall},
};
