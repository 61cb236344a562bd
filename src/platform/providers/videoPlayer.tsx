import {type ComponentType, memo} from 'react';
import {MessengerDependenciesManager} from '../dependencies';
import type {VideoPlayerView} from './contracts';
import {findProvider} from './findProvider';
import {isVideoViewAvailable, OptionalVideo} from './optionalVideo';

const getComponent = (): VideoPlayerView => findProvider('VIDEO_PLAYER', OptionalVideo);

/** The video view, behind the host's implementation or the optional package. It also plays audio. */
export const videoPlayerProvider = {
  getComponent,
  useGetComponent: getComponent,

  /** Gives the view the video view as `videoComponent`. */
  withComponent<P extends object>(View: ComponentType<P & {videoComponent: VideoPlayerView}>) {
    return memo((props: P) => <View {...props} videoComponent={getComponent()} />);
  },

  /** Only the package needs a native view of its own; the host knows what its player needs. */
  isComponentAvailable: (): boolean =>
    MessengerDependenciesManager.getImplementation('VIDEO_PLAYER') !== undefined || isVideoViewAvailable(),
};
