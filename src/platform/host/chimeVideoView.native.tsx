import type {ComponentType} from 'react';
import {findNodeHandle, requireNativeComponent, UIManager} from 'react-native';
import type {ChimeVideoViewProps} from './hostModuleTypes';

const NAME = 'QLRAmazonChimeVideoView';

/** The host's view for one picture of a call through Amazon Chime; nothing without the host's module. */
export const ChimeVideoView = UIManager.hasViewManagerConfig(NAME)
  ? (requireNativeComponent(NAME) as ComponentType<ChimeVideoViewProps>)
  : undefined;

/** By what the host's module knows a mounted view. */
export const getViewHandle = (view: object): unknown =>
  findNodeHandle(view as Parameters<typeof findNodeHandle>[0]);
