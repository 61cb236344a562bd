import type {ComponentType} from 'react';
import {View} from 'react-native';
import type {ChimeVideoViewProps} from './hostModuleTypes';

/** The page's module draws into a plain element. */
export const ChimeVideoView: ComponentType<ChimeVideoViewProps> | undefined = ({ref, style}) => (
  <View ref={ref as never} style={style} />
);

export const getViewHandle = (view: object): unknown => view;
