import {useRef} from 'react';
import {Animated, Easing, Text, View} from 'react-native';
import {platform} from '../../platform/platform';
import {prefersStillness} from './prefersStillness';
import {travelEasing} from './travelEasing';

interface TimingConfig {
  toValue: number;
  duration: number;
  easing?: (progress: number) => number;
  /** Sizes cannot be animated outside the main loop. */
  useNativeDriver?: boolean;
}

const moving = {
  isAnimationEnabled: true,
  easing: Easing,
  animatedViews: {View: Animated.View, Text: Animated.Text},
  runOnMainLoop: <Call>(call: Call): Call | undefined => call,
  timing: (value: Animated.Value | undefined, config: TimingConfig): void => {
    if (!value) return;
    const easing = travelEasing(config.easing);
    Animated.timing(value, {useNativeDriver: platform.useNativeDriver, ...config, easing}).start();
  },
  interpolate: (value: Animated.Value | undefined, config: Animated.InterpolationConfigType) =>
    value?.interpolate(config),
  /** A hook. */
  sharedValue: (initial: number): Animated.Value | undefined => useRef(new Animated.Value(initial)).current,
  animatedStyle: <Style>(style: Style): Style | undefined => style,
};

const doNothing = () => undefined;

const still: typeof moving = {
  isAnimationEnabled: false,
  easing: Easing,
  animatedViews: {View, Text} as unknown as typeof moving.animatedViews,
  runOnMainLoop: doNothing,
  timing: doNothing,
  interpolate: doNothing,
  sharedValue: doNothing,
  animatedStyle: doNothing,
};

/**
 * What views move with. Where nothing is to move, every member can be called all the same: it gives nothing, and the
 * views are plain ones.
 */
export const animationCompat = prefersStillness() ? still : moving;
