/*
 * Shows the card of an audio message: its name, the player controls and a download button, and
 * announces a playback error. The card and `AudioPlayerControls` both call `useAudioMessagePlayer`
 * with the same URL and message id, so that they show the same recording. Saving runs through
 * `useDownloadAudio`, whose start and finish are written to the player state, where the controls
 * read them too. The labels for the screen reader are made in one place from these values.
 */
import {useEffect, useEffectEvent} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {screenReader} from '../../platform/accessibility/screenReader';
import {videoPlayerProvider} from '../../platform/providers/videoPlayer';
import {isOutgoingMessage} from '../../state/messages/predicates';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useDownloadAudio} from '../files/useSaveMedia';
import {type AudioMessageProps, AudioPlayerControls} from './AudioPlayerControls';
import {useAudioAccessibilityConfig} from './useAudioAccessibilityConfig';
import {useAudioMessagePlayer} from './useAudioMessagePlayer';

const ICON_SIZE = 18;
/**
 * Added on each side, so the 18 wide download button asks for a touch width of 34.
 */
const TOUCH_AREA = 8;

/**
 * The file name may shrink and is cut to one line, which leaves room for the error icon beside it.
 * The download box has the size of its icon, so nothing moves when the loader takes its place.
 */
const styles = StyleSheet.generate(({colors, textTypes}) => ({
  card: {padding: 12, gap: 16, backgroundColor: colors.backgroundPrimary},
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  badge: {
    width: 24,
    height: 24,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.backgroundSecondary,
  },
  fileName: {...textTypes.body_S_light, color: colors.textPrimary, flexShrink: 1},
  controls: {flex: 1},
  download: {width: ICON_SIZE, height: ICON_SIZE, alignItems: 'center', justifyContent: 'center'},
}));
/**
 * Colours that are handed to icons as props and therefore cannot be part of a style.
 */
const variables = StyleSheet.generateVariables(({colors}) => ({
  color: colors.anchor,
  pressedColor: colors.iconPrimary,
  inactiveColor: colors.iconInactive,
  errorColor: colors.textError,
}));

/** Tells the screen reader when a recording turns out not to play. */
export function useAudioErrorAnnouncement(isError: boolean): void {
  const {formatMessage} = useIntl();
  // An effect event reads the current `formatMessage` without being a dependency. Were it one, a
  // change of language could announce the same error again.
  const announce = useEffectEvent(() => screenReader.announce(formatMessage(A11Y_MESSAGES.a11y_errorAudio)));
  // Runs on mount and when `isError` changes, so a recording that has already failed is announced
  // as the card appears. If the error clears and comes back, it is announced again.
  useEffect(() => {
    if (isError) announce();
  }, [isError]);
}

/** A recording with its name, its player and a way to keep it. It stands below a `TextToSpeechProvider`. */
export function AudioMedia({
  media,
  currentMessage = {},
  mediaStyle,
}: AudioMessageProps & {mediaStyle?: StyleProp<ViewStyle>}) {
  const {source: audioUrl = '', filename: fileName} = media;
  const isOutgoing = isOutgoingMessage(currentMessage);
  // Keep these two arguments the same as in `AudioPlayerControls`; otherwise the card could show
  // the error or duration of something else than what the controls play.
  const {isError, isMuted, duration, isSavingAudio, setIsSavingAudio} = useAudioMessagePlayer({
    audioUrl,
    messageId: currentMessage.id ?? '',
  });
  // `isSaving` belongs to this download and shows the loader. `isSavingAudio` is the mark in the
  // player state, which is set at the start and taken back at the finish.
  const {isSaving, downloadAudio} = useDownloadAudio({
    onDownloadStart: () => setIsSavingAudio(true),
    onDownloadFinish: () => setIsSavingAudio(false),
  });
  const accessibility = useAudioAccessibilityConfig({
    isError,
    isMuted,
    isSaving,
    fileName,
    duration,
    isOutgoing,
  });
  useAudioErrorAnnouncement(isError);
  // A playback error does not count here: a recording that fails to play can still be downloaded.
  // A running download blocks a second one.
  const cannotSave = isOutgoing || isSavingAudio;

  // Where no player component is available the controls are left out, but their stretching
  // container stays and keeps the download button at the end of the row. The icon takes the
  // pressed colour first, then the inactive one, then the normal one.
  return (
    <Accessibility.View id={testConstants.renderAudio} style={[mediaStyle, styles.card]}>
      <View style={styles.row}>
        <Accessibility.View
          accessibilityConfig={accessibility.audioIconAccessibilityConfig}
          style={styles.badge}
        >
          <Icon name="solidaudio" size={12} color={variables.color} />
        </Accessibility.View>
        <Accessibility.Text
          id={fileName}
          accessibilityConfig={accessibility.filenameAccessibilityConfig}
          numberOfLines={1}
          style={styles.fileName}
        >
          {fileName}
        </Accessibility.Text>
        {isError && <Icon name="toast_error" size={ICON_SIZE} color={variables.errorColor} />}
      </View>
      <View style={styles.row}>
        <View style={styles.controls}>
          {videoPlayerProvider.isComponentAvailable() && (
            <AudioPlayerControls media={media} currentMessage={currentMessage} />
          )}
        </View>
        <Accessibility.Pressable
          id={testConstants.downloadAudio}
          accessibilityConfig={accessibility.downloadButtonAccessibilityConfig}
          disabled={cannotSave}
          hitSlop={TOUCH_AREA}
          onPress={() => void downloadAudio(audioUrl, fileName)}
          style={styles.download}
        >
          {({pressed}) =>
            isSaving ? (
              <Loader size={ICON_SIZE} />
            ) : (
              <Icon
                name={ICON_NAMES.DOWNLOAD}
                size={ICON_SIZE}
                color={
                  pressed ? variables.pressedColor : cannotSave ? variables.inactiveColor : variables.color
                }
              />
            )
          }
        </Accessibility.Pressable>
      </View>
    </Accessibility.View>
  );
}
