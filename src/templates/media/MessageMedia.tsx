/*
 * Draws one media item of a message and opens the preview from it. The same openPreview serves the
 * inner view through onMediaPress and the outer pressable through open, so both lead to the same
 * page. The type of the item decides whether there is an outer pressable and how it is announced.
 * A failed upload leaves this path early: renderError draws instead and is given the opener, so
 * the preview can still be reached.
 */
import {type ReactNode, useRef} from 'react';
import type {StyleProp, View, ViewStyle} from 'react-native';
import type {Attachment, ChatMessage} from '../../core/records';
import {MediaGalleryComponents} from '../../media/gallery/MediaGalleryComponents';
import {getMediaPayload, type MediaItem} from '../../media/mediaPayload';
import {MessageMediaTypes} from '../../media/mediaTypes';
import {useOpenMediaPreview} from '../../media/preview/openPreview';
import type {OpenMedia} from '../../media/views/PhotoMedia';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {MessageDescriptor} from '../../ui-foundation/intl/types';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import type {AccessiblePressableProps} from '../../ui-foundation/kit/accessible/Pressable';
import type {MessagePosition} from '../types';

export interface MessageMediaProps {
  media: MediaItem;
  /** All files of the message: the preview shows them side by side. */
  mediaAttachments?: readonly Attachment[];
  /**
   * The place of this file in mediaAttachments, which is the page the preview starts on. The
   * default of 0 fits a file that stands alone.
   */
  mediaIndex?: number;
  currentMessage?: ChatMessage;
  position?: MessagePosition;
  mediaStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  mediaErrorMap?: Readonly<Record<string, unknown>>;
  /** The upload has failed; `renderError` draws what takes the place of the file. */
  isMediaError?: boolean;
  renderError?: (openPreview: () => void) => ReactNode;
  isPreviewDisabled?: boolean;
  /** The message could not be sent. */
  hasFailed?: boolean;
}

const {MediaView} = MediaGalleryComponents;

/** Shows a file of a message. A press opens the preview at its page. */
export function MessageMedia({
  media,
  mediaAttachments,
  mediaIndex = 0,
  currentMessage,
  position,
  mediaStyle,
  containerStyle,
  mediaErrorMap,
  isMediaError = false,
  renderError,
  isPreviewDisabled = false,
  hasFailed,
}: MessageMediaProps) {
  const {formatMessage} = useIntl();
  const openMediaPreview = useOpenMediaPreview();
  // Filled only where withButton is used. For an image it stays empty, and the preview gets no
  // view from it unless extra brings another.
  const button = useRef<View>(null);

  // The pressed item is ignored, since the index picks the page. With three attachments and
  // mediaIndex 2, the preview gets three items and starts at the third; without attachments it
  // gets this item alone. What the view passes as extra is spread last and can replace any of
  // these values.
  const openPreview: OpenMedia = (_, extra) =>
    openMediaPreview(mediaAttachments?.length ? getMediaPayload(mediaAttachments) : [media], {
      mediaIndex,
      currentMessage,
      isOwnMessage: position === 'right',
      isUnsent: hasFailed,
      mediaErrorMap,
      mediaAccessibilityRef: button,
      ...extra,
    });
  // Takes no argument, so the event of a press is dropped and cannot be taken for an item.
  const open = () => openPreview(media);

  // Comes after the hooks, so their order holds when an upload fails later. Without renderError
  // nothing is drawn.
  if (isMediaError) return renderError?.(open);
  const view = (
    <MediaView
      mediaItem={media}
      mediaStyle={mediaStyle}
      containerStyle={containerStyle}
      isPreviewDisabled={isPreviewDisabled}
      onMediaPress={openPreview}
    />
  );
  // The given props are spread last, so each kind of file can override the defaults, including
  // disabled and onPress.
  const withButton = (buttonProps: AccessiblePressableProps) => (
    <Accessibility.Pressable ref={button} disabled={isPreviewDisabled} onPress={open} {...buttonProps}>
      {view}
    </Accessibility.Pressable>
  );
  const withLabel = (id: string, label: MessageDescriptor) =>
    withButton({id, accessibilityConfig: {accessibilityLabel: formatMessage(label)}});

  const draw = (): ReactNode => {
    switch (media.type) {
      case MessageMediaTypes.IMAGE:
        // Returned without an outer pressable: the press is left to onMediaPress.
        return view;
      case MessageMediaTypes.VIDEO:
        // Its play button is what the keyboard and screen readers meet.
        return withButton({
          accessibilityConfig: {accessible: false, accessibilityRole: undefined},
          tabIndex: -1,
        });
      case MessageMediaTypes.AUDIO:
        return withLabel(testConstants.renderAudio, A11Y_MESSAGES.a11y_conversationMessageAudio);
      case MessageMediaTypes.DOC:
        return withLabel(testConstants.renderDocument, A11Y_MESSAGES.a11y_conversationMessageDocument);
      // An unknown type draws nothing, but the surrounding view with its test id remains.
      default:
        return null;
    }
  };

  return <Accessibility.View id={testConstants.renderMedia}>{draw()}</Accessibility.View>;
}
