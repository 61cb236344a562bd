// biome-ignore lint/correctness/useReactNativePlatformComponents: callers ask for the platform first
import {type Permission, PermissionsAndroid} from 'react-native';

/** Asks for several of Android's permissions in one dialog, and gives those that are granted. */
export async function requestTogether(permissions: readonly string[]): Promise<string[]> {
  const answers: Record<string, string> = await PermissionsAndroid.requestMultiple(
    permissions as Permission[],
  );
  return permissions.filter(permission => answers[permission] === PermissionsAndroid.RESULTS.GRANTED);
}
