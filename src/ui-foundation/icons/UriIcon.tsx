import {type ReactNode, useState} from 'react';
import type {ImageStyle, StyleProp} from 'react-native';
import {NetworkImage} from '../kit/images/NetworkImage';

export interface UriIconProps {
  uri: string;
  width: number;
  height: number;
  color?: string;
  style?: StyleProp<ImageStyle>;
  testID?: string;
  /** Drawn when the picture cannot be loaded. */
  renderError?: () => ReactNode;
}

/** A small picture from the network that stands where an icon would. */
export function UriIcon({uri, width, height, color, style, testID, renderError}: UriIconProps) {
  const [failedUri, setFailedUri] = useState<string>();
  if (failedUri === uri) return renderError?.();
  return (
    <NetworkImage
      source={{uri}}
      testId={testID}
      resizeMode="contain"
      style={[{width, height}, color ? {tintColor: color} : undefined, style]}
      onError={() => setFailedUri(uri)}
      renderLoader={() => null}
    />
  );
}
