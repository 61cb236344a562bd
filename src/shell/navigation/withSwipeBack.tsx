/*
 * Wraps a scene's view so that a drag from the edge moves the shared animated value between the
 * scene's index and the one below. The responder asks the swipe rules whether to take a drag,
 * follows the finger, and on release either calls `goBack` or springs the value back. The wrapper
 * keeps the swipe props to itself and hands the view the pan handlers.
 */
import {type ComponentType, useLayoutEffect, useRef, useState} from 'react';
import {
  Animated,
  type GestureResponderHandlers,
  PanResponder,
  type PanResponderGestureState,
} from 'react-native';
import {platform} from '../../platform/platform';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {useIsRTL} from '../../ui-foundation/kit/styles/rtl';
import {dragTo, isSwipe, isSwipedAway, SWIPE_SPRING, toDrag} from './swipeRules';

export interface SwipeBackProps {
  index: number;
  /** The index of the scene on top. */
  activeIndex: number;
  isVertical: boolean;
  /** Called when the finger has let go of a scene that is to leave. */
  goBack: () => void;
  animatedValue: Animated.Value;
  enabled?: boolean;
}

function useSwipeBack(props: SwipeBackProps): Partial<GestureResponderHandlers> {
  const {height = 0, width = 0} = useMessengerLayout();
  const {dimensions} = useOrientation();
  const isRTL = useIsRTL();
  // The responder is made once, so its handlers read props and sizes from here; captured ones
  // would stay those of the first render.
  const latest = useLatest({
    ...props,
    size: props.isVertical ? height : width,
    axis: {isVertical: props.isVertical, isRTL, windowWidth: dimensions.width},
  });
  const from = useRef(props.index);
  const isHeld = useRef(false);

  const [{panHandlers, putBack}] = useState(() => {
    const takes = (gesture: PanResponderGestureState): boolean => {
      const {index, activeIndex, enabled = true, size, axis} = latest.current;
      // The lowest scene has nothing beneath it, and a size of 0, as before the layout is known,
      // would make `dragTo` divide by zero.
      if (!enabled || index !== activeIndex || index === 0 || size === 0) return false;
      return isSwipe(toDrag(gesture, axis), axis.isVertical);
    };

    const putBack = () => {
      if (!isHeld.current) return;
      isHeld.current = false;
      const {animatedValue, index} = latest.current;
      const {useNativeDriver} = platform;
      Animated.spring(animatedValue, {toValue: index, ...SWIPE_SPRING, useNativeDriver}).start();
    };

    const {panHandlers} = PanResponder.create({
      onMoveShouldSetPanResponder: (_, gesture) => takes(gesture),
      onPanResponderGrant: () => {
        isHeld.current = true;
        from.current = latest.current.index;
        // A drag may catch the scene mid-animation and goes on from there. A natively driven value
        // can be reported later, so the index stands in until then.
        latest.current.animatedValue.stopAnimation(value => {
          from.current = value;
        });
      },
      onPanResponderMove: (_, gesture) => {
        const {index, size, axis, animatedValue} = latest.current;
        // `putBack` may have ended the hold while the finger still moves. At index 2 and size 400,
        // a drag of 100 from rest gives 1.75.
        if (isHeld.current) animatedValue.setValue(dragTo(from.current, toDrag(gesture, axis), size, index));
      },
      onPanResponderRelease: (_, gesture) => {
        const {index, size, axis, goBack} = latest.current;
        const drag = toDrag(gesture, axis);
        if (!isHeld.current || !isSwipedAway(drag, dragTo(from.current, drag, size, index), index)) {
          return putBack();
        }
        // Cleared before `goBack`: the change of `activeIndex` that follows runs `putBack`, which
        // would otherwise spring the leaving scene back.
        isHeld.current = false;
        goBack();
      },
      onPanResponderTerminate: putBack,
    });
    return {panHandlers, putBack};
  });

  // Whatever comes or goes on top takes the scene out of the user's hand.
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the change that counts
  useLayoutEffect(() => putBack, [props.activeIndex]);

  return platform.isIOS ? panHandlers : {};
}

/** On iOS the scene on top can be dragged away from the edge of the screen. */
export function withSwipeBack<Props extends object>(View: ComponentType<Props>) {
  return function WithSwipeBack(props: Props & SwipeBackProps) {
    const {index, activeIndex, isVertical, goBack, animatedValue, enabled, ...others} = props;
    const handlers = useSwipeBack({index, activeIndex, isVertical, goBack, animatedValue, enabled});
    return <View {...(others as unknown as Props)} {...handlers} />;
  };
}
