/*
 * Draws the control panel over a video: a slider, the elapsed and remaining time, and buttons to
 * jump and to play or pause. The panel holds no playback state; position, duration and pause come
 * in as props, and each action goes out through a callback. The slider works in fractions of the
 * duration, while the callbacks take seconds. An unknown duration becomes 0, which disables the
 * slider and hides the remaining time.
 */
import {Pressable, View} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES, type IconName} from '../../ui-foundation/icons/names';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {Slider} from '../../ui-foundation/kit/Slider';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getDuration, TIME_LABEL_TYPES, timerLabelExtractor} from '../duration';

interface VideoControlsProps {
  paused: boolean;
  /** Seconds. */
  currentTime: number;
  /** Nothing where the video doesn't tell, as a live one. */
  duration: number | undefined;
  /**
   * Moves the playback itself. The jump buttons keep the target at 0 or above, and at most at the
   * duration when that is known.
   */
  seek: (seconds: number) => void;
  /** Moves the shown position alone. */
  onSlide: (seconds: number) => void;
  /**
   * Flips the state and doesn't set it, so a caller that wants a pause must check first that the
   * video isn't paused already.
   */
  togglePaused: () => void;
}

/**
 * In seconds; it is multiplied by 1000 where the spoken label needs milliseconds.
 */
const JUMP = 10;
const ICON_SIZE = 36;
const THUMB = {width: 10, height: 10};

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  area: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'flex-end',
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  panel: {
    width: 500,
    maxWidth: '90%',
    paddingTop: 4,
    paddingBottom: 12,
    paddingHorizontal: 16,
    marginBottom: 40,
    borderRadius: 18,
    backgroundColor: 'rgb(36,36,36)',
  },
  inLandscape: {marginBottom: 0},
  slider: {marginBottom: -10},
  // Players run from left to right in every language.
  row: {direction: 'ltr', flexDirection: 'row', justifyContent: 'space-between'},
  buttons: {justifyContent: 'center'},
  time: {...textTypes.caption_S_light, color: colors.textWhite},
  button: {
    width: 50,
    height: 50,
    borderRadius: 25,
    marginHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
}));
const variables = StyleSheet.generateVariables(({colors}) => ({iconColor: colors.iconWhite}));

/**
 * The sign is put in front here for negative values. At 30 of 90 seconds the remaining time is
 * passed as -60 and gets a minus; at the very end it is 0 and gets none.
 */
const timeLabel = (seconds: number): string =>
  (seconds < 0 ? '-' : '') + timerLabelExtractor(seconds, TIME_LABEL_TYPES.MINUTES);

interface ControlButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
}

const ControlButton = ({icon, label, onPress}: ControlButtonProps) => (
  <Accessibility.Button
    borderless
    accessibilityConfig={{accessibilityLabel: label}}
    style={styles.button}
    onPress={onPress}
  >
    <Icon name={icon} size={ICON_SIZE} color={variables.iconColor} lineHeightRatio={1} />
  </Accessibility.Button>
);

/** The panel over a playing video. */
export function VideoControls({
  paused,
  currentTime,
  duration = 0,
  seek,
  onSlide,
  togglePaused,
}: VideoControlsProps) {
  const {isLandscape} = useOrientation();
  const intl = useIntl();
  const {formatMessage} = intl;
  // Used in the labels of both jump buttons, so the announced length follows JUMP when that
  // changes.
  const jump = getDuration(1000 * JUMP, intl, {smallestUnitToDisplay: 'SECONDS'});
  // A video that has reached its end shows the play icon even if paused is still false. The test
  // for a positive duration matters at the start: without it, an unknown duration of 0 would equal
  // a position of 0 and a running video would look stopped.
  const isStill = paused || (duration > 0 && currentTime === duration);
  const elapsed = timeLabel(currentTime);
  // With 120 seconds in all, a jump back from 4 lands on 0 and a jump forward from 115 lands on
  // 120. When the duration is unknown there is no upper bound, so 115 leads to 125.
  return (
    <View style={styles.area}>
      {/* What is pressed beside the buttons must not reach the video, which would hide the panel. */}
      <Pressable accessible={false} tabIndex={-1} style={[styles.panel, isLandscape && styles.inLandscape]}>
        <Slider
          value={duration > 0 ? currentTime / duration : 0}
          disabled={duration === 0}
          onSlidingStart={() => !paused && togglePaused()}
          onSlidingComplete={value => {
            // The slider's value is a fraction: 0.25 of 120 seconds is 30. The shown position is
            // set before the seek, so the thumb needn't wait for the player to report the new
            // time.
            onSlide(value * duration);
            seek(value * duration);
            // The start of the drag paused a playing video, so this toggle sets it going again. A
            // video that was already paused was left alone at the start, and therefore begins to
            // play after the drag.
            togglePaused();
          }}
          thumbStyle={THUMB}
          thumbTintColor={variables.iconColor}
          style={styles.slider}
          accessibilityConfig={{
            accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_video),
            accessibilityValue: {text: elapsed},
          }}
        />
        <View style={styles.row}>
          <Accessibility.Text style={styles.time}>{elapsed}</Accessibility.Text>
          {duration > 0 && (
            <Accessibility.Text style={styles.time}>{timeLabel(currentTime - duration)}</Accessibility.Text>
          )}
        </View>
        <View style={[styles.row, styles.buttons]}>
          <ControlButton
            icon="play-back"
            label={`−${jump}`}
            onPress={() => seek(Math.max(currentTime - JUMP, 0))}
          />
          <ControlButton
            icon={isStill ? ICON_NAMES.PLAY : ICON_NAMES.PAUSE}
            label={formatMessage(
              isStill ? A11Y_MESSAGES.a11y_playAudioButton : A11Y_MESSAGES.a11y_pauseAudioButton,
            )}
            onPress={togglePaused}
          />
          <ControlButton
            icon="play-forward"
            label={`+${jump}`}
            onPress={() => seek(duration > 0 ? Math.min(currentTime + JUMP, duration) : currentTime + JUMP)}
          />
        </View>
      </Pressable>
    </View>
  );
}
