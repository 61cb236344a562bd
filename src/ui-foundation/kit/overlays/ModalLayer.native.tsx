import {type ReactNode, useLayoutEffect, useState} from 'react';
import {Modal, type ModalProps, View} from 'react-native';
import {SafeAreaProvider} from '../../../platform/screen/safeArea';
import {FillsScreenContext} from '../../contexts/topInset';
import {hideAlertBox} from './AlertBox';
import {ownFocus} from './ownFocus';

export interface ModalLayerProps {
  onRequestClose: () => void;
  supportedOrientations?: readonly string[];
  children?: ReactNode;
}

/** A layer above everything else of the app. */
export function ModalLayer({onRequestClose, supportedOrientations, children}: ModalLayerProps) {
  // React hides views, but not what a phone has laid over them.
  const [isVisible, setVisible] = useState(true);
  useLayoutEffect(() => {
    setVisible(true);
    return () => setVisible(false);
  }, []);
  // Android hands the back button to the layer alone, also when an alert lies over its content.
  const goBack = () => {
    if (!hideAlertBox()) onRequestClose();
  };
  return (
    <Modal
      transparent
      visible={isVisible}
      animationType="none"
      statusBarTranslucent
      onRequestClose={goBack}
      supportedOrientations={supportedOrientations as ModalProps['supportedOrientations']}
    >
      {/* It fills the window, whatever place the messenger has in that: its insets are others. */}
      <SafeAreaProvider>
        <FillsScreenContext value={true}>
          <View {...ownFocus} style={{flex: 1}}>
            {children}
          </View>
        </FillsScreenContext>
      </SafeAreaProvider>
    </Modal>
  );
}
