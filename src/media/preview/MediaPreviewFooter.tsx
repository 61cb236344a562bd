import {useEffect, useRef} from 'react';
import type {ViewStyle} from 'react-native';
import {isPresent} from '../../core/utils/objects';
import {ownValue} from '../../state/ownValue';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {SnapRow, type SnapRowHandle} from '../../ui-foundation/kit/lists/SnapRow';
import {SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getDocumentIconName} from '../files/documentIcons';
import type {MediaItem} from '../mediaPayload';
import {MessageMediaTypes} from '../mediaTypes';
import {SteadyImage} from '../views/SteadyImage';

interface MediaPreviewFooterProps {
  mediaItems: readonly MediaItem[];
  currentPage: number;
  mediaErrorMap: Readonly<Record<string, unknown>>;
  onChangeIndex: (index: number) => void;
  width: number;
}

const SIZE = 50;
const GAP = 16;
const SIDE = 12;

const styles = StyleSheet.generate(({colors, metrics, styles: {homeScreen}}) => ({
  strip: {
    backgroundColor: 'black',
    paddingTop: 12,
    paddingHorizontal: SIDE,
    paddingBottom: 12 + metrics.footerExtraHeight,
    pointerEvents: 'box-none',
  },
  inLandscape: {paddingHorizontal: 8 + homeScreen.landscapeContainer.horizontalSpacing},
  row: {flexGrow: 1, justifyContent: 'center'},
  thumbnail: {
    width: SIZE,
    height: SIZE,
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
const variables = StyleSheet.generateVariables(({colors}) => ({white: colors.white, errorColor: colors.red}));

function ThumbnailContent({item, hasFailed}: {item: MediaItem; hasFailed: boolean}) {
  if (hasFailed) return <Icon name={ICON_NAMES.UPLOAD_ERROR} size={12} color={variables.errorColor} />;
  if (item.type === MessageMediaTypes.AUDIO)
    return <Icon name="solidvolume" size={20} color={variables.white} />;
  if (item.type === MessageMediaTypes.DOC) {
    return <Icon name={getDocumentIconName(item)} size={20} color={variables.white} />;
  }
  const noPicture = () => <Icon name="gallery" size={16} color={variables.white} />;
  const {picture} = item;
  return picture ? <SteadyImage uri={picture} style={styles.picture} renderError={noPicture} /> : noPicture();
}

/** The strip of small pictures below the preview; each one leads to its page. */
export function MediaPreviewFooter({
  mediaItems,
  currentPage,
  mediaErrorMap,
  onChangeIndex,
  width,
}: MediaPreviewFooterProps) {
  const {formatMessage} = useIntl();
  const {isLandscape} = useOrientation();
  const row = useRef<SnapRowHandle>(null);
  useEffect(() => row.current?.scrollToItem(currentPage), [currentPage]);

  const style: ViewStyle = StyleSheet.flatten([styles.strip, isLandscape && styles.inLandscape]);
  const rowWidth = width - 2 * Number(style.paddingHorizontal);
  return (
    <SafeAreaView edges={['left', 'right', 'bottom']} style={style}>
      <SnapRow
        ref={row}
        snaps={false}
        items={mediaItems}
        keyOf={(_, index) => String(index)}
        width={rowWidth}
        itemWidth={SIZE}
        gap={GAP}
        restingInset={(rowWidth - SIZE) / 2}
        initialIndex={currentPage}
        contentContainerStyle={styles.row}
        renderItem={(item, index) => (
          <Accessibility.Button
            accessibilityConfig={{
              accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_mediaPreviewItem, {
                index: index + 1,
                total: mediaItems.length,
              }),
              accessibilityState: {selected: index === currentPage},
            }}
            onPress={() => onChangeIndex(index)}
            style={[styles.thumbnail, index === currentPage && styles.current]}
          >
            <ThumbnailContent item={item} hasFailed={isPresent(ownValue(mediaErrorMap, item.id))} />
          </Accessibility.Button>
        )}
      />
    </SafeAreaView>
  );
}
