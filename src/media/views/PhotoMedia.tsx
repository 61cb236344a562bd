/*
 * Draws the picture of a media item inside something that can be pressed, and picks the address
 * that suits the place. `SteadyImage` does the loading, while the headers, the placeholder and the
 * error view are supplied from here. A press hands the item to `onImagePress` together with the
 * ref of the button. One function draws the error both for an item without an address and for a
 * picture that failed to load.
 */
import {memo, type ReactNode, useRef} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Icon} from '../../ui-foundation/icons/Icon';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';

import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {IMAGE_MESSAGES} from '../../ui-foundation/kit/images/messages';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {MediaItem} from '../mediaPayload';
import {ViewModes} from '../mediaTypes';
import {SteadyImage} from './SteadyImage';
import {getMediaHeaders} from './securedMedia';

/** Called with the item, and with what gets the focus back when its preview closes. */
export type OpenMedia = (item: MediaItem, extra?: {mediaAccessibilityRef?: {current: unknown}}) => void;

export interface PhotoMediaProps {
  mediaItem: MediaItem;
  viewMode?: keyof typeof ViewModes;
  /** Without it the picture cannot be pressed. */
  onImagePress?: OpenMedia;
  /**
   * Takes the press away from the button even where `onImagePress` is given.
   */
  isPreviewDisabled?: boolean;
  resizeMode?: 'cover' | 'contain';
  /**
   * Drawn until a first picture has loaded. Without it an empty box in the placeholder's style
   * stands there.
   */
  renderLoader?: () => ReactNode;
  /**
   * Receives `press` because an item without an address is drawn outside the button, where nothing
   * else would answer. If it returns null or undefined, the built-in error view is drawn.
   */
  renderError?: (press: () => void, mediaStyle?: StyleProp<ViewStyle>) => ReactNode;
  mediaStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  placeholderStyle?: StyleProp<ViewStyle>;
  buttonContainerStyle?: StyleProp<ViewStyle>;
}

const ERROR_ICON_SIZE = 40;
/** A smaller box shows the icon alone. */
const NARROWEST_TEXT = 120;

const styles = StyleSheet.generate(({styles: theme, textTypes}) => ({
  container: {alignItems: 'center', justifyContent: 'center', borderRadius: 4, overflow: 'hidden'},
  placeholder: {...theme.media.photo.placeholder, borderRadius: 3, overflow: 'hidden'},
  // A page of the preview is dark in every theme.
  fullScreen: {backgroundColor: 'transparent'},
  error: {...textTypes.body_XS_light, textAlign: 'center', marginTop: 8},
}));
const variables = StyleSheet.generateVariables(({colors}) => ({
  errorColor: colors.textError,
  white: colors.white,
}));

function ImageError({style, color}: {style: StyleProp<ViewStyle>; color: string}) {
  // A style without a width counts as endlessly wide. A width like '100%' becomes NaN, which is
  // not below 120 either, and that is why the comparison further down is negated: 100 hides the
  // text, while 120, '100%' and no width at all show it.
  const width = Number(StyleSheet.flatten(style)?.width ?? Number.POSITIVE_INFINITY);
  return (
    <View style={style}>
      <Icon name="gallery" size={ERROR_ICON_SIZE} color={color} />
      {!(width < NARROWEST_TEXT) && (
        <FormattedMessage {...IMAGE_MESSAGES.imageLoadError} style={[styles.error, {color}]} />
      )}
    </View>
  );
}

/** A picture of a message, in the chat or filling the screen. */
export const PhotoMedia = memo(function PhotoMedia({
  mediaItem,
  viewMode,
  onImagePress,
  isPreviewDisabled = false,
  resizeMode,
  renderLoader,
  renderError,
  mediaStyle,
  containerStyle,
  placeholderStyle,
  buttonContainerStyle,
}: PhotoMediaProps) {
  const {formatMessage} = useIntl();
  const button = useRef<View>(null);
  const {source, previewImage} = mediaItem;
  const isFullScreen = viewMode === ViewModes.FULLSCREEN;
  // An empty preview address falls back to the source as well, which `??` would not do. On the
  // full screen the preview serves only as the smaller version shown while the source loads.
  const uri = isFullScreen ? source : previewImage || source;

  const press = () => onImagePress?.(mediaItem, {mediaAccessibilityRef: button});
  // Later entries win: the full-screen background replaces the theme's, and `placeholderStyle` has
  // the last word over `mediaStyle`.
  const boxStyle = [styles.placeholder, isFullScreen && styles.fullScreen, mediaStyle, placeholderStyle];
  const errorColor = isFullScreen ? variables.white : variables.errorColor;
  const drawError = () =>
    renderError?.(press, mediaStyle) ?? <ImageError style={boxStyle} color={errorColor} />;
  // This return must stay below the hooks, which React needs to run in the same order on every
  // render.
  if (!uri) return drawError();
  return (
    <Accessibility.Pressable
      ref={button}
      id={testConstants.uploadedMedia}
      accessibilityConfig={{
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_conversationMessageImage),
        accessibilityRole: onImagePress ? 'imagebutton' : 'button',
      }}
      disabled={!onImagePress || isPreviewDisabled}
      onPress={press}
      style={buttonContainerStyle}
    >
      <View style={[styles.container, containerStyle]}>
        <SteadyImage
          uri={uri}
          previewUri={isFullScreen ? previewImage : undefined}
          resizeMode={resizeMode}
          style={mediaStyle}
          resolveHeaders={() => getMediaHeaders(mediaItem)}
          renderLoader={renderLoader ?? (() => <View style={boxStyle} />)}
          renderError={drawError}
        />
      </View>
    </Accessibility.Pressable>
  );
});
