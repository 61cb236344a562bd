/*
 * Shows a video as a picture with a play button, and swaps both for the player while it plays in
 * its place. `isPlaying` decides which of the two is drawn, and only a native video gets the
 * player. A press goes to `onVideoClick` if there is one, otherwise on to `onPlayMedia`, which
 * starts the player, opens the address or does nothing. A parent reaches the same functions
 * through the ref.
 */
import {type ReactNode, type Ref, useImperativeHandle, useRef, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {openUrl} from '../../platform/network/openUrl';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {MediaItem} from '../mediaPayload';
import {MessageMediaTypes} from '../mediaTypes';
import {VideoPlayer, type VideoPlayerHandle} from '../video/VideoPlayer';
import {MediaErrorView} from './MediaErrorView';
import {getPlayIconSize, PlayButton} from './PlayButton';
import {SteadyImage, type SteadyImageProps} from './SteadyImage';
import {getMediaHeaders} from './securedMedia';
import {getVideoType, PLAYER_TYPE, type PlayerType, VIDEO_TYPE_VS_PLAYER_TYPE} from './videoKinds';

export interface VideoMediaHandle extends VideoPlayerHandle {
  startInlinePlay(): void;
  stopInlinePlay(): void;
  /** Plays the video here, or opens its address; without a type too. */
  onPlayMedia(playerType?: PlayerType): void;
}

export interface VideoMediaProps {
  ref?: Ref<VideoMediaHandle>;
  mediaItem: MediaItem;
  /** The video answers to presses. */
  onTap?: boolean;
  /** Wins over what the video's address asks for. */
  playerType?: PlayerType;
  /** It plays here from the start. */
  playInlineVideo?: boolean;
  /** Takes over the press of the play button. */
  onVideoClick?: (item: MediaItem, onPlayMedia: VideoMediaHandle['onPlayMedia']) => void;
  /**
   * Called when a press or the handle starts the player, but not when `playInlineVideo` does.
   */
  onVideoPlay?: () => void;
  /**
   * Called when the video has played to its end, not when `stopInlinePlay` takes the player away.
   */
  onVideoEnd?: () => void;
  /**
   * Used when the item has no address. A video that fails while playing shows the player's own
   * text.
   */
  renderError?: (press: () => void) => ReactNode;
  /**
   * Replaces the whole play button and its press with it. Null or undefined brings the usual
   * button back.
   */
  renderPlayIcon?: () => ReactNode;
  playIconSize?: number;
  playIconContainerStyle?: StyleProp<ViewStyle>;
  isPreviewDisabled?: boolean;
  /**
   * Spread last, so these win over the address, style and headers set here.
   */
  previewImageProps?: Partial<SteadyImageProps>;
  mediaStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  videoStyle?: StyleProp<ViewStyle>;
  placeholderStyle?: StyleProp<ViewStyle>;
}

const ICON_SIZE = 30;

const styles = StyleSheet.create({
  container: {flexShrink: 1, alignItems: 'center', justifyContent: 'center'},
  preview: {alignItems: 'center', justifyContent: 'center'},
  picture: {...StyleSheet.absoluteFill, borderRadius: 4},
});

/** A video of a message: the picture that stands for it, and the player where it plays in its place. */
export function VideoMedia({
  ref,
  mediaItem,
  onTap = false,
  playerType,
  playInlineVideo = false,
  onVideoClick,
  onVideoPlay,
  onVideoEnd,
  renderError,
  renderPlayIcon,
  playIconSize = ICON_SIZE,
  playIconContainerStyle,
  isPreviewDisabled = false,
  previewImageProps,
  mediaStyle,
  containerStyle,
  videoStyle,
  placeholderStyle,
}: VideoMediaProps) {
  const player = useRef<VideoPlayerHandle>(null);
  // The prop counts on the first render only. Later on, the handle starts and stops the player.
  const [isPlaying, setIsPlaying] = useState(playInlineVideo);
  // `playIconSize` holds until the first layout, after which the size measured from the box takes
  // its place.
  const [iconSize, setIconSize] = useState(playIconSize);
  const {source = '', previewImage, type} = mediaItem;
  const videoType = getVideoType(source);
  const isNative = videoType === 'NATIVE';

  const startInlinePlay = () => {
    setIsPlaying(true);
    onVideoPlay?.();
  };
  const onPlayMedia = (chosenPlayer?: PlayerType) => {
    // FULL_SCREEN, WEB and no type at all end up the same way here: the address is opened.
    if (chosenPlayer === PLAYER_TYPE.INLINE) startInlinePlay();
    else if (chosenPlayer !== PLAYER_TYPE.DISABLED) void openUrl(source);
  };
  useImperativeHandle(ref, () => ({
    startInlinePlay,
    stopInlinePlay: () => setIsPlaying(false),
    // Does nothing while the picture is shown, since the ref is filled only while the player is
    // mounted.
    showControls: () => player.current?.showControls(),
    onPlayMedia,
  }));

  const press = () => {
    // Nothing plays unless the handler calls the `onPlayMedia` it is given.
    if (onVideoClick) return onVideoClick(mediaItem, onPlayMedia);
    const ownPlayer = onTap ? VIDEO_TYPE_VS_PLAYER_TYPE[videoType] : PLAYER_TYPE.DISABLED;
    // A native video with `onTap` and no `playerType` gets FULL_SCREEN and is opened, with INLINE
    // it plays here, and without either it is DISABLED. Any other video passes undefined, so its
    // page is opened whatever `playerType` says.
    onPlayMedia(isNative ? (playerType ?? ownPlayer) : undefined);
  };

  if (!source) return renderError?.(press) ?? <MediaErrorView style={[mediaStyle, placeholderStyle]} />;
  return (
    <View
      style={[styles.container, containerStyle]}
      onLayout={({nativeEvent}) => setIconSize(getPlayIconSize(nativeEvent.layout))}
    >
      {isPlaying && isNative ? (
        <VideoPlayer
          ref={player}
          mediaUrl={source}
          headers={getMediaHeaders(mediaItem)}
          videoStyle={videoStyle}
          onVideoEnd={() => {
            // The picture and the play button come back.
            setIsPlaying(false);
            onVideoEnd?.();
          }}
        />
      ) : (
        <View style={[styles.preview, mediaStyle]}>
          {isNative && previewImage && (
            <SteadyImage
              uri={previewImage}
              style={styles.picture}
              resolveHeaders={() => getMediaHeaders(mediaItem)}
              {...previewImageProps}
            />
          )}
          {renderPlayIcon?.() ?? (
            <PlayButton
              size={iconSize}
              isAudio={type === MessageMediaTypes.AUDIO}
              disabled={!onTap || isPreviewDisabled}
              onPress={press}
              style={playIconContainerStyle}
            />
          )}
        </View>
      )}
    </View>
  );
}
