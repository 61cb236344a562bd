/*
 * Shows files as full-screen pages and leaves header, footer and the files themselves to the
 * render functions it is given. The current page belongs to the parent: the arrow keys and the
 * carousel both report to `onChangeIndex`, and the new page comes back as `mediaIndex`.
 */
import {type ReactNode, useState} from 'react';
import {View} from 'react-native';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {MediaItem} from '../mediaPayload';
import {LayoutTypes} from '../mediaTypes';
import {AttachmentView} from './AttachmentView';
import type {MediaLayoutProps} from './mediaLayout';
import {usePageKeys} from './pageKeys';

interface MediaGalleryProps {
  attachmentItem: {mediaItems: readonly MediaItem[]};
  /** The page that is shown. */
  mediaIndex: number;
  onChangeIndex: (index: number) => void;
  renderMedia: MediaLayoutProps['renderMedia'];
  renderHeader: (options: {onDismiss: () => void}) => ReactNode;
  renderFooter: () => ReactNode;
  onDismiss: () => void;
}

const styles = StyleSheet.create({pages: {flex: 1}});

/** Files full screen, side by side, between a header and a footer. The arrow keys turn the pages too. */
export function MediaGallery({
  attachmentItem: {mediaItems},
  mediaIndex,
  onChangeIndex,
  renderMedia,
  renderHeader,
  renderFooter,
  onDismiss,
}: MediaGalleryProps) {
  const {width = 0} = useMessengerLayout();
  // Known only after the first layout. Until width and height are both above 0 the pages are held
  // back, while their empty container is already there to be measured.
  const [height, setHeight] = useState(0);
  usePageKeys(step => {
    // Beyond either end there is no item, so the key does nothing: with three files and index 2, a
    // step of 1 looks up `mediaItems[3]` and finds undefined.
    if (mediaItems[mediaIndex + step]) onChangeIndex(mediaIndex + step);
  });
  return (
    <>
      {renderHeader({onDismiss})}
      <View style={styles.pages} onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}>
        {width > 0 && height > 0 && (
          <AttachmentView
            layoutType={LayoutTypes.SNAP_CAROUSEL}
            mediaItems={mediaItems}
            mediaIndex={mediaIndex}
            onChangeIndex={onChangeIndex}
            width={width}
            height={height}
            renderMedia={renderMedia}
          />
        )}
      </View>
      {mediaItems.length > 0 && renderFooter()}
    </>
  );
}
