import {memo, type ReactNode, useMemo, useRef} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {Attachment, ChatMessage} from '../../core/records';
import {getDocumentIconName} from '../../media/files/documentIcons';
import {getMediaPayload} from '../../media/mediaPayload';
import {MessageMediaTypes} from '../../media/mediaTypes';
import {useOpenMediaPreview} from '../../media/preview/openPreview';
import {type OpenMedia, PhotoMedia} from '../../media/views/PhotoMedia';
import {VideoMedia} from '../../media/views/VideoMedia';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Icon} from '../../ui-foundation/icons/Icon';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {MessagePosition} from '../types';

interface MessageMediaProps {
  attachment: Attachment;
  /** All files of the message: the preview shows them side by side. */
  mediaAttachments?: readonly Attachment[];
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
}

const ICON_SIZE = 30;

const styles = StyleSheet.create({
  tile: {alignItems: 'center', justifyContent: 'center'},
  icon: {height: ICON_SIZE},
});
const variables = StyleSheet.generateVariables(({colors}) => ({iconColor: colors.textPrimary}));

/** Recordings and documents show what they are; they play and open in the preview. */
const ICON_TILES = {
  AUDIO: {
    id: testConstants.renderAudio,
    label: A11Y_MESSAGES.a11y_conversationMessageAudio,
    getIcon: () => 'solidvolume' as const,
  },
  DOCUMENT: {
    id: testConstants.renderDocument,
    label: A11Y_MESSAGES.a11y_conversationMessageDocument,
    getIcon: getDocumentIconName,
  },
};

/** One file of a message. A press opens the preview at its page. */
export const MessageMedia = memo(function MessageMedia({
  attachment,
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
}: MessageMediaProps) {
  const {formatMessage} = useIntl();
  const openMediaPreview = useOpenMediaPreview();
  const button = useRef<View>(null);
  const item = useMemo(() => getMediaPayload([attachment])[0], [attachment]);

  const openPreview: OpenMedia = (_, extra) =>
    openMediaPreview(mediaAttachments?.length ? getMediaPayload(mediaAttachments) : [item], {
      mediaIndex,
      currentMessage,
      isOwnMessage: position === 'right',
      mediaErrorMap,
      mediaAccessibilityRef: button,
      ...extra,
    });
  const open = () => openPreview(item);

  if (isMediaError) return renderError?.(open);
  const media = {mediaItem: item, mediaStyle, containerStyle, isPreviewDisabled};

  const draw = (): ReactNode => {
    switch (item.type) {
      case MessageMediaTypes.IMAGE:
        return (
          <PhotoMedia
            {...media}
            onImagePress={openPreview}
            renderLoader={() => <Loader backgroundStyle={StyleSheet.absoluteFill} />}
          />
        );
      case MessageMediaTypes.VIDEO:
        return (
          <Accessibility.Pressable
            ref={button}
            // Its play button is what the keyboard and screen readers meet.
            accessibilityConfig={{accessible: false, accessibilityRole: undefined}}
            tabIndex={-1}
            disabled={isPreviewDisabled}
            onPress={open}
          >
            <VideoMedia {...media} onTap onVideoClick={open} />
          </Accessibility.Pressable>
        );
      case MessageMediaTypes.AUDIO:
      case MessageMediaTypes.DOC: {
        const {id, label, getIcon} = ICON_TILES[item.type];
        return (
          <Accessibility.Pressable
            ref={button}
            id={id}
            accessibilityConfig={{accessibilityLabel: formatMessage(label)}}
            disabled={isPreviewDisabled}
            onPress={open}
          >
            <View style={[mediaStyle, styles.tile]}>
              <Icon
                name={getIcon(item)}
                size={ICON_SIZE}
                color={variables.iconColor}
                lineHeightRatio={1}
                style={styles.icon}
              />
            </View>
          </Accessibility.Pressable>
        );
      }
      default:
        return null;
    }
  };

  return <Accessibility.View id={testConstants.renderMedia}>{draw()}</Accessibility.View>;
});
