import {useState} from 'react';
import {View} from 'react-native';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {useGetMapViewComponent, useGetMarkerComponent} from '../../platform/providers/maps';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {withOpacity} from '../../ui-foundation/theme/colors';

/** By the theme mode. */
export const USER_INTERFACE_STYLE = {DEFAULT: 'light', DARK: 'dark'} as const;

/** Milliseconds in which the map goes back to its place. */
export const RECENTRE_TIME = 300;

export const placeMessages = defineMessages({location: 'Location'});

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  recentre: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.borderMediumGray,
    backgroundColor: colors.backgroundWhite,
  },
  pin: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: colors.backgroundWhite,
  },
  tile: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 12},
  name: {...textTypes.body_S_light, textAlign: 'center'},
}));
const variables = StyleSheet.generateVariables(({colors, on}) => ({
  iconBlack: colors.iconBlack,
  placeColor: on.template(colors.iconPrimary),
  focusedColor: colors.activeIconFocused,
}));

/** The views of the maps provider. An app without one shows places without a map. */
export function useMaps() {
  const [maps] = useState(() => {
    try {
      // biome-ignore lint/correctness/useHookAtTopLevel: neither of them keeps a state
      return {MapView: useGetMapViewComponent(), Marker: useGetMarkerComponent()};
    } catch (error) {
      Logger.error(LOG_GROUPS.CONVERSATION_MESSAGES, 'Places are shown without a map', error);
      return undefined;
    }
  });
  return maps;
}

export type Maps = ReturnType<typeof useMaps>;

/** The mark on the map. Its disc keeps it legible on a dark one. */
export const Pin = ({size}: {size: number}) => (
  <View style={[styles.pin, {width: 1.5 * size, height: 1.5 * size}]}>
    <Icon name={ICON_NAMES.LOCATION} size={size} color={variables.iconBlack} lineHeightRatio={1} />
  </View>
);

interface RecentreButtonProps {
  size: number;
  /** From the edges of the map. */
  distance: number;
  iconSize: number;
  /** Of the icon and the border while it is pressed. */
  pressedColor?: string;
  onPress: () => void;
}

/** Brings the map back to its place. */
export function RecentreButton({
  size,
  distance,
  iconSize,
  pressedColor = variables.focusedColor,
  onPress,
}: RecentreButtonProps) {
  const {formatMessage} = useIntl();
  const highlight = withOpacity(pressedColor, 0.8);
  return (
    <Accessibility.Pressable
      accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_goToCurrentLocation)}}
      onPress={onPress}
      style={({pressed}) => [
        styles.recentre,
        {width: size, height: size, top: distance, right: distance},
        pressed && {borderColor: highlight},
      ]}
    >
      {({pressed}) => (
        <Icon
          name={ICON_NAMES.CROSS_HAIR}
          size={iconSize}
          color={pressed ? highlight : variables.iconBlack}
          lineHeightRatio={1}
        />
      )}
    </Accessibility.Pressable>
  );
}

/** A place without a map: its degrees, or only the word where there are none. */
export function PlaceName({label, color = variables.placeColor}: {label?: string; color?: string}) {
  const {formatMessage} = useIntl();
  return (
    <View style={styles.tile}>
      <Icon name={ICON_NAMES.LOCATION} size={24} color={color} lineHeightRatio={1} />
      <Accessibility.Text style={[styles.name, {color}]}>
        {label ?? formatMessage(placeMessages.location)}
      </Accessibility.Text>
    </View>
  );
}
