/*
 * Finds the user's position through a host module or an optional package and offers it to React
 * views as state. `getLocation` starts a search, and the result comes later through one of two
 * callbacks, which fill `currentLocation` or raise `isError`. Switched-off location services are
 * the exception: they lead to an alert with a way to the settings.
 */
import {useCallback, useState} from 'react';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {openLocationSettings} from '../../platform/device/appSettings';
import {optionalGeolocation} from '../../platform/device/optionalGeolocation';
import {hostModules} from '../../platform/host/hostModules';
import type {GeolocationOptions, GeolocationPositionRecord} from '../../platform/host/hostModuleTypes';
import {MissingPackageError} from '../../platform/missingPackage';
import {PermissionsProvider} from '../../platform/providers/permissionsProvider';
import {useIsMounted} from '../../ui-foundation/contexts/hooks';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {ALERT_ACTION_TYPES, showAlert} from '../../ui-foundation/kit/overlays/AlertBox';
import {handleButtonCase} from '../alertButtons';
import {isCoordinate} from './coordinates';

const i18nLabels = defineMessages({
  notNow: 'Not Now',
  openSettings: 'Open Settings',
  locationServices: 'Turn On Location Services',
  enableLocationServices:
    'Location services are currently disabled. Please enable them in your device settings to share your location',
});

/** The codes of the W3C's geolocation. */
const POSITION_UNAVAILABLE = 2;
const TIMEOUT = 3;

/**
 * Both times are milliseconds: the search may take ten seconds, and a cached position may be up to
 * ten seconds old.
 */
const OPTIONS = {enableHighAccuracy: false, timeout: 10_000, maximumAge: 10_000};

export interface CurrentLocation {
  latitude: number;
  longitude: number;
  /** Metres, as a text. */
  accuracy: string;
}

/** Whether the app has what asks the user for their place, and what finds it. */
export const canFindLocation = (): boolean =>
  PermissionsProvider.isAvailable() &&
  Boolean(hostModules.QLRGeolocation?.getCurrentPosition ?? optionalGeolocation);

/** Native hosts bring a module, React Native apps a package. False where there is neither, so that nothing is ever answered. */
export function getCurrentPosition(
  onSuccess: (position: GeolocationPositionRecord) => void,
  onError: (error: {code: number}) => void,
  options: GeolocationOptions,
): boolean {
  const {QLRGeolocation} = hostModules;
  // The host's module goes first when both exist. It takes the options before the callbacks, the
  // package after them, so the two calls can't share an argument list.
  if (QLRGeolocation?.getCurrentPosition) QLRGeolocation.getCurrentPosition(options, onSuccess, onError);
  else if (optionalGeolocation) optionalGeolocation.getCurrentPosition(onSuccess, onError, options);
  else {
    const error = new MissingPackageError('geolocation', '@react-native-community/geolocation');
    Logger.error(LOG_GROUPS.CONVERSATION_MESSAGES, 'No location could be found', error);
    return false;
  }
  return true;
}

function openSettings(): void {
  const host = hostModules.QLRSettings;
  // The host's own settings screen goes first; the platform's is the fallback.
  if (host?.openLocationSettings) host.openLocationSettings();
  else void openLocationSettings();
}

/** Where the user is. `isError` stays until the picker is opened anew. */
export function useCurrentLocation() {
  const {formatMessage} = useIntl();
  const [currentLocation, setCurrentLocation] = useState<CurrentLocation>();
  const [isError, setIsError] = useState(false);
  const isMounted = useIsMounted();

  const getLocation = useCallback(() => {
    const askForLocationServices = () =>
      showAlert(
        formatMessage(i18nLabels.locationServices),
        formatMessage(i18nLabels.enableLocationServices),
        handleButtonCase([
          {title: formatMessage(i18nLabels.notNow), type: ALERT_ACTION_TYPES.CANCEL},
          {
            title: formatMessage(i18nLabels.openSettings),
            onPress: openSettings,
          },
        ]),
      );

    const succeed = ({coords}: GeolocationPositionRecord) => {
      // An unusable position counts as a failure and leaves an earlier `currentLocation` as it
      // was.
      if (!isCoordinate(coords)) return setIsError(true);
      const {latitude, longitude, accuracy} = coords;
      // An accuracy of 12.5 is kept as "12.5". The fallback keeps `String` from writing "null" or
      // "undefined" for a missing one.
      setCurrentLocation({latitude, longitude, accuracy: String(accuracy ?? '')});
    };
    const fail = ({code}: {code: number}) => {
      // The answer can arrive after the view is gone; an alert would then appear over whatever
      // came next.
      if (!isMounted()) return;
      // Returns before `setIsError`, so this case shows the alert alone.
      if (code === POSITION_UNAVAILABLE) return askForLocationServices();
      // A timeout is expected and isn't logged, but it still raises `isError`. Code 1, for
      // example, does both.
      if (code !== TIMEOUT) Logger.error(LOG_GROUPS.CONVERSATION_MESSAGES, 'Unhandled error code:', code);
      setIsError(true);
    };
    // On false neither callback will ever run, so the error has to be raised here.
    if (!getCurrentPosition(succeed, fail, OPTIONS)) setIsError(true);
  }, [formatMessage, isMounted]);

  return {currentLocation, isError, getLocation};
}
