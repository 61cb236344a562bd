/*
 * Puts the media of one message on a full-screen gallery and keeps the header, the pages and the
 * footer on the same page number. The page lives in local state, which both the gallery and the
 * footer's thumbnails set. Params may be replaced while the preview is open, so the page is
 * clamped again on each render and the pages draw from items whose addresses are frozen. The
 * header's actions work with the latest items instead.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {View} from 'react-native';
import {isPresent} from '../../core/utils/objects';
import {messengerStatusBarStyles} from '../../shell/screens/messengerStatusBarStyles';
import {useStatusBarEntry} from '../../shell/screens/useStatusBarEntry';
import {ownValue} from '../../state/ownValue';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {useSetAccessibilityFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {MediaGalleryComponents} from '../gallery/MediaGalleryComponents';
import type {MediaItem} from '../mediaPayload';
import {MessageMediaTypes} from '../mediaTypes';
import {MediaPreviewFooter} from './MediaPreviewFooter';
import {MediaPreviewHeader} from './MediaPreviewHeader';
import type {MediaPreviewParams} from './openPreview';
import {PreviewPage} from './PreviewPage';
import {DocumentViewButton, MediaDownloadButton} from './previewActions';

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  scene: {flex: 1, backgroundColor: 'black'},
  title: {...textTypes.body_S_light, color: colors.white, textAlign: 'center'},
}));

const {MediaGallery} = MediaGalleryComponents;

/**
 * Shared constants serve as defaults, so a render without items or errors doesn't create new
 * objects for them.
 */
const NOTHING: readonly MediaItem[] = [];
const NO_ERRORS = {};

/** The pages keep the addresses that they began with: an upload that ends must not start a video anew. */
function useSteadyItems(items: readonly MediaItem[]): readonly MediaItem[] {
  // The setter is dropped on purpose: the state holds the items of the first render for as long as
  // the preview is mounted.
  const [first] = useState(items);
  return items.map((item, index) => {
    // Matching goes by position, not by id, so the order of the items must not change while the
    // preview is open. If it opened with two items and a third arrives, index 2 has no first
    // version and uses its own addresses. All other fields, such as the id, come from the latest
    // item.
    const {source, previewImage} = first[index] ?? item;
    return {...item, source, previewImage};
  });
}

/** To what has opened the preview, whichever way it closes. */
function useFocusGoesBack(opener: MediaPreviewParams['mediaAccessibilityRef']): void {
  const setAccessibilityFocus = useSetAccessibilityFocus();
  // The effect event reads the opener of the latest render, while the empty dependency list below
  // keeps the cleanup to the unmount. With the opener as a dependency, a refresh that replaced it
  // would move the focus while the preview is still open.
  const giveBack = useEffectEvent(() => setAccessibilityFocus(opener));
  useEffect(() => () => giveBack(), []);
}

/** The files of a message full screen, side by side. */
export function MediaPreview({
  attachmentItem,
  mediaIndex = 0,
  isReady = false,
  isOwnMessage = false,
  isUnsent = false,
  currentMessage,
  mediaErrorMap = NO_ERRORS,
  fileSizeAccessibilityConfig,
  mediaAccessibilityRef,
  autoplay = true,
  isFocused,
}: MediaPreviewParams & {isFocused?: boolean}) {
  const navigation = useNavigation();
  const mediaItems = attachmentItem?.mediaItems ?? NOTHING;
  const lastPage = Math.max(mediaItems.length - 1, 0);
  // With three items, an index of 7 starts on page 2 and an index of -1 on page 0. An empty list
  // gives page 0, where no item exists.
  const [page, setPage] = useState(Math.min(Math.max(mediaIndex, 0), lastPage));
  // A refresh can shorten the list after the page was chosen: page 4 with three items left is
  // shown as 2.
  const currentPage = Math.min(page, lastPage);
  useFocusGoesBack(mediaAccessibilityRef);
  const shownItems = useSteadyItems(mediaItems);
  useStatusBarEntry(messengerStatusBarStyles.lightStatusBarStyle, isFocused);

  const failureOf = ({id}: MediaItem): unknown => ownValue(mediaErrorMap, id);
  const item = mediaItems[currentPage];
  // A failed item gets no download button, even when the message is ready. A failed document in
  // the user's own message is still opened as an own file.
  const hasFailed = item && isPresent(failureOf(item));

  return (
    <View style={styles.scene}>
      <MediaGallery
        attachmentItem={{mediaItems: shownItems}}
        mediaIndex={currentPage}
        onChangeIndex={setPage}
        onDismiss={() => navigation?.goBack()}
        renderHeader={({onDismiss}) => (
          <MediaPreviewHeader
            onDismiss={onDismiss}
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
                  {!hasFailed && (isReady || !isUnsent) && (
                    <MediaDownloadButton key={`save-${currentPage}`} mediaItem={item} isReady={isReady} />
                  )}
                </>
              )
            }
          />
        )}
        renderMedia={(shown, index, size) => (
          <PreviewPage
            item={shown}
            failure={failureOf(shown)}
            fileSize={fileSizeAccessibilityConfig?.fileSize ?? 0}
            size={size}
            isCurrent={index === currentPage}
            autoplay={autoplay}
            currentMessage={currentMessage}
          />
        )}
        renderFooter={() => (
          <MediaPreviewFooter
            mediaItems={shownItems}
            currentPage={currentPage}
            mediaErrorMap={mediaErrorMap}
            onChangeIndex={setPage}
          />
        )}
      />
    </View>
  );
}
