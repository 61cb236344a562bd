/*
 * Chooses how one media item is drawn, from its type and the view mode. Recordings and documents
 * end at an icon, thumbnails at a small picture, and what is left goes to VideoMedia or
 * PhotoMedia. The order of the returns matters: a video in MINIFIED mode is drawn as its picture,
 * because that check comes before the one for videos.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {Icon} from '../../ui-foundation/icons/Icon';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getDocumentIconName} from '../files/documentIcons';
import type {MediaItem} from '../mediaPayload';
import {MessageMediaTypes, ViewModes} from '../mediaTypes';
import {type OpenMedia, PhotoMedia} from '../views/PhotoMedia';
import {SteadyImage} from '../views/SteadyImage';
import {VideoMedia} from '../views/VideoMedia';

interface MediaViewProps {
  mediaItem: MediaItem;
  /** In a message, full screen, or as small as a thumbnail. */
  viewMode?: keyof typeof ViewModes;
  onMediaPress?: OpenMedia;
  isPreviewDisabled?: boolean;
  mediaStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.create({tile: {alignItems: 'center', justifyContent: 'center'}});
/**
 * The icon sizes are keyed by view mode and looked up with icons[viewMode], so a new mode needs an
 * entry here.
 */
const variables = StyleSheet.generateVariables(({colors}) => ({
  white: colors.white,
  icons: {
    FULLSCREEN: {size: 100, color: colors.white},
    DEFAULT: {size: 30, color: colors.textPrimary, lineHeightRatio: 1, style: {height: 30}},
    MINIFIED: {size: 20, color: colors.white},
  },
}));

/** One file. Recordings and documents show what they are. */
export function MediaView({
  mediaItem,
  viewMode = ViewModes.DEFAULT,
  onMediaPress,
  mediaStyle,
  ...frame
}: MediaViewProps) {
  const {type, picture} = mediaItem;
  // The rest in frame, isPreviewDisabled and containerStyle, reaches VideoMedia and PhotoMedia
  // alone; the icon tile and the thumbnail take just mediaStyle.
  const media = {mediaItem, mediaStyle, ...frame};
  const {white, icons} = variables;

  if (type === MessageMediaTypes.AUDIO || type === MessageMediaTypes.DOC) {
    const name = type === MessageMediaTypes.AUDIO ? 'solidvolume' : getDocumentIconName(mediaItem);
    return (
      <View style={[mediaStyle, styles.tile]}>
        <Icon name={name} {...icons[viewMode]} />
      </View>
    );
  }
  if (viewMode === ViewModes.MINIFIED) {
    // Serves both an item without a picture and a picture that fails to load, so the two look the
    // same.
    const noPicture = () => <Icon name="gallery" size={16} color={white} />;
    return picture ? <SteadyImage uri={picture} style={mediaStyle} renderError={noPicture} /> : noPicture();
  }
  if (type === MessageMediaTypes.VIDEO) {
    return <VideoMedia {...media} onTap onVideoClick={item => onMediaPress?.(item)} />;
  }
  const isFullScreen = viewMode === ViewModes.FULLSCREEN;
  return (
    <PhotoMedia
      {...media}
      viewMode={viewMode}
      onImagePress={onMediaPress}
      resizeMode={isFullScreen ? 'contain' : 'cover'}
      renderLoader={() => (
        <Loader color={isFullScreen ? white : undefined} backgroundStyle={StyleSheet.absoluteFill} />
      )}
    />
  );
}
