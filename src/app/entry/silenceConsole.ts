import {LogBox} from 'react-native';
import {platform} from '../../platform/platform';

/** A native host reads the messenger's own log; the console of its app stays free of ours. */
export function silenceConsole(): void {
  if (platform.isWeb) return;
  const silent = () => {};
  console.log = silent;
  console.error = silent;
  LogBox.ignoreAllLogs();
}
