import {Linking} from 'react-native';
import {platform} from '../platform';

/** Opens this app's page in the device's settings. */
export const openAppSettings = (): Promise<void> => Linking.openSettings();

/** Opens the page where the device's location is switched on. iPhones lead no further than to the app's own page. */
export async function openLocationSettings(): Promise<void> {
  if (platform.isIOS) await openAppSettings();
  else await Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS').catch(openAppSettings);
}
