/**
 * Loads the Zoom package when called, and gives undefined if that throws.
 */
export function loadZoomPackage(): object | undefined {
  try {
    return require('@zoom/react-native-videosdk');
  } catch {
    return undefined;
  }
}
