import {type ReactNode, useEffect, useEffectEvent, useState} from 'react';
import {type ImageStyle, type StyleProp, View, type ViewStyle} from 'react-native';
import {useOnceOnlineAgain} from '../../ui-foundation/contexts/onlineAgain';
import {MESSAGE_PICTURE} from '../../ui-foundation/kit/images/imageCache/cachePath';
import type {ResolveHeaders} from '../../ui-foundation/kit/images/imageCache/ImageCacheProvider';
import {NetworkImage} from '../../ui-foundation/kit/images/NetworkImage';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

export interface SteadyImageProps {
  uri: string;
  /** A smaller version, shown until the picture is there. */
  previewUri?: string;
  resizeMode?: 'cover' | 'contain';
  style?: StyleProp<ViewStyle>;
  resolveHeaders?: ResolveHeaders;
  renderLoader?: () => ReactNode;
  renderError?: () => ReactNode;
}

const styles = StyleSheet.create({frame: {overflow: 'hidden'}, layer: StyleSheet.absoluteFill});

const noLoader = () => null;

/** A picture has failed only once it can neither be stored nor drawn from where it is. */
function Failure({onFail}: {onFail: () => void}) {
  const report = useEffectEvent(onFail);
  useEffect(() => report(), []);
  return null;
}

/**
 * A picture that never goes blank. When its address changes, as it does once the server has the user's own photo, what
 * is drawn stays until the next picture has loaded.
 */
export function SteadyImage({
  uri,
  previewUri,
  resizeMode = 'cover',
  style,
  resolveHeaders,
  renderLoader,
  renderError,
}: SteadyImageProps) {
  const [loadedUri, setLoadedUri] = useState<string>();
  const [failedUri, setFailedUri] = useState<string>();
  useOnceOnlineAgain(failedUri !== undefined, () => setFailedUri(undefined));
  const isLoaded = loadedUri === uri;
  const hasFailed = failedUri === uri;
  if (hasFailed && loadedUri === undefined && renderError) return renderError();

  // The last one lies on top.
  const layers = new Set([!isLoaded && previewUri, loadedUri, !hasFailed && uri].filter(layer => !!layer));
  return (
    <View style={[styles.frame, style]}>
      {loadedUri === undefined && renderLoader?.()}
      {[...layers].map(layer => (
        <NetworkImage
          key={layer as string}
          {...MESSAGE_PICTURE}
          source={{uri: layer as string}}
          resizeMode={resizeMode}
          // Android would let it fade in while the one below has gone already.
          fadeDuration={0}
          style={styles.layer as StyleProp<ImageStyle>}
          resolveHeaders={resolveHeaders}
          renderLoader={noLoader}
          renderError={() => <Failure onFail={() => layer === uri && setFailedUri(uri)} />}
          onLoad={() => layer === uri && setLoadedUri(uri)}
        />
      ))}
    </View>
  );
}
