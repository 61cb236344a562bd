import type {ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {ImageBehind} from './ImageBehind';

interface TiledBackgroundProps {
  /** Without a picture there is only what the style gives. */
  uri?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Repeats a brand's pattern behind its content. */
export function TiledBackground({uri, style, children}: TiledBackgroundProps) {
  if (!uri) return <View style={style}>{children}</View>;
  return (
    <ImageBehind source={{uri}} resizeMode="repeat" style={style}>
      {children}
    </ImageBehind>
  );
}
