/*
 * Draws a carousel of thumbnails under the preview and reports the index of the one that is
 * pressed. It keeps no page of its own: the press goes up through the callback, and the new
 * current page comes back as a prop that moves the highlight. The strip's width is worked out here
 * from the layout width, the safe area and the padding, because the carousel is given a number.
 */
import type {ViewStyle} from 'react-native';
import {isPresent} from '../../core/utils/objects';
import {useSafeAreaInsets} from '../../platform/screen/safeArea';
import {ownValue} from '../../state/ownValue';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {type Edges, SafeAreaView, WIDER_SIDES} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {MediaGalleryComponents} from '../gallery/MediaGalleryComponents';
import type {MediaItem} from '../mediaPayload';

interface MediaPreviewFooterProps {
  /**
   * The index in this list is also the page number, so it needs the same order as the gallery's
   * items.
   */
  mediaItems: readonly MediaItem[];
  currentPage: number;
  /**
   * Keyed by item id. An item with a present entry shows an error icon instead of its picture.
   */
  mediaErrorMap: Readonly<Record<string, unknown>>;
  /**
   * Gets the index counted from zero, while the spoken label counts from one: the first of three
   * thumbnails is announced with index 1 and total 3, but passes 0.
   */
  onChangeIndex: (index: number) => void;
}

/** On iPhones the theme's own space at the sides is that of the phone. */
const EDGES: Edges = {...WIDER_SIDES, bottom: 'additive'};

const {AttachmentView, MediaView, LayoutTypes, ViewModes} = MediaGalleryComponents;

/**
 * The landscape padding replaces the 12 at the sides and isn't added to it. The thicker border
 * marks the current page.
 */
const styles = StyleSheet.generate(({colors, metrics, styles: {homeScreen}}) => ({
  strip: {
    backgroundColor: 'black',
    paddingTop: 12,
    paddingHorizontal: 12,
    paddingBottom: 12 + metrics.footerExtraHeight,
    pointerEvents: 'box-none',
  },
  inLandscape: {paddingHorizontal: 8 + homeScreen.landscapeContainer.horizontalSpacing},
  thumbnail: {
    borderRadius: 4,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.mediaBackground,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.25)',
  },
  current: {borderWidth: 4, borderColor: colors.blue},
  picture: StyleSheet.absoluteFill,
}));
const variables = StyleSheet.generateVariables(({colors}) => ({errorColor: colors.red}));

/** The strip of small pictures below the preview; each one leads to its page. */
export function MediaPreviewFooter({
  mediaItems,
  currentPage,
  mediaErrorMap,
  onChangeIndex,
}: MediaPreviewFooterProps) {
  const {formatMessage} = useIntl();
  const {isLandscape} = useOrientation();
  const {width = 0} = useMessengerLayout();
  const {left, right} = useSafeAreaInsets();

  // The styles are flattened so that the padding in force can be read back as a number. In
  // landscape the later entry wins, and the width below follows it without a second copy of the
  // value.
  const style: ViewStyle = StyleSheet.flatten([styles.strip, isLandscape && styles.inLandscape]);
  // On each side the larger of inset and padding is taken off the width, not their sum. With a
  // width of 800, a left inset of 47, no right inset and a padding of 20, the carousel gets 800 -
  // 47 - 20 = 733.
  const space = Number(style.paddingHorizontal);
  return (
    <SafeAreaView edges={EDGES} style={style}>
      <AttachmentView
        layoutType={LayoutTypes.CAROUSEL}
        mediaItems={mediaItems}
        mediaIndex={currentPage}
        width={width - Math.max(left, space) - Math.max(right, space)}
        renderMedia={(item, index, size) => (
          <Accessibility.Button
            accessibilityConfig={{
              accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_mediaPreviewItem, {
                index: index + 1,
                total: mediaItems.length,
              }),
              accessibilityState: {selected: index === currentPage},
            }}
            onPress={() => onChangeIndex(index)}
            style={[styles.thumbnail, size, index === currentPage && styles.current]}
          >
            {isPresent(ownValue(mediaErrorMap, item.id)) ? (
              <Icon name={ICON_NAMES.UPLOAD_ERROR} size={12} color={variables.errorColor} />
            ) : (
              <MediaView mediaItem={item} viewMode={ViewModes.MINIFIED} mediaStyle={styles.picture} />
            )}
          </Accessibility.Button>
        )}
      />
    </SafeAreaView>
  );
}
