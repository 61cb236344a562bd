import {useRef, useState} from 'react';
import {View} from 'react-native';
import {isPresent} from '../../core/utils/objects';
import {messengerStatusBarStyles} from '../../shell/screens/messengerStatusBarStyles';
import {useFocusInside} from '../../shell/screens/useFocusInside';
import {useStatusBarEntry} from '../../shell/screens/useStatusBarEntry';
import {ownValue} from '../../state/ownValue';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {SnapRow, type SnapRowHandle} from '../../ui-foundation/kit/lists/SnapRow';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {MediaItem} from '../mediaPayload';
import {MessageMediaTypes} from '../mediaTypes';
import {MediaPreviewFooter} from './MediaPreviewFooter';
import {MediaPreviewHeader} from './MediaPreviewHeader';
import type {MediaPreviewParams} from './openPreview';
import {PreviewPage} from './PreviewPage';
import {usePageKeys} from './pageKeys';
import {DocumentViewButton, MediaDownloadButton} from './previewActions';

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  scene: {flex: 1, backgroundColor: 'black'},
  pages: {flex: 1},
  title: {...textTypes.body_S_light, color: colors.white, textAlign: 'center'},
}));

const NOTHING: readonly MediaItem[] = [];
const NO_ERRORS = {};

/** The pages keep the addresses that they began with: an upload that ends must not start a video anew. */
function useSteadyItems(items: readonly MediaItem[]): readonly MediaItem[] {
  const [first] = useState(items);
  return items.map((item, index) => {
    const {source, previewImage} = first[index] ?? item;
    return {...item, source, previewImage};
  });
}

/** The files of a message full screen, side by side. */
export function MediaPreview({
  attachmentItem,
  mediaIndex = 0,
  isReady = false,
  isOwnMessage = false,
  currentMessage,
  mediaErrorMap = NO_ERRORS,
  fileSizeAccessibilityConfig,
  mediaAccessibilityRef,
  autoplay = true,
}: MediaPreviewParams) {
  const navigation = useNavigation();
  const {width = 0} = useMessengerLayout();
  const [height, setHeight] = useState(0);
  const mediaItems = attachmentItem?.mediaItems ?? NOTHING;
  const lastPage = Math.max(mediaItems.length - 1, 0);
  const [page, setPage] = useState(Math.min(Math.max(mediaIndex, 0), lastPage));
  const currentPage = Math.min(page, lastPage);
  const pages = useRef<SnapRowHandle>(null);
  const scene = useFocusInside(mediaAccessibilityRef);
  const shownItems = useSteadyItems(mediaItems);
  useStatusBarEntry(messengerStatusBarStyles.lightStatusBarStyle);

  const goTo = (index: number) => {
    if (index < 0 || index > lastPage || index === currentPage) return;
    pages.current?.scrollToItem(index);
    setPage(index);
  };
  usePageKeys(step => goTo(currentPage + step));

  /** A page is made when it comes near, and stays as it is from then on. */
  const made = useRef(new Set<number>()).current;
  for (const index of [currentPage - 1, currentPage, currentPage + 1]) made.add(index);

  const failureOf = ({id}: MediaItem): unknown => ownValue(mediaErrorMap, id);
  const item = mediaItems[currentPage];
  const hasFailed = item && isPresent(failureOf(item));

  return (
    <View ref={scene} style={styles.scene}>
      <MediaPreviewHeader
        onDismiss={() => navigation?.goBack()}
        renderTitle={() => (
          <Accessibility.Text numberOfLines={1} ellipsizeMode="middle" style={styles.title}>
            {item?.filename}
          </Accessibility.Text>
        )}
        renderAction={() =>
          item && (
            <>
              {item.type === MessageMediaTypes.DOC && (
                <DocumentViewButton
                  key={currentPage}
                  media={item}
                  isOwnFile={isOwnMessage && (!isReady || hasFailed)}
                />
              )}
              {!hasFailed && (
                <MediaDownloadButton key={`save-${currentPage}`} mediaItem={item} isReady={isReady} />
              )}
            </>
          )
        }
      />
      <View style={styles.pages} onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}>
        {width > 0 && height > 0 && (
          <SnapRow
            ref={pages}
            items={shownItems}
            keyOf={(_, index) => String(index)}
            width={width}
            itemWidth={width}
            initialIndex={currentPage}
            onVisibleItemsChange={([index]) => setPage(index)}
            renderItem={(shown, index) =>
              made.has(index) && (
                <PreviewPage
                  item={shown}
                  failure={failureOf(shown)}
                  fileSize={fileSizeAccessibilityConfig?.fileSize ?? 0}
                  size={{width, height}}
                  isCurrent={index === currentPage}
                  autoplay={autoplay}
                  currentMessage={currentMessage}
                />
              )
            }
          />
        )}
      </View>
      {mediaItems.length > 0 && (
        <MediaPreviewFooter
          mediaItems={shownItems}
          currentPage={currentPage}
          mediaErrorMap={mediaErrorMap}
          onChangeIndex={goTo}
          width={width}
        />
      )}
    </View>
  );
}
