import {useEffect, useRef} from 'react';
import {Animated, Easing} from 'react-native';
import {prefersStillness} from '../../animation/prefersStillness';
import {useIsSceneFocused} from '../../contexts/NavigationContext';
import type {LoopFrame, LoopingViewProps} from './loopFrames';

/** A value that runs from 0 to 1 again and again, and rests where nobody sees it or wants any motion. */
function useLoop(duration: number): Animated.Value {
  const progress = useRef(new Animated.Value(0)).current;
  const isSeen = useIsSceneFocused();
  useEffect(() => {
    if (!isSeen || prefersStillness()) return;
    const turn = Animated.timing(progress, {
      toValue: 1,
      duration,
      easing: Easing.linear,
      useNativeDriver: true,
      isInteraction: false,
    });
    const loop = Animated.loop(turn);
    // Phones begin each turn where the value stood at the start.
    progress.setValue(0);
    loop.start();
    return () => loop.stop();
  }, [duration, isSeen, progress]);
  return progress;
}

/** Goes through its frames again and again. */
export function LoopingView({frames, duration, start = 0, style, ...props}: LoopingViewProps) {
  const progress = Animated.modulo(Animated.add(useLoop(duration), start), 1);
  const follow = (read: (frame: LoopFrame) => number) =>
    progress.interpolate({inputRange: frames.map(({at}) => at), outputRange: frames.map(read)});
  const motion = {
    opacity: follow(({opacity}) => opacity),
    transform: [
      {translateY: follow(({translateY = 0}) => translateY)},
      {scale: follow(({scale = 1}) => scale)},
    ],
  };
  return <Animated.View {...props} style={[style, motion]} />;
}
