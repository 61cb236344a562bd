/*
 * Lays an invisible range input over a drawn track: the input takes pointer and keys, the track
 * shows the result. React's `onChange` follows each movement and keeps the value in `held`; the
 * browser's own `change` event marks the end and hands the value to the owner. After that the
 * `value` prop decides again where the thumb stands.
 */
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {View} from 'react-native';
import {settingsToProps} from '../a11y/settings';
import {type SliderProps, SliderTrack} from './SliderTrack';

/** The browser's own slider, with all its keys, lies unseen over ours. */
const INPUT = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  margin: 0,
  opacity: 0,
  cursor: 'pointer',
} as const;

/** Players run that way in every language. */
const LEFT_TO_RIGHT = {dir: 'ltr'};

export function Slider({value, minimumValue = 0, maximumValue = 1, ...props}: SliderProps) {
  const {disabled, style, accessibilityConfig} = props;
  const input = useRef<HTMLInputElement>(null);
  /** Where the thumb is being held. */
  const [held, setHeld] = useState<number>();
  const [isFocused, setIsFocused] = useState(false);
  const range = maximumValue - minimumValue;
  // While held, the thumb ignores the `value` prop, so a playing position that moves on cannot
  // pull it away.
  const shown = held ?? value;

  // An effect event sees the props of the latest render, which lets the listener below be attached
  // just once. The value is read from the element, which still has the released position because
  // the cleared state has not been drawn yet.
  const complete = useEffectEvent(() => {
    setHeld(undefined);
    props.onSlidingComplete?.(Number(input.current?.value));
  });
  // React calls its own `onChange` at every step of the way.
  useEffect(() => {
    const element = input.current;
    const letGo = () => complete();
    element?.addEventListener('change', letGo);
    return () => element?.removeEventListener('change', letGo);
  }, []);

  const {accessibilityLabel, accessibilityValue} = settingsToProps(accessibilityConfig, true);
  return (
    <View {...LEFT_TO_RIGHT} style={style}>
      <SliderTrack
        {...props}
        fraction={range > 0 ? (shown - minimumValue) / range : 0}
        isFocused={isFocused}
      />
      <input
        ref={input}
        type="range"
        min={minimumValue}
        max={maximumValue}
        step="any"
        value={shown}
        disabled={disabled}
        aria-label={accessibilityLabel}
        aria-valuetext={accessibilityValue?.text}
        style={INPUT}
        onChange={event => {
          // `held` is undefined only before the first step of a movement, so the start is reported
          // once and not at each step.
          if (held === undefined) props.onSlidingStart?.();
          setHeld(Number(event.currentTarget.value));
        }}
        onFocus={event => setIsFocused(event.currentTarget.matches(':focus-visible'))}
        onBlur={() => setIsFocused(false)}
      />
    </View>
  );
}
