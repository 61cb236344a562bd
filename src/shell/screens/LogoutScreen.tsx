/*
 * Tells the user that the session is over, in the brand's own words and with its picture where the
 * configuration has them, and otherwise with a built-in title and an error icon. One customisation
 * record feeds the picture, the texts and the button label. The header's back button and the
 * go-back handler share one dismissal, whereas the button only calls onPress.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {Icon} from '../../ui-foundation/icons/Icon';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useFormattedDynamicMessage} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {BUTTON_SIZES, BUTTON_VARIANTS} from '../../ui-foundation/kit/buttons/buttonTypes';
import {StyledButton} from '../../ui-foundation/kit/buttons/StyledButton';
import {FormattedDynamicMessage} from '../../ui-foundation/kit/FormattedDynamicMessage';
import {ThemedNetworkImage} from '../../ui-foundation/kit/images/ThemedNetworkImage';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useActiveCallDismissRootPresenter} from '../contexts/dismissal';
import {getErrorColor} from '../errors/ErrorView';
import {SceneHeader} from '../header/SceneHeader';
import {useGoBackHandler} from '../useGoBackHandler';
import {useFocusOnMessage} from './useFocusOnMessage';

/** For a brand that says nothing itself. */
const messages = defineMessages({agentEndedSessionTitle: 'Session Ended'});

/**
 * The icon is smaller than the picture but stands in a box of the picture's height, so the title
 * begins at the same place with either: 40 of icon in a height of 48.
 */
const ICON_SIZE = 40;
const PICTURE_SIZE = 48;

/**
 * With flexGrow the content fills the scroll view and is centred when it is short, yet can grow
 * past the screen and scroll when it is long. The side margin adds 12 to the theme's landscape
 * spacing, so a spacing of 20 gives 32.
 */
const styles = StyleSheet.generate(({styles, colors, on, textTypes}) => ({
  screen: {flex: 1, backgroundColor: styles.body.backgroundColor},
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: 12 + styles.homeScreen.landscapeContainer.horizontalSpacing,
  },
  icon: {height: PICTURE_SIZE},
  picture: {height: PICTURE_SIZE, width: PICTURE_SIZE},
  title: {...textTypes.title_XXXL_light, color: on.page(colors.primary), textAlign: 'center', marginTop: 20},
  description: {...textTypes.body_S_bold, color: on.page(colors.textHeader), textAlign: 'center'},
  button: {marginTop: 8},
}));

/** Shown when the user's session has ended. The button opens a fresh messenger. */
export const LogoutScreen = memo(function LogoutScreen({onPress}: {onPress: () => void}) {
  // Without a configured logout screen an empty record stands in, so the lookups below need no
  // null checks.
  const logoutScreen = CustomizationConfig.getLogoutScreen(useOtherConfigs()) ?? {};
  const getText = useFormattedDynamicMessage();
  // Without a label no button is drawn, and going back is the way out that remains.
  const buttonLabel = getText(logoutScreen, 'buttonLabel');
  // A description alone is enough to hold back the built-in title, which would otherwise stand
  // above the brand's own words.
  const hasWords = getText(logoutScreen, 'title') || getText(logoutScreen, 'description');
  const message = useFocusOnMessage();
  const dismiss = useActiveCallDismissRootPresenter();
  useGoBackHandler(dismiss);
  return (
    <View style={styles.screen}>
      <SceneHeader onBackPress={dismiss} />
      <Accessibility.ScrollView contentContainerStyle={styles.content}>
        {logoutScreen.icon ? (
          <ThemedNetworkImage resource={logoutScreen} mediaId="icon" style={styles.picture} />
        ) : (
          <View style={styles.icon}>
            <Icon name="error" size={ICON_SIZE} color={getErrorColor('page')} />
          </View>
        )}
        {hasWords ? (
          <FormattedDynamicMessage ref={message} src={logoutScreen} messageId="title" style={styles.title} />
        ) : (
          <FormattedMessage {...messages.agentEndedSessionTitle} ref={message} style={styles.title} />
        )}
        <FormattedDynamicMessage src={logoutScreen} messageId="description" style={styles.description} />
        {buttonLabel && (
          <StyledButton
            size={BUTTON_SIZES.LARGE}
            variant={BUTTON_VARIANTS.PRIMARY}
            label={buttonLabel}
            onPress={() => onPress()}
            buttonContainerStyle={styles.button}
          />
        )}
      </Accessibility.ScrollView>
    </View>
  );
});
