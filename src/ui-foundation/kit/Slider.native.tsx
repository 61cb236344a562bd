/*
 * A slider driven by touch and by screen reader actions. A touch becomes a fraction of the
 * measured width, which is held in state and drawn in place of the value until the finger lifts.
 * Both ways of moving end in `finish`, which turns the fraction back into a value for the owner.
 */
import {useRef, useState} from 'react';
import {type AccessibilityActionEvent, PanResponder, View} from 'react-native';
import {settingsToProps} from '../a11y/settings';
import {useLatest} from '../contexts/hooks';
import {SLIDER_STEP, type SliderProps, SliderTrack} from './SliderTrack';

const ACTIONS = [{name: 'increment'}, {name: 'decrement'}];

const clamp = (fraction: number) => Math.min(Math.max(fraction, 0), 1);

export function Slider({value, minimumValue = 0, maximumValue = 1, ...props}: SliderProps) {
  const {disabled = false, style, accessibilityConfig} = props;
  /** Where the thumb is being held. */
  const [held, setHeld] = useState<number>();
  // A ref, since only the gesture handlers read it and a new width needs no redraw. It is 0 before
  // the first layout, hence the `|| 1` in the divisions.
  const width = useRef(0);
  const range = maximumValue - minimumValue;
  // An empty or reversed range would divide by zero or flip the track, so the thumb rests at the
  // start.
  const fraction = range > 0 ? (value - minimumValue) / range : 0;

  const finish = (at: number) => {
    setHeld(undefined);
    props.onSlidingComplete?.(minimumValue + clamp(at) * range);
  };
  const latest = useLatest({disabled, finish, onSlidingStart: props.onSlidingStart});

  // Created once, so that a redraw in the middle of a drag does not replace the gesture. Its
  // handlers must therefore read props through `latest`.
  const [responder] = useState(() => {
    const start = {fraction: 0};
    // With a width of 200, a touch at 50 starts at 0.25; moving 30 to the right gives 0.25 + 0.15
    // = 0.4, which is 24 in a range from 0 to 60.
    const at = (moved: number) => clamp(start.fraction + moved / (width.current || 1));
    return PanResponder.create({
      onStartShouldSetPanResponder: () => !latest.current.disabled,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: ({nativeEvent}) => {
        start.fraction = clamp(nativeEvent.locationX / (width.current || 1));
        latest.current.onSlidingStart?.();
        setHeld(start.fraction);
      },
      onPanResponderMove: (_, {dx}) => setHeld(at(dx)),
      onPanResponderRelease: (_, {dx}) => latest.current.finish(at(dx)),
      onPanResponderTerminate: (_, {dx}) => latest.current.finish(at(dx)),
    });
  });

  const step = ({nativeEvent}: AccessibilityActionEvent) => {
    if (disabled) return;
    props.onSlidingStart?.();
    finish(fraction + (nativeEvent.actionName === 'increment' ? SLIDER_STEP : -SLIDER_STEP));
  };

  return (
    <View
      {...settingsToProps([
        {accessible: true, accessibilityRole: 'adjustable', accessibilityState: {disabled}},
        accessibilityConfig,
      ])}
      accessibilityActions={ACTIONS}
      onAccessibilityAction={step}
      onLayout={({nativeEvent}) => {
        width.current = nativeEvent.layout.width;
      }}
      style={[style, {direction: 'ltr'}]}
      {...responder.panHandlers}
    >
      <SliderTrack {...props} fraction={held ?? fraction} />
    </View>
  );
}
