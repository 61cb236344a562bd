/*
 * Centres the failure message in the space it is given and, if asked, adds the means to close the
 * messenger. The floating button and the go-back handler both hang on showClose, and the handler
 * closes through the dismissal that reports but asks nothing about a call.
 */
import {View} from 'react-native';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useDismissRootPresenter} from '../contexts/dismissal';
import {useIfLandscape} from '../contexts/landscape';
import {FloatingCloseButton} from '../header/FloatingCloseButton';
import {useGoBackHandler} from '../useGoBackHandler';
import {FailureMessage} from './FailureMessage';

interface MessengerErrorViewProps {
  /** Offers to close the messenger, and lets the ways back do it. */
  showClose?: boolean;
  /**
   * Hides only the button; with showClose the go-back handler stays active.
   */
  isHeaderDisabled?: boolean;
  isFullView?: boolean;
}

const PADDING = 12;

/**
 * In landscape landscapeError follows error in the list, and its paddingHorizontal beats the
 * general padding at the sides.
 */
const styles = StyleSheet.generate(({metrics, styles}) => ({
  fill: {flex: 1},
  error: {
    flexGrow: 1,
    justifyContent: 'center',
    padding: PADDING,
    paddingBottom: PADDING + metrics.footerPadding,
  },
  landscapeError: {paddingHorizontal: PADDING + styles.homeScreen.landscapeContainer.horizontalSpacing},
}));

/** Says that a screen, or the whole messenger, has failed. */
export function MessengerErrorView({
  showClose = false,
  isHeaderDisabled = false,
  isFullView = true,
}: MessengerErrorViewProps) {
  const {mergeIfLandscape} = useIfLandscape();
  // Called in every render, as hooks must be; showClose is passed as a flag instead of guarding
  // the call.
  useGoBackHandler(useDismissRootPresenter(), showClose);
  return (
    <View style={styles.fill}>
      {showClose && !isHeaderDisabled && <FloatingCloseButton isFullView={isFullView} />}
      <FailureMessage containerStyle={mergeIfLandscape([styles.landscapeError], [styles.error])} />
    </View>
  );
}
