/*
 * Runs the entrance on one animated value, from which both the opacity and the upward shift
 * follow, and reports once that value has reached 1.
 */
import {useEffect, useRef} from 'react';
import {Animated, Easing} from 'react-native';
import {platform} from '../../platform/platform';
import {prefersStillness} from './prefersStillness';
import {DURATION, HEAD_START, RISE, type RisingViewProps} from './risingTypes';

const easing = Easing.out(Easing.cubic);
/**
 * About 0.23: 16.67 / 200 is 0.083 of the time, and 1 - (1 - 0.083)³ of the way.
 */
const FIRST = easing(HEAD_START / DURATION);

/** Fades in while it rises into its place. */
export function RisingView({isRising, onRisen, children}: RisingViewProps) {
  const progress = useRef(new Animated.Value(isRising ? FIRST : 1)).current;

  useEffect(() => {
    if (!isRising) return;
    const animation = Animated.timing(progress, {
      toValue: 1,
      duration: DURATION,
      easing,
      useNativeDriver: platform.useNativeDriver,
    });
    // A stopped animation calls back too, with `finished` false, so an interrupted rise is not
    // reported.
    animation.start(({finished}) => finished && onRisen());
    return () => animation.stop();
  }, [isRising, onRisen, progress]);

  const translateY = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [prefersStillness() ? 0 : RISE, 0],
  });
  return <Animated.View style={{opacity: progress, transform: [{translateY}]}}>{children}</Animated.View>;
}
