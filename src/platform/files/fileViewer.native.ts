import {hostModules} from '../host/hostModules';
import {MissingPackageError} from '../missingPackage';
import {withoutFileScheme} from './filePath';

interface FileViewerPackage {
  default: {open(path: string, options?: object): Promise<void>};
}

function loadPackage(): FileViewerPackage {
  try {
    return require('react-native-file-viewer');
  } catch {
    throw new MissingPackageError('file viewer', 'react-native-file-viewer');
  }
}

/** Shows a local file in one of the device's apps. Fails when none can show it. */
export async function openFile(url: string): Promise<void> {
  const viewer = hostModules.QLRFileViewer;
  if (viewer?.open) await viewer.open(url);
  else await loadPackage().default.open(withoutFileScheme(url), {showOpenWithDialog: true});
}
