import {type ReactNode, useContext, useEffect, useRef, useState} from 'react';
import {createPortal} from 'react-dom';
import {View} from 'react-native';
import {VirtualizedListContextResetter} from 'react-native-web/dist/vendor/react-native/VirtualizedList/VirtualizedListContext.js';
import {viewOf} from '../../../platform/accessibility/viewTarget';
import {hardwareBack} from '../../../platform/input/hardwareBack';
import {holdFocus, nameLayer} from '../../../platform/input/modalFocus';
import {useRootDirection} from '../../../platform/screen/layoutDirection';
import {MessengerLayoutContext} from '../../contexts/messengerLayout';
import {StyleSheet} from '../styles/StyleSheet';
import {ownFocus} from './ownFocus';

export interface ModalLayerProps {
  onRequestClose: () => void;
  supportedOrientations?: readonly string[];
  children?: ReactNode;
}

/** A layer above everything else of the messenger, which need not fill the page. */
export function ModalLayer({onRequestClose, children}: ModalLayerProps) {
  const latest = useRef(onRequestClose);
  latest.current = onRequestClose;
  const {rootRef} = useContext(MessengerLayoutContext) ?? {};
  // React takes the reference away while the messenger is hidden.
  const [root] = useState(() => viewOf(rootRef));
  const messenger = root instanceof HTMLElement ? root : undefined;
  // Without a messenger around it the layer covers what the window shows of the page.
  const layer = useRef<View>(null);
  useEffect(() => {
    nameLayer(layer, document.activeElement);
    return holdFocus(layer, messenger);
  }, [messenger]);
  const place = messenger ? 'absolute' : ('fixed' as 'absolute');

  useEffect(
    () =>
      hardwareBack.subscribe(() => {
        latest.current();
        return true;
      }),
    [],
  );

  return createPortal(
    <View
      ref={layer}
      {...useRootDirection()}
      {...ownFocus}
      role="dialog"
      aria-modal
      style={[StyleSheet.absoluteFill, {position: place, zIndex: 100}]}
    >
      {/* A list in here would take itself for a part of the list behind, and look for its own scroll view for ever. */}
      <VirtualizedListContextResetter>{children}</VirtualizedListContextResetter>
    </View>,
    messenger ?? document.body,
  );
}
