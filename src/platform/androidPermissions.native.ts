// biome-ignore lint/correctness/useReactNativePlatformComponents: only the Android side of a rule calls this
import {type Permission, PermissionsAndroid} from 'react-native';

/** Asks for several permissions in one go. Answers whether all are granted; an empty list is. */
export async function requestAndroidPermissions(permissions: readonly string[]): Promise<boolean> {
  const answers = await PermissionsAndroid.requestMultiple([...permissions] as Permission[]);
  return Object.values(answers).every(answer => answer === PermissionsAndroid.RESULTS.GRANTED);
}
