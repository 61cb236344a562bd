/*
 * Puts the call screen into an overlay that is either expanded or a small view of 110 by 190. The
 * overlay reports its state to the call context and hands its view props to the container through
 * renderComponent.
 */
import {type ComponentType, useRef} from 'react';
import type {View} from 'react-native';
import {useCallContext} from '../../shell/contexts/overlays';
import {ScreenOverlay} from '../../shell/overlays/ScreenOverlay';
import type {ProviderCallProps} from '../setup/VideoCallScreen';
import {type InCallViewProps, VideoCallScreenContainer} from './VideoCallScreenContainer';

interface DraggableVideoCallViewProps extends ProviderCallProps {
  /** What the user sees and touches during the call. */
  InCallView: ComponentType<InCallViewProps>;
}

const MINIMISED_SIZE = {width: 110, height: 190};
const SIDES = {left: 8, right: 8};

/** A call that fills the messenger, or lies over it as a small view. */
export function DraggableVideoCallView(props: DraggableVideoCallViewProps) {
  // Both refs are made here because the overlay and the container need the same ones: the
  // container passes them on to its content, and the overlay gets the minimise button as its
  // expandedRef.
  const minimisedRef = useRef<View>(null);
  const minifyButtonRef = useRef<View>(null);
  return (
    <ScreenOverlay
      size={MINIMISED_SIZE}
      sides={SIDES}
      onStateChange={useCallContext()?.setCallViewState}
      minimisedRef={minimisedRef}
      expandedRef={minifyButtonRef}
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
