import {type ReactNode, useEffect, useRef} from 'react';
import {Pressable, View, type ViewStyle} from 'react-native';
import type {ChatMessage} from '../../core/records';
import {isPresent} from '../../core/utils/objects';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {testConstants} from '../../ui-foundation/a11y/testIds';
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
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getFailedItemErrorLabel} from '../failureTexts';
import {getDocumentIconName} from '../files/documentIcons';
import type {MediaItem} from '../mediaPayload';
import {ViewModes} from '../mediaTypes';
import {PhotoMedia} from '../views/PhotoMedia';
import {VideoMedia, type VideoMediaHandle} from '../views/VideoMedia';
import {PLAYER_TYPE} from '../views/videoKinds';
import {AudioPage} from './AudioPage';

export interface PreviewPageProps {
  item: MediaItem;
  /** What went wrong with its upload. */
  failure: unknown;
  fileSize: number;
  size: {width: number; height: number};
  isCurrent: boolean;
  autoplay: boolean;
  currentMessage?: ChatMessage;
}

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
const variables = StyleSheet.generateVariables(({colors}) => ({white: colors.white, errorColor: colors.red}));

const {retrySendMessage} = defineMessages({retrySendMessage: 'Retry'});

function FailurePage({failure, fileSize, currentMessage}: PreviewPageProps) {
  const {formatMessage} = useIntl();
  const navigation = useNavigation();
  const dispatch = useStoreDispatch();
  const sendAgain = (message: ChatMessage) => {
    dispatch(conversationActions.reSendMessage(message.conversationId ?? '', message));
    navigation?.goBack();
  };
  return (
    <>
      <Icon name={ICON_NAMES.UPLOAD_ERROR} size={60} color={variables.errorColor} />
      <Accessibility.Text style={styles.failure}>
        {formatMessage(getFailedItemErrorLabel(failure), {fileSize})}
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
  useEffect(() => {
    if (!isCurrent) video.current?.stopInlinePlay();
    else if (autoplay) video.current?.startInlinePlay();
  }, [isCurrent, autoplay]);
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={() => video.current?.showControls()}>
      <VideoMedia
        ref={video}
        mediaItem={item}
        onTap
        playerType={PLAYER_TYPE.INLINE}
        playIconSize={40}
        previewResizeMode="contain"
        mediaStyle={size}
        containerStyle={[size, styles.black]}
        videoStyle={size}
      />
    </Pressable>
  );
}

function PageContent(props: PreviewPageProps): ReactNode {
  const {item, failure, size} = props;
  if (isPresent(failure)) return <FailurePage {...props} />;
  switch (item.type) {
    case 'AUDIO':
      return <AudioPage {...props} />;
    case 'VIDEO':
      return <VideoPage {...props} />;
    case 'DOCUMENT':
      return <Icon name={getDocumentIconName(item)} size={100} color={variables.white} />;
    default:
      return (
        <PhotoMedia
          mediaItem={item}
          viewMode={ViewModes.FULLSCREEN}
          resizeMode="contain"
          mediaStyle={size}
          renderLoader={() => <Loader color={variables.white} backgroundStyle={StyleSheet.absoluteFill} />}
        />
      );
  }
}

/** One file, as large as the screen lets it be. What plays in it stops when the user turns the page. */
export function PreviewPage(props: PreviewPageProps) {
  const isSceneFocused = useIsSceneFocused();
  return (
    <SceneFocusContext value={isSceneFocused && props.isCurrent}>
      <View style={[styles.page, props.size as ViewStyle]}>
        <PageContent {...props} />
      </View>
    </SceneFocusContext>
  );
}
