/*
 * Shows a place from a message and opens it in a maps app on a press. LocationMessage lets valid
 * coordinates through to Place, which derives the region and the label from them and draws a map,
 * a button or both. useOpenInMaps supplies the open function that they share. The memo compares
 * latitude and longitude alone, so other changes to the attachment don't render the message again.
 */
import {memo, useEffect, useMemo, useRef} from 'react';
import {View} from 'react-native';
import {platform} from '../../platform/platform';
import type {Coordinate, MapHandle} from '../../platform/providers/contracts';
import {showActionsSheet} from '../../shell/actions-sheet/showActionsSheet';
import type {TemplateProps} from '../../shell/attachments/attachmentViews';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {useAccessibilityContext} from '../../ui-foundation/kit/accessible/AccessibilityContext';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useThemeMode} from '../../ui-foundation/theme/ThemeContext';
import {getLocationLabel, isCoordinate, regionAround} from './coordinates';
import {
  Pin,
  PlaceName,
  placeMessages,
  RECENTRE_TIME,
  RecentreButton,
  USER_INTERFACE_STYLE,
  useMaps,
} from './mapParts';
import {MAP_ACTIONS, openMapsInAndroid, openMapsInIOS} from './openMaps';

const i18nLabels = defineMessages({
  openGoogleMaps: 'Open in Google Maps',
  openAppleMaps: 'Open in Apple Maps',
});

/**
 * The map and the button fill the same area. With a screen reader on, both are rendered, and the
 * button lies on top because it comes later; the recentre button comes after both and stays
 * reachable.
 */
const styles = StyleSheet.create({fill: {flex: 1}, map: StyleSheet.absoluteFill});

/** Hands the place to a maps app. On iPhones the user chooses which. */
function useOpenInMaps(place: Coordinate, label: string) {
  const {formatMessage} = useIntl();
  // Filled while Place renders its button. When the map itself takes the press, there is no such
  // button and the ref is null.
  const button = useRef<View>(null);
  const open = () => {
    // Android gets no sheet: the place is handed over at once and the function ends here.
    if (platform.isAndroid) return void openMapsInAndroid({...place, label});
    showActionsSheet({
      actions: [
        {id: MAP_ACTIONS.GOOGLE, label: formatMessage(i18nLabels.openGoogleMaps)},
        {id: MAP_ACTIONS.APPLE, label: formatMessage(i18nLabels.openAppleMaps)},
      ],
      closeMenuAccessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_closeMapActionsMenu),
      buttonRef: button,
      // The id of the chosen action is passed on as the map type, so the ids in the list above
      // must be values that openMapsInIOS takes.
      handleAction: ({id}) => void openMapsInIOS({...place, label, mapType: id}),
    });
  };
  return {button, open};
}

function Place({latitude, longitude}: Coordinate) {
  const maps = useMaps();
  const map = useRef<MapHandle>(null);
  const themeMode = useThemeMode();
  const isScreenReaderEnabled = useAccessibilityContext()?.isScreenReaderEnabled;
  // Keyed by the two numbers, since an object made on each render would defeat the memo. The
  // effect below depends on this: it runs again when the region is a new object.
  const region = useMemo(() => regionAround({latitude, longitude}), [latitude, longitude]);
  const coordinate = useMemo(() => ({latitude, longitude}), [latitude, longitude]);
  const label = getLocationLabel(coordinate);
  const spokenLabel = `${useIntl().formatMessage(placeMessages.location)} ${label}`;
  const {button, open} = useOpenInMaps(coordinate, label);

  useEffect(() => {
    // Waits one frame, then jumps to the region without animation, as the time is 0. The cleanup
    // cancels a frame still pending, so a region that has been replaced is not applied late.
    // Without a map the ref is null and nothing happens.
    const frame = requestAnimationFrame(() => map.current?.animateToRegion(region, 0));
    return () => cancelAnimationFrame(frame);
  }, [region]);

  // What a map tells a screen reader, and whether that can press it, depends on its package.
  const needsButton = !maps || isScreenReaderEnabled;
  return (
    <View style={styles.fill}>
      {maps && (
        <maps.MapView
          ref={map}
          style={styles.map}
          region={region}
          moveOnMarkerPress={false}
          onPress={needsButton ? undefined : open}
          onPoiClick={open}
          testID="mapView"
          accessibilityLabel={spokenLabel}
          userInterfaceStyle={USER_INTERFACE_STYLE[themeMode]}
        >
          <maps.Marker coordinate={coordinate} onPress={open} tracksViewChanges={false}>
            <Pin size={20} />
          </maps.Marker>
        </maps.MapView>
      )}
      {needsButton && (
        <Accessibility.Pressable
          ref={button}
          accessibilityConfig={{accessibilityLabel: spokenLabel}}
          onPress={open}
          style={styles.map}
        >
          {!maps && <PlaceName label={label} />}
        </Accessibility.Pressable>
      )}
      {maps && (
        <RecentreButton
          size={30}
          distance={10}
          iconSize={14}
          onPress={() => map.current?.animateToRegion(region, RECENTRE_TIME)}
        />
      )}
    </View>
  );
}

/** A place that somebody has sent, on a small map. A press opens it in a maps app. */
export const LocationMessage = memo(
  function LocationMessage({attachment}: TemplateProps<{latitude?: unknown; longitude?: unknown}>) {
    // Missing values, strings and numbers out of range, such as a latitude of 91, end at a plain
    // PlaceName, which shows the word for a location and cannot be pressed.
    return isCoordinate(attachment) ? (
      <Place latitude={attachment.latitude} longitude={attachment.longitude} />
    ) : (
      <PlaceName />
    );
  },
  ({attachment: one}, {attachment: other}) =>
    one.latitude === other.latitude && one.longitude === other.longitude,
);
