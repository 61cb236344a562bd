import {type ComponentType, useRef, useState} from 'react';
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
import {useIsRTL} from '../../ui-foundation/kit/rtl';
import {dragTo, isSwipe, isSwipedAway, toDrag} from './swipeRules';

export interface SwipeBackProps {
  index: number;
  /** The index of the scene on top. */
  activeIndex: number;
  isVertical: boolean;
  goBack: () => void;
  animatedValue: Animated.Value;
  enabled?: boolean;
}

const SPRING = {stiffness: 5000, damping: 600, mass: 3};

function useSwipeBack(props: SwipeBackProps): Partial<GestureResponderHandlers> {
  const {height = 0, width = 0} = useMessengerLayout();
  const {dimensions} = useOrientation();
  const isRTL = useIsRTL();
  const latest = useLatest({
    ...props,
    size: props.isVertical ? height : width,
    axis: {isVertical: props.isVertical, isRTL, windowWidth: dimensions.width},
  });
  const from = useRef(props.index);
  /** The scene that a closing spring is on its way to. */
  const closingTo = useRef<number>(undefined);

  const [responder] = useState(() => {
    const springTo = (toValue: number, onEnd?: () => void) =>
      Animated.spring(latest.current.animatedValue, {
        toValue,
        ...SPRING,
        useNativeDriver: platform.useNativeDriver,
      }).start(({finished}) => finished && onEnd?.());

    const takes = (gesture: PanResponderGestureState): boolean => {
      const {index, activeIndex, enabled = true, size, axis} = latest.current;
      const left = closingTo.current ?? index;
      if (!enabled || index !== activeIndex || left === 0 || size === 0) return false;
      return isSwipe(toDrag(gesture, axis), axis.isVertical);
    };

    const close = () => {
      const {index, animatedValue} = latest.current;
      const below = Math.max(0, index - 1);
      closingTo.current = below;
      springTo(below, () => {
        closingTo.current = undefined;
        animatedValue.setValue(below);
        latest.current.goBack();
      });
    };

    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, gesture) => takes(gesture),
      onPanResponderGrant: () => {
        from.current = latest.current.index;
        latest.current.animatedValue.stopAnimation(value => {
          from.current = value;
        });
      },
      onPanResponderMove: (_, gesture) => {
        const {index, size, axis, animatedValue} = latest.current;
        animatedValue.setValue(dragTo(from.current, toDrag(gesture, axis), size, index));
      },
      onPanResponderRelease: (_, gesture) => {
        const {index, size, axis} = latest.current;
        const drag = toDrag(gesture, axis);
        if (isSwipedAway(drag, dragTo(from.current, drag, size, index), index)) close();
        else springTo(index);
      },
      onPanResponderTerminate: () => springTo(latest.current.activeIndex),
    });
  });
  return platform.isIOS ? responder.panHandlers : {};
}

/** On iOS the scene on top can be dragged away from the edge of the screen. */
export function withSwipeBack<Props extends object>(View: ComponentType<Props>) {
  return function WithSwipeBack(props: Props & SwipeBackProps) {
    const {index, activeIndex, isVertical, goBack, animatedValue, enabled, ...others} = props;
    const handlers = useSwipeBack({index, activeIndex, isVertical, goBack, animatedValue, enabled});
    return <View {...(others as unknown as Props)} {...handlers} />;
  };
}
