/*
 * Draws the files of a message as tiles in one bubble, with the text below, and keeps the preview
 * up to date when uploads end. AttachmentView calls renderMedia with a file, its index and its
 * size. There getTileFailure decides whether the tile has failed, and AttachmentRenderer receives
 * the file along with a MediaError to draw in its place. Apart from drawing, an effect passes the
 * current files and errors to the preview once there is a result to report.
 */
import {useEffect, useEffectEvent} from 'react';
import {View, type ViewStyle} from 'react-native';
import type {MessagePayload} from '../../core/records';
import {getFailedItemErrorLabel} from '../../media/failureTexts';
import {MediaGalleryComponents} from '../../media/gallery/MediaGalleryComponents';
import {GAP} from '../../media/gallery/mediaComponentLayout';
import type {MediaLayoutProps} from '../../media/gallery/mediaLayout';
import {getMediaPayload} from '../../media/mediaPayload';
import {refreshMediaPreview} from '../../media/preview/openPreview';
import {useUploadLimit} from '../../media/uploadLimit';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {useMediaAttachmentWidth} from '../../shell/attachments/messageWidths';
import {isTyped} from '../../state/messages/messageText';
import {isOutgoingMessage} from '../../state/messages/predicates';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {MessageBubbleWrapper} from '../../ui-foundation/kit/MessageBubbleWrapper';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {AttachmentRenderer} from '../dispatch/AttachmentRenderer';
import type {ChatTemplateProps} from '../frame/ChatTemplate';
import {MediaError} from '../frame/MediaError';
import {ChatMessageText} from '../text/ChatMessageText';
import {isTextTold} from '../text/isTextTold';
import {getTileFailure} from './mediaErrors';

const {AttachmentView, LayoutTypes} = MediaGalleryComponents;

const styles = StyleSheet.generate(({styles: {chatMessage, message}}) => {
  const {borderRadius} = message.multiAttachment;
  // The same GAP is used around the content and between the collage and the text.
  const bubble: ViewStyle = {padding: GAP, gap: GAP, borderRadius, overflow: 'hidden'};
  return {
    left: {...bubble, backgroundColor: chatMessage.secondary.backgroundColor},
    right: {...bubble, backgroundColor: chatMessage.primary.backgroundColor},
    text: {paddingHorizontal: GAP, paddingBottom: GAP},
  };
});

interface MultiMediaAttachmentProps {
  message: ChatTemplateProps;
  payload: MessagePayload;
}

/** The files of a message as a collage, with its text below them. Each tile opens its own file. */
export function MultiMediaAttachment({message, payload}: MultiMediaAttachmentProps) {
  const {currentMessage, position} = message;
  // A missing list counts as empty, so the width and the collage can be worked out without a
  // check.
  const {mediaAttachments = [], mediaErrorMap, text, textEntities, markdownText} = payload;
  const navigation = useNavigation();
  const {formatMessage} = useIntl();
  // The hook gives a function, which is asked for the limit of this message. The result helps to
  // choose the error label and is also filled into it.
  const fileSize = useUploadLimit()(currentMessage);
  const width = useMediaAttachmentWidth({mediaCount: mediaAttachments.length});

  const isReady = !isOutgoingMessage(currentMessage);
  // Only a yes or no, and a missing map counts as no. It is a dependency of the effect below, so a
  // further failure in a map that already has one does not run the effect again.
  const hasErrors = Object.keys(mediaErrorMap ?? {}).length > 0;
  // An effect event sees the values of the latest render without being a dependency, so new
  // attachment lists or error maps alone do not cause a refresh.
  const keepPreviewCurrent = useEffectEvent(() => {
    // While files are still on their way and none has failed, there is nothing to report. A
    // message that starts as outgoing stops here on mount and gets through when isReady or
    // hasErrors turns true; one that is already sent gets through on mount.
    if (!isReady && !hasErrors) return;
    const attachmentItem = {mediaItems: getMediaPayload(mediaAttachments)};
    refreshMediaPreview(navigation, currentMessage, {isReady, attachmentItem, mediaErrorMap});
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only an upload that has ended changes anything
  useEffect(() => keepPreviewCurrent(), [isReady, hasErrors]);

  const renderMedia: MediaLayoutProps['renderMedia'] = (attachment, index, size) => {
    // A tile can answer for files that have no tile of their own: of five files, the tile at index
    // 3 also reports a failure of the fifth.
    const failure = getTileFailure(index, mediaAttachments, mediaErrorMap);
    return (
      <AttachmentRenderer
        {...message}
        attachment={attachment}
        mediaStyle={size}
        mediaIndex={index}
        mediaAttachments={mediaAttachments}
        mediaErrorMap={mediaErrorMap}
        isMediaError={failure !== undefined}
        renderError={onPress => (
          <MediaError
            style={size}
            label={formatMessage(getFailedItemErrorLabel(failure, fileSize), {fileSize})}
            onPress={onPress}
          />
        )}
      />
    );
  };

  // The bubble has the full width, but its padding takes GAP on the left and right, so the collage
  // is given 2 * GAP less. Without that the tiles would be wider than the room inside, and the
  // bubble clips what sticks out.
  return (
    <MessageBubbleWrapper position={position}>
      <Accessibility.View id={testConstants.multiAttachment} style={[styles[position], {width}]}>
        <AttachmentView
          layoutType={LayoutTypes.COLLAGE}
          mediaItems={mediaAttachments}
          width={width - 2 * GAP}
          renderMedia={renderMedia}
        />
        {text ? (
          <View style={styles.text} {...hiddenFromScreenReader(isTextTold(payload, message.hasFailed))}>
            <ChatMessageText
              position={position}
              currentMessage={{...currentMessage, text}}
              textEntities={textEntities}
              isMarkdownText={Boolean(markdownText)}
              isTyped={isTyped(currentMessage)}
            />
          </View>
        ) : null}
      </Accessibility.View>
    </MessageBubbleWrapper>
  );
}
