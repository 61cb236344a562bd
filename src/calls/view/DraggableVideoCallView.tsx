import {type ComponentType, useCallback, useRef} from 'react';
import type {View} from 'react-native';
import {useCallContext} from '../../shell/contexts/overlays';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {useMoveFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {DraggableMiniView} from '../../ui-foundation/kit/overlays/DraggableMiniView';
import {
  CORNERS,
  DRAGGABLE_VIEW_STATE,
  type DraggableViewState,
  type Edges,
  marginsWithin,
} from '../../ui-foundation/kit/overlays/draggableView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {ProviderCallProps} from '../setup/VideoCallScreen';
import {type InCallViewProps, VideoCallScreenContainer} from './VideoCallScreenContainer';

interface DraggableVideoCallViewProps extends ProviderCallProps {
  /** What the user sees and touches during the call. */
  InCallView: ComponentType<InCallViewProps>;
}

const MINIMISED_SIZE = {width: 110, height: 190};

const variables = StyleSheet.generateVariables(({metrics}) => ({
  top: metrics.navBarTopPadding,
  bottom: metrics.footerPadding,
}));

/** A call that fills the messenger, or lies over it as a small view while the user goes on chatting. */
export function DraggableVideoCallView(props: DraggableVideoCallViewProps) {
  const setCallViewState = useCallContext()?.setCallViewState;
  const minimisedRef = useRef<View>(null);
  const minifyButtonRef = useRef<View>(null);
  const dragBounds = useBounds();

  const focusOn = useMoveFocus();
  const onStateChange = useCallback(
    (state: DraggableViewState) => {
      setCallViewState?.(state);
      if (state === DRAGGABLE_VIEW_STATE.MINIFIED_VIEW) focusOn(minimisedRef);
      if (state === DRAGGABLE_VIEW_STATE.EXPANDED_VIEW) focusOn(minifyButtonRef);
    },
    [setCallViewState, focusOn],
  );

  return (
    <DraggableMiniView
      dragBounds={dragBounds}
      animationMargins={marginsWithin(dragBounds)}
      childLayout={MINIMISED_SIZE}
      snapLocations={CORNERS}
      expandAnimationDuration={100}
      shrinkAnimationDuration={200}
      onDraggableViewStateChange={onStateChange}
      renderComponent={miniView => (
        <VideoCallScreenContainer
          {...props}
          {...miniView}
          minimisedRef={minimisedRef}
          minifyButtonRef={minifyButtonRef}
        />
      )}
    />
  );
}

function useBounds(): Edges {
  const {insets} = useMessengerLayout();
  const top = 20 + (insets?.top ?? variables.top);
  const bottom = 12 + (insets?.bottom ?? variables.bottom);
  return {top, left: 8, right: 8, bottom};
}
