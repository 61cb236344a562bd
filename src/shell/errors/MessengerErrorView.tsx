import {View} from 'react-native';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {StyleSheet} from '../../ui-foundation/kit/StyleSheet';
import {useDismissRootPresenter} from '../contexts/dismissal';
import {useIfLandscape} from '../contexts/landscape';
import {FloatingCloseButton} from '../header/FloatingCloseButton';
import {useGoBackHandler} from '../useGoBackHandler';
import {useAccessibilityAutoFocus} from './accessibilityAutoFocus';
import {ErrorView} from './ErrorView';

interface MessengerErrorViewProps {
  /** Offers to close the messenger, and lets the ways back do it. */
  showClose?: boolean;
  isHeaderDisabled?: boolean;
  isFullView?: boolean;
}

const messages = defineMessages({
  somethingWentWrong: 'Sorry, Something went wrong! Please try again',
});

const PADDING = 12;
const ICON_SIZE = 40;

const styles = StyleSheet.generate(({colors, metrics, textTypes, styles}) => ({
  fill: {flex: 1},
  error: {
    width: '100%',
    flexGrow: 1,
    justifyContent: 'center',
    padding: PADDING,
    paddingBottom: PADDING + metrics.footerPadding,
    backgroundColor: colors.backgroundPrimary,
  },
  landscapeError: {paddingHorizontal: PADDING + styles.homeScreen.landscapeContainer.horizontalSpacing},
  text: {...textTypes.subtitle_XL_bold, color: colors.textPrimary},
}));

/** Says that a screen, or the whole messenger, has failed. */
export function MessengerErrorView({
  showClose = false,
  isHeaderDisabled = false,
  isFullView = true,
}: MessengerErrorViewProps) {
  const {formatMessage} = useIntl();
  const {mergeIfLandscape} = useIfLandscape();
  const accessibilityAutoFocusRef = useAccessibilityAutoFocus();
  useGoBackHandler(useDismissRootPresenter(), showClose);
  return (
    <View style={styles.fill}>
      {showClose && !isHeaderDisabled && <FloatingCloseButton isFullView={isFullView} />}
      <ErrorView
        error={formatMessage(messages.somethingWentWrong)}
        iconSize={ICON_SIZE}
        textStyle={styles.text}
        containerStyle={mergeIfLandscape([styles.landscapeError], [styles.error])}
        accessibilityAutoFocusRef={accessibilityAutoFocusRef}
      />
    </View>
  );
}
