import {type ReactNode, type RefObject, useCallback} from 'react';
import type {View} from 'react-native';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {useMoveFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {
  type DraggableContentProps,
  DraggableMiniView,
} from '../../ui-foundation/kit/overlays/DraggableMiniView';
import {
  CORNERS,
  DRAGGABLE_VIEW_STATE,
  type DraggableViewState,
  marginsWithin,
} from '../../ui-foundation/kit/overlays/draggableView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

interface ScreenOverlayProps {
  /** Of the small view. */
  size: {width: number; height: number};
  /** How near to the sides it comes. */
  sides: {left: number; right: number};
  onStateChange: ((state: DraggableViewState) => void) | undefined;
  /** A screen reader goes there when the view has become small. */
  minimisedRef: RefObject<View | null>;
  /** The same when it fills the messenger. */
  expandedRef: RefObject<View | null>;
  renderComponent: (props: DraggableContentProps) => ReactNode;
}

const variables = StyleSheet.generateVariables(({metrics}) => ({
  top: metrics.navBarTopPadding,
  bottom: metrics.footerPadding,
}));

/** A call or an agent's screen: it fills the messenger, or lies over it as a small view while the user goes on chatting. */
export function ScreenOverlay({
  size,
  sides,
  onStateChange,
  minimisedRef,
  expandedRef,
  renderComponent,
}: ScreenOverlayProps) {
  const {insets} = useMessengerLayout();
  const dragBounds = {
    ...sides,
    top: 20 + (insets?.top ?? variables.top),
    bottom: 12 + (insets?.bottom ?? variables.bottom),
  };
  const moveFocus = useMoveFocus();
  const report = useCallback(
    (state: DraggableViewState) => {
      onStateChange?.(state);
      if (state === DRAGGABLE_VIEW_STATE.MINIFIED_VIEW) moveFocus(minimisedRef);
      if (state === DRAGGABLE_VIEW_STATE.EXPANDED_VIEW) moveFocus(expandedRef);
    },
    [onStateChange, moveFocus, minimisedRef, expandedRef],
  );
  return (
    <DraggableMiniView
      dragBounds={dragBounds}
      animationMargins={marginsWithin(dragBounds)}
      childLayout={size}
      snapLocations={CORNERS}
      expandAnimationDuration={100}
      shrinkAnimationDuration={200}
      onDraggableViewStateChange={report}
      renderComponent={renderComponent}
    />
  );
}
