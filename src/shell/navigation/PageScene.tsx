import {type ReactNode, useMemo} from 'react';
import {Animated, type StyleProp, type ViewStyle} from 'react-native';
import {coveredScene} from '../../platform/accessibility/accessibility';
import {useSceneFocus} from '../../platform/input/keptFocus';
import {useIsRTL} from '../../ui-foundation/kit/styles/rtl';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {TRANSITION_TYPES} from './sceneNames';
import {getSceneTransitionStyle} from './sceneTransition';
import {withSwipeBack} from './withSwipeBack';

interface PageSceneProps {
  transitionType: unknown;
  /** The place of the scene in the stack, and that of the one on top. */
  index: number;
  activeIndex: number;
  position: Animated.Value;
  size: {width: number; height: number};
  isAnimated: boolean;
  /** Keeps it from the screen reader and from all input. */
  isCovered: boolean;
  goBack: () => void;
  children: ReactNode;
}

const SwipeableView = withSwipeBack(Animated.View);

/** A scene that fills the stack. */
export function PageScene({
  transitionType,
  index,
  activeIndex,
  position,
  size,
  isAnimated,
  isCovered,
  goBack,
  children,
}: PageSceneProps) {
  const isRTL = useIsRTL();
  const focusProps = useSceneFocus(isCovered);
  const transition = useMemo(
    () => isAnimated && getSceneTransitionStyle({value: position, transitionType, index, isRTL, ...size}),
    [isAnimated, position, transitionType, index, isRTL, size],
  );
  return (
    <SwipeableView
      index={index}
      activeIndex={activeIndex}
      isVertical={transitionType === TRANSITION_TYPES.VERTICAL}
      goBack={goBack}
      animatedValue={position}
      style={
        [
          StyleSheet.absoluteFill,
          transition,
          // On its way out it takes no press.
          {zIndex: index, pointerEvents: index > activeIndex ? 'none' : 'auto'},
        ] as StyleProp<ViewStyle>
      }
      {...focusProps}
      {...coveredScene(isCovered)}
    >
      {children}
    </SwipeableView>
  );
}
