/*
 * Chooses and frames what one gallery page shows: an upload failure, an audio player, a video
 * player or a plain media view. The page narrows the scene focus for its content to the current
 * page, so that content relying on this focus sees a page out of view as unfocused. Videos are
 * also started and stopped through a handle when the page changes. A failure takes precedence over
 * the item's type.
 */
import {type ReactNode, useRef} from 'react';
import {Pressable, View, type ViewStyle} from 'react-native';
import type {ChatMessage} from '../../core/records';
import {isPresent} from '../../core/utils/objects';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useUpdateEffect} from '../../ui-foundation/contexts/hooks';
import {
  SceneFocusContext,
  useIsSceneFocused,
  useNavigation,
} from '../../ui-foundation/contexts/NavigationContext';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {BUTTON_SIZES, BUTTON_VARIANTS} from '../../ui-foundation/kit/buttons/buttonTypes';
import {StyledButton} from '../../ui-foundation/kit/buttons/StyledButton';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getFailedItemErrorLabel} from '../failureTexts';
import {MediaGalleryComponents} from '../gallery/MediaGalleryComponents';
import type {MediaSize} from '../gallery/mediaLayout';
import type {MediaItem} from '../mediaPayload';
import {VideoMedia, type VideoMediaHandle} from '../views/VideoMedia';
import {PLAYER_TYPE} from '../views/videoKinds';
import {AudioPage} from './AudioPage';

export interface PreviewPageProps {
  item: MediaItem;
  /** What went wrong with its upload. */
  failure: unknown;
  /**
   * The upload limit in megabytes that goes into the failure text, not the size of this item.
   * MediaPreview passes 0 when it has no limit to give.
   */
  fileSize: number;
  size: MediaSize;
  /**
   * True for the page whose index equals the preview's current page; it governs both the scene
   * focus and video playback.
   */
  isCurrent: boolean;
  autoplay: boolean;
  /**
   * Without a message, the failure page shows its text but no retry button.
   */
  currentMessage?: ChatMessage;
}

const {MediaView, ViewModes} = MediaGalleryComponents;

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  page: {alignItems: 'center', justifyContent: 'center', backgroundColor: colors.mediaBackground},
  black: {backgroundColor: 'black'},
  failure: {
    ...textTypes.body_L_light,
    // The error colour cannot be read on this background.
    color: colors.textWhite,
    textAlign: 'center',
    paddingHorizontal: 24,
    marginVertical: 12,
  },
}));
const variables = StyleSheet.generateVariables(({colors}) => ({errorColor: colors.red}));

const {retrySendMessage} = defineMessages({retrySendMessage: 'Retry'});

/**
 * Replaces the content of a failed item. The label is picked from the failure and the limit, and
 * the same limit fills its placeholder.
 */
function FailurePage({failure, fileSize, currentMessage}: PreviewPageProps) {
  const {formatMessage} = useIntl();
  const navigation = useNavigation();
  const dispatch = useStoreDispatch();
  // Sends the whole message again, not just the failed file, and then closes the preview. Outside
  // a navigation context the message is still dispatched, but nothing closes.
  const sendAgain = (message: ChatMessage) => {
    dispatch(conversationActions.reSendMessage(message.conversationId ?? '', message));
    navigation?.goBack();
  };
  return (
    <>
      <Icon name={ICON_NAMES.UPLOAD_ERROR} size={60} color={variables.errorColor} />
      <Accessibility.Text style={styles.failure}>
        {formatMessage(getFailedItemErrorLabel(failure, fileSize), {fileSize})}
      </Accessibility.Text>
      {currentMessage && (
        <StyledButton
          size={BUTTON_SIZES.MEDIUM}
          variant={BUTTON_VARIANTS.PRIMARY}
          label={formatMessage(retrySendMessage)}
          onPress={() => sendAgain(currentMessage)}
          buttonProps={{id: testConstants.retryFailedMessage}}
        />
      )}
    </>
  );
}

/** Plays while its page is the one that is shown. A tap shows the controls, or hides them. */
function VideoPage({item, size, isCurrent, autoplay}: PreviewPageProps) {
  const video = useRef<VideoMediaHandle>(null);
  // Handles later changes, while playInlineVideo below carries the state at mount. Leaving the
  // page is tested first, so a video that the user started by hand stops even when autoplay is
  // off. Coming back starts it only with autoplay on.
  useUpdateEffect(() => {
    if (!isCurrent) video.current?.stopInlinePlay();
    else if (autoplay) video.current?.startInlinePlay();
  }, [isCurrent, autoplay]);
  // The wrapper only catches taps. It is kept out of the accessibility tree and the tab order so
  // that it doesn't become an extra unlabelled stop around the video.
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={() => video.current?.showControls()}>
      <VideoMedia
        ref={video}
        mediaItem={item}
        onTap
        playerType={PLAYER_TYPE.INLINE}
        playInlineVideo={isCurrent && autoplay}
        playIconSize={40}
        previewImageProps={{resizeMode: 'contain'}}
        mediaStyle={size}
        containerStyle={[size, styles.black]}
        videoStyle={size}
      />
    </Pressable>
  );
}

function PageContent(props: PreviewPageProps): ReactNode {
  const {item, failure, size} = props;
  // Tested before the type, so a failed video or recording doesn't mount its player. If a refresh
  // removes the failure, the next render switches to the normal content.
  if (isPresent(failure)) return <FailurePage {...props} />;
  switch (item.type) {
    case 'AUDIO':
      return <AudioPage {...props} />;
    case 'VIDEO':
      return <VideoPage {...props} />;
    default:
      return <MediaView mediaItem={item} viewMode={ViewModes.FULLSCREEN} mediaStyle={size} />;
  }
}

/** One file, as large as the screen lets it be. What plays in it stops when the user turns the page. */
export function PreviewPage(props: PreviewPageProps) {
  // Has to be read here, above the provider, to get the focus of the surrounding scene. Combined
  // with isCurrent, a focused scene on page 1 gives true to page 1 and false to pages 0 and 2.
  // When the scene loses focus, all pages get false.
  const isSceneFocused = useIsSceneFocused();
  return (
    <SceneFocusContext value={isSceneFocused && props.isCurrent}>
      <View style={[styles.page, props.size as ViewStyle]}>
        <PageContent {...props} />
      </View>
    </SceneFocusContext>
  );
}
