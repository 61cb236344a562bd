/*
 * A screen that shows the current position and offers to send it. useCurrentLocation is the one
 * source: its position feeds the map, the recentre button and the footer, and its error puts a
 * message in place of the map. LocationMap fills the map ref, through which moveTo animates. The
 * footer is rendered in every state, also while there is no position yet.
 */
import {useEffect, useRef} from 'react';
import {View} from 'react-native';
import type {ConversationId} from '../../core/records';
import type {MapHandle} from '../../platform/providers/contracts';
import {ErrorView} from '../../shell/errors/ErrorView';
import {BetweenSides} from '../../shell/screens/BetweenSides';
import {messengerStatusBarStyles} from '../../shell/screens/messengerStatusBarStyles';
import {useStatusBarEntry} from '../../shell/screens/useStatusBarEntry';
import {useAppStateChange} from '../../ui-foundation/contexts/appStateChange';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {MediaPreviewHeader} from '../preview/MediaPreviewHeader';
import {regionAround} from './coordinates';
import {LocationMap} from './LocationMap';
import {LocationPickerFooter} from './LocationPickerFooter';
import {RECENTRE_TIME, RecentreButton, useMaps} from './mapParts';
import {useCurrentLocation} from './useCurrentLocation';

const i18nLabels = defineMessages({
  shareLocation: 'Share Location',
  errorLocation: 'Unable to show location preview at the moment. Please try again later.',
});

/** Milliseconds in which the map goes to the first position. */
const FIRST_MOVE_TIME = 800;
/**
 * Size and distance are shared by the waiting loader and the recentre button, so the button
 * appears exactly where the loader was.
 */
const BUTTON_SIZE = 36;
const BUTTON_DISTANCE = 12;

const styles = StyleSheet.generate(({colors, textTypes, metrics}) => ({
  scene: {flex: 1, paddingBottom: metrics.footerPadding, backgroundColor: colors.backgroundBlack},
  title: {...textTypes.body_S_light, color: colors.textWhite, textAlign: 'center'},
  body: {flex: 1},
  map: {flex: 1},
  error: {flex: 1, justifyContent: 'center', paddingHorizontal: 10},
  waiting: {
    position: 'absolute',
    top: BUTTON_DISTANCE,
    right: BUTTON_DISTANCE,
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    borderRadius: 8,
    backgroundColor: colors.backgroundWhite,
  },
}));
const variables = StyleSheet.generateVariables(({styles: {link}}) => ({
  linkColor: link?.color as string | undefined,
}));

/** Shows the user where they are, and sends it. */
export function LocationPicker({
  conversationId,
  isFocused,
}: {
  conversationId: ConversationId;
  isFocused?: boolean;
}) {
  const {formatMessage} = useIntl();
  const navigation = useNavigation();
  const {currentLocation, isError, getLocation} = useCurrentLocation();
  // Without a provider the screen still works: LocationMap shows the position as text, and the
  // recentre button is left out, as there is no map to move.
  const maps = useMaps();
  const map = useRef<MapHandle>(null);
  useStatusBarEntry(messengerStatusBarStyles.lightStatusBarStyle, isFocused);

  // Asks on mount, and again if getLocation becomes another function, so it has to keep its
  // identity between renders.
  useEffect(() => getLocation(), [getLocation]);
  // The user may have switched the location on in the meantime.
  useAppStateChange(current => {
    // Other states, such as the move to the background, ask for nothing.
    if (current === 'active') getLocation();
  });

  // Does nothing before the first position or while no map is mounted, for instance when the error
  // is shown. It uses the position of the render it was made in, so the recentre button goes to
  // the one on display.
  const moveTo = (time: number) =>
    currentLocation && map.current?.animateToRegion(regionAround(currentLocation), time);
  // Reduced to a boolean so that the effect below runs when a position appears, not for each new
  // position object. Three positions in a row give one slow move.
  const hasLocation = currentLocation !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: later positions move the map's region alone
  useEffect(() => {
    // Also runs after the first render, when there is usually no position; the check skips the
    // move then. Should the position go away and come back, the map makes this move again.
    if (hasLocation) moveTo(FIRST_MOVE_TIME);
  }, [hasLocation]);

  return (
    <View style={styles.scene}>
      <MediaPreviewHeader
        onDismiss={() => navigation?.goBack()}
        renderTitle={() => <FormattedMessage {...i18nLabels.shareLocation} style={styles.title} />}
      />
      <BetweenSides style={styles.body}>
        {isError ? (
          <ErrorView error={formatMessage(i18nLabels.errorLocation)} containerStyle={styles.error} />
        ) : (
          <View style={styles.map}>
            <LocationMap ref={map} maps={maps} currentLocation={currentLocation} />
            {!hasLocation && <Loader backgroundStyle={styles.waiting} />}
            {hasLocation && maps && (
              <RecentreButton
                size={BUTTON_SIZE}
                distance={BUTTON_DISTANCE}
                iconSize={16}
                pressedColor={variables.linkColor}
                onPress={() => moveTo(RECENTRE_TIME)}
              />
            )}
          </View>
        )}
      </BetweenSides>
      <LocationPickerFooter currentLocation={currentLocation} conversationId={conversationId} />
    </View>
  );
}
