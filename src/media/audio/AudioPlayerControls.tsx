/*
 * Draws the row of controls for a recording: play or pause, a slider, the duration and mute. The
 * state and the actions come from `useAudioMessagePlayer`, so this row keeps none of its own; a
 * press calls the hook and the new state is drawn. Times from the hook are in seconds and are
 * multiplied by 1000 for `getFormattedDurationTime`. For an outgoing message the buttons and the
 * slider are shown but disabled.
 */
import {View} from 'react-native';
import type {ChatMessage} from '../../core/records';
import {isOutgoingMessage} from '../../state/messages/predicates';
import type {AccessibilitySettings} from '../../ui-foundation/a11y/settings';
import {Icon} from '../../ui-foundation/icons/Icon';
import type {IconName} from '../../ui-foundation/icons/names';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {Slider} from '../../ui-foundation/kit/Slider';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getFormattedDurationTime} from '../duration';
import type {MediaItem} from '../mediaPayload';
import {useAudioAccessibilityConfig} from './useAudioAccessibilityConfig';
import {useAudioMessagePlayer} from './useAudioMessagePlayer';

export interface AudioMessageProps {
  media: MediaItem;
  /** The message that carries it. */
  currentMessage?: ChatMessage;
}

const ICON_SIZE = 18;
const MUTE_ICON_SIZE = 16;
/**
 * Added on each side: the play button of 18 asks for a touch width of 58, the mute button of 16
 * for 56.
 */
const TOUCH_AREA = 20;
const THUMB = {width: 8, height: 8};
const TRACK = 2;

/**
 * The slider wants a width of 300 but may shrink, so in a narrow card it gives way before the
 * buttons and the time do. `maxWidth` keeps the row inside its parent.
 */
const styles = StyleSheet.generate(({colors, textTypes}) => ({
  row: {
    // Players run from left to right in every language.
    direction: 'ltr',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.borderGray,
    borderRadius: 8,
    maxWidth: '100%',
    backgroundColor: colors.water,
  },
  failed: {opacity: 0.5},
  slider: {width: 300, flexShrink: 1, height: 20, justifyContent: 'center'},
  duration: {...textTypes.caption_S_light, color: colors.textSecondary},
}));
const variables = StyleSheet.generateVariables(({colors}) => ({
  color: colors.anchor,
  inactiveColor: colors.iconInactive,
  trackColor: colors.borderGray,
}));

interface ControlProps {
  icon: IconName;
  size?: number;
  /**
   * Disables the button and greys its icon.
   */
  isInactive: boolean;
  /**
   * Shows a loader and ignores presses, but does not mark the button as disabled.
   */
  isLoading?: boolean;
  accessibilityConfig: AccessibilitySettings;
  onPress: () => void;
}

/**
 * The id is the icon name, so it changes with the state: the first button is `play` at rest and
 * `pause` while it plays.
 */
const Control = ({
  icon,
  size = ICON_SIZE,
  isInactive,
  isLoading,
  accessibilityConfig,
  onPress,
}: ControlProps) => (
  <Accessibility.Button
    borderless
    id={icon}
    hitSlop={TOUCH_AREA}
    disabled={isInactive}
    accessibilityConfig={accessibilityConfig}
    onPress={isLoading ? undefined : onPress}
  >
    {isLoading ? (
      <Loader size={size} />
    ) : (
      <Icon name={icon} size={size} color={isInactive ? variables.inactiveColor : variables.color} />
    )}
  </Accessibility.Button>
);

/** Plays the recording of a message through the player that is shared with the views around it. */
export function AudioPlayerControls({media, currentMessage = {}}: AudioMessageProps) {
  const {source: audioUrl = '', filename: fileName} = media;
  const isOutgoing = isOutgoingMessage(currentMessage);
  // The same URL and message id as in `AudioMedia`, which reads the error, the duration and the
  // saving mark from this hook.
  const player = useAudioMessagePlayer({audioUrl, messageId: currentMessage.id ?? ''});
  // `duration` is undefined until it is known. The slider then stands at 0 of 0 and the time reads
  // "--/--"; a duration of 0 is formatted like any other.
  const {isError, isMuted, isPlaying, isLoading, isSavingAudio, duration, seek} = player;
  // Saving is read from the player state here, as the download itself is started by the card and
  // not by this row.
  const accessibility = useAudioAccessibilityConfig({
    isError,
    isMuted,
    isSaving: isSavingAudio,
    fileName,
    duration,
    isOutgoing,
  });
  // For the thumb and the played part of the track. An error leaves this colour alone and fades
  // the whole row to half instead.
  const color = isOutgoing ? variables.inactiveColor : variables.color;

  // The position is held within the recording: with a duration of 10, a seek of 12 gives 10 and
  // one of -1 gives 0. Dragging first pauses a playing recording, so that playback does not move
  // the thumb under the finger, and `onSeek` is called once at the end. An error disables the
  // slider, while the play and mute buttons can still be pressed.
  return (
    <View style={[styles.row, isError && styles.failed]}>
      <Control
        icon={isPlaying ? 'pause' : 'play'}
        isInactive={isOutgoing}
        isLoading={isLoading}
        accessibilityConfig={
          isPlaying
            ? accessibility.pauseButtonAccessibilityConfig
            : accessibility.playButtonAccessibilityConfig
        }
        onPress={isPlaying ? player.pauseAudio : player.playAudio}
      />
      <Slider
        value={duration === undefined ? 0 : Math.min(Math.max(seek, 0), duration)}
        maximumValue={duration ?? 0}
        disabled={isError || isOutgoing}
        onSlidingStart={() => isPlaying && player.pauseAudio()}
        onSlidingComplete={player.onSeek}
        minimumTrackTintColor={color}
        maximumTrackTintColor={variables.trackColor}
        thumbTintColor={color}
        thumbStyle={THUMB}
        trackHeight={TRACK}
        style={styles.slider}
        accessibilityConfig={[
          accessibility.sliderAccessibilityConfig,
          {accessibilityValue: {text: getFormattedDurationTime(seek * 1000)}},
        ]}
      />
      <Accessibility.Text
        accessibilityConfig={accessibility.durationAccessibilityConfig}
        style={styles.duration}
      >
        {duration === undefined ? '--/--' : getFormattedDurationTime(duration * 1000)}
      </Accessibility.Text>
      <Control
        icon={isMuted ? 'solidnoaudio' : 'solidvolume'}
        size={MUTE_ICON_SIZE}
        isInactive={isOutgoing}
        accessibilityConfig={accessibility.muteButtonAccessibilityConfig}
        onPress={player.toggleMute}
      />
    </View>
  );
}
