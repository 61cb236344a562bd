/*
 * Shows the failure message with a button below it that leads out of the broken scene. The press
 * looks at the navigation state of that moment and either dismisses the scene or pops to the first
 * one. Without a navigation context the screen is still drawn, but the button does nothing.
 */
import {View} from 'react-native';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {BUTTON_SIZES, BUTTON_VARIANTS} from '../../ui-foundation/kit/buttons/buttonTypes';
import {StyledButton} from '../../ui-foundation/kit/buttons/StyledButton';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useIfLandscape} from '../contexts/landscape';
import {FailureMessage} from './FailureMessage';

const messages = defineMessages({goToHome: 'Go to home'});

const PADDING = 12;

/**
 * Top and bottom padding stay the same in both orientations; landscape only widens the sides.
 */
const styles = StyleSheet.generate(({colors, metrics, styles}) => ({
  screen: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: PADDING,
    paddingBottom: PADDING + metrics.footerPadding,
    backgroundColor: colors.backgroundPrimary,
  },
  landscape: {paddingHorizontal: PADDING + styles.homeScreen.landscapeContainer.horizontalSpacing},
}));

/** Stands in a scene that cannot show what it was opened for, with a way back to the first one. */
export function SomethingWentWrongScreen() {
  const {formatMessage} = useIntl();
  const {mergeIfLandscape} = useIfLandscape();
  const navigation = useNavigation();
  // With three scenes on the stack the length is 3, so popToTop runs. With one, dismissScene runs.
  const goHome = () => {
    // The only scene of a sheet has no other one to go back to.
    const isAlone = navigation?.getNavigationState().length === 1;
    // A lone scene whose navigation offers no dismissScene falls through to popToTop.
    if (isAlone && navigation.dismissScene) navigation.dismissScene();
    else navigation?.popToTop();
  };
  return (
    <View style={mergeIfLandscape([styles.landscape], [styles.screen])}>
      <FailureMessage />
      <StyledButton
        size={BUTTON_SIZES.LARGE}
        variant={BUTTON_VARIANTS.PRIMARY}
        label={formatMessage(messages.goToHome)}
        onPress={goHome}
      />
    </View>
  );
}
