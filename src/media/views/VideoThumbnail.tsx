/*
 * Draws the picture of a video with a play icon over it, and takes no presses itself. An item with
 * an address but no preview shows the icon on the bare background. The headers for a protected
 * picture come from the item.
 */
import type {ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {MediaItem} from '../mediaPayload';
import {MediaErrorView} from './MediaErrorView';
import {PlayButton} from './PlayButton';
import {SteadyImage} from './SteadyImage';
import {getMediaHeaders} from './securedMedia';

interface VideoThumbnailProps {
  mediaItem: MediaItem;
  /**
   * Used as it is, since this box is not measured: 30 gives a circle 45 across.
   */
  playIconSize?: number;
  /**
   * If it returns null or undefined, the usual icon is drawn.
   */
  renderPlayIcon?: () => ReactNode;
  playIconContainerStyle?: StyleProp<ViewStyle>;
  mediaStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  placeholderStyle?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.generate(({colors}) => ({
  container: {
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.backgroundSecondary,
  },
  picture: {width: '100%', height: '100%', borderRadius: 4},
}));

/**
 * `PlayButton` demands an `onPress` but leaves it unused when disabled.
 */
const doNothing = () => {};

/** The picture that stands for a video. What lies around it takes the presses. */
export function VideoThumbnail({
  mediaItem,
  playIconSize = 30,
  renderPlayIcon,
  playIconContainerStyle,
  mediaStyle,
  containerStyle,
  placeholderStyle,
}: VideoThumbnailProps) {
  const {source, previewImage} = mediaItem;
  // The address is checked before the preview, so an item that has only a preview gets the error
  // box too.
  if (!source) return <MediaErrorView style={[styles.container, placeholderStyle]} />;
  return (
    <View style={[styles.container, containerStyle]}>
      {Boolean(previewImage) && (
        <SteadyImage
          uri={previewImage as string}
          style={[styles.picture, mediaStyle]}
          resolveHeaders={() => getMediaHeaders(mediaItem)}
        />
      )}
      {renderPlayIcon?.() ?? (
        <PlayButton
          disabled
          isAudio={false}
          size={playIconSize}
          onPress={doNothing}
          style={playIconContainerStyle}
        />
      )}
    </View>
  );
}
