import type {Animated, ViewStyle} from 'react-native';
import {TRANSITION_TYPES} from './sceneNames';

interface TransitionInput {
  /** The index of the scene on top; it moves between indices while scenes come and go. */
  value: Animated.Value;
  transitionType: unknown;
  index: number;
  /** The layout runs from right to left. */
  isRTL: boolean;
  height: number;
  width: number;
}

const UNKNOWN_HEIGHT = 800;
const UNKNOWN_WIDTH = 500;

/** Places a scene: it slides in over the one below, which stays where it is, or fades. */
export function getSceneTransitionStyle({
  value,
  transitionType,
  index,
  isRTL,
  height,
  width,
}: TransitionInput): Animated.WithAnimatedObject<ViewStyle> {
  const slideFrom = (start: number) =>
    value.interpolate({inputRange: [index - 1, index, index + 1], outputRange: [start, 0, 0]});

  if (transitionType === TRANSITION_TYPES.FADE) {
    const inputRange = [-1, -0.4, -0.2, 0, 0.2, 1].map(offset => index + offset);
    return {opacity: value.interpolate({inputRange, outputRange: [0, 0, 0.8, 1, 0.1, 0]})};
  }
  if (transitionType === TRANSITION_TYPES.VERTICAL) {
    return {transform: [{translateY: slideFrom(height || UNKNOWN_HEIGHT)}]};
  }
  const side = isRTL ? -1 : 1;
  return {transform: [{translateX: slideFrom(side * (width || UNKNOWN_WIDTH))}]};
}
