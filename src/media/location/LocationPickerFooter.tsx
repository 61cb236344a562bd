/*
 * The bar below the map, with the button that sends the current position to the conversation. It
 * keeps no state of its own: currentLocation from the parent decides both how the button looks and
 * whether a press does anything. A press with a position dispatches sendLocation and then leaves
 * the screen.
 */
import {useSelector} from 'react-redux';
import type {ConversationId} from '../../core/records';
import {BetweenSides} from '../../shell/screens/BetweenSides';
import {getUsersState, type RootState} from '../../state/rootState';
import {useActions} from '../../state/useActions';
import {getChatUserId} from '../../state/users/usersSelectors';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {CurrentLocation} from './useCurrentLocation';

const i18nLabels = defineMessages({shareCurrentLocation: 'Share Current Location'});
/**
 * Kept outside the component, so useActions is given the same object on every render.
 */
const creators = {sendLocation: conversationActions.sendLocation};

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  footer: {paddingVertical: 20, paddingHorizontal: 12},
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: colors.backgroundWhite,
  },
  text: {...textTypes.body_S_bold, color: colors.textBlack, flexShrink: 1},
  waitingText: {color: colors.textLightGray},
}));
/**
 * Icon takes its colour as a prop, so its two colours are here and those of the text in the
 * styles. Both switch on currentLocation and should change together.
 */
const variables = StyleSheet.generateVariables(({colors}) => ({
  iconColor: colors.iconBlack,
  waitingColor: colors.iconLightGray,
}));

/** Sends the place once it is known. */
export function LocationPickerFooter({
  currentLocation,
  conversationId,
}: {
  currentLocation?: CurrentLocation;
  conversationId: ConversationId;
}) {
  const navigation = useNavigation();
  const {sendLocation} = useActions(creators);
  // Selects the id alone, so other changes in the users' state don't render the footer again.
  const sender = useSelector((state: RootState) => getChatUserId(getUsersState(state)));

  const share = () => {
    // The button turns grey while the position is unknown but still takes presses, so they have to
    // be stopped here. Otherwise sendLocation would get no location and the screen would close.
    if (!currentLocation) return;
    sendLocation({location: currentLocation, conversationId, sender});
    // Follows at once, without waiting for a result of sendLocation, so the picker closes before
    // it is known whether the message arrived.
    navigation?.goBack();
  };

  return (
    <BetweenSides isAboveBottom>
      <Accessibility.View style={styles.footer}>
        <Accessibility.Button id={testConstants.shareLocationButton} onPress={share} style={styles.button}>
          <Icon
            name={ICON_NAMES.LOCATION}
            size={18}
            color={currentLocation ? variables.iconColor : variables.waitingColor}
          />
          <FormattedMessage
            {...i18nLabels.shareCurrentLocation}
            style={[styles.text, !currentLocation && styles.waitingText]}
          />
        </Accessibility.Button>
      </Accessibility.View>
    </BetweenSides>
  );
}
