import {useMemo} from 'react';
import {Animated} from 'react-native';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import type {DraggableContentProps} from '../../ui-foundation/kit/overlays/DraggableMiniView';

/** The minimised call, height by width. */
const MINIMISED_SHAPE = 190 / 110;

/** The small view draws its whole content smaller, and more so in one direction. These styles make up for it. */
export function useShapes({scaleX, scaleY}: DraggableContentProps['animationComponents']) {
  const {width = 1, height = 2} = useMessengerLayout();
  const isTall = height / width > MINIMISED_SHAPE;
  return useMemo(
    () => ({
      /** For what keeps its size. */
      ownSize: {transform: [{scaleX: Animated.divide(1, scaleX)}, {scaleY: Animated.divide(1, scaleY)}]},
      /** For pictures, which shrink but are not squeezed. */
      ownShape: {
        transform: isTall
          ? [{scaleY: Animated.divide(scaleX, scaleY)}]
          : [{scaleX: Animated.divide(scaleY, scaleX)}],
      },
    }),
    [scaleX, scaleY, isTall],
  );
}

export type Shapes = ReturnType<typeof useShapes>;
