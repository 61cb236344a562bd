import type {ReactNode} from 'react';
import {Modal, type ModalProps} from 'react-native';
import {SafeAreaProvider} from '../../platform/safeArea';

export interface ModalLayerProps {
  onRequestClose: () => void;
  supportedOrientations?: readonly string[];
  children?: ReactNode;
}

/** A layer above everything else of the app. */
export function ModalLayer({onRequestClose, supportedOrientations, children}: ModalLayerProps) {
  return (
    <Modal
      transparent
      visible
      animationType="none"
      statusBarTranslucent
      onRequestClose={onRequestClose}
      supportedOrientations={supportedOrientations as ModalProps['supportedOrientations']}
    >
      {/* It fills the window, whatever place the messenger has in that: its insets are others. */}
      <SafeAreaProvider>{children}</SafeAreaProvider>
    </Modal>
  );
}
