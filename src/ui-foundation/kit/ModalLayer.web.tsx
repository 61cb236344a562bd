/*
 * Draws its children in a dialog that covers the messenger's root element, through a portal, so
 * that no parent's clipping or stacking confines it. While it is mounted, the back action calls
 * the current close handler; the layer itself stays until its owner stops rendering it.
 */
import {type ReactNode, useContext, useEffect, useRef} from 'react';
import {createPortal} from 'react-dom';
import {View} from 'react-native';
import {hardwareBack} from '../../platform/hardwareBack';
import {viewOf} from '../../platform/viewTarget';
import {MessengerLayoutContext} from '../contexts/messengerLayout';
import {StyleSheet} from './StyleSheet';

export interface ModalLayerProps {
  onRequestClose: () => void;
  supportedOrientations?: readonly string[];
  children?: ReactNode;
}

/** A layer above everything else of the messenger, which need not fill the page. */
export function ModalLayer({onRequestClose, children}: ModalLayerProps) {
  const latest = useRef(onRequestClose);
  // Renewed at each render, so the subscription below can be made once and still call the newest
  // handler.
  latest.current = onRequestClose;
  const root = viewOf(useContext(MessengerLayoutContext)?.rootRef);

  useEffect(
    () =>
      hardwareBack.subscribe(() => {
        latest.current();
        return true;
      }),
    [],
  );

  // Until the root is a real element, or outside a messenger layout, the page's body takes the
  // layer.
  return createPortal(
    <View role="dialog" aria-modal style={[StyleSheet.absoluteFill, {zIndex: 100}]}>
      {children}
    </View>,
    root instanceof HTMLElement ? root : document.body,
  );
}
