import {hostModules} from '../host/hostModules';
import {MissingPackageError} from '../missingPackage';
import {platform} from '../platform';
import {filePackage} from '../providers/optionalFileManager';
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
  const path = withoutFileScheme(url);
  if (viewer?.open) await viewer.open(url);
  // The viewer's package first looks for apps, which Android hides from each other.
  else if (platform.isAndroid && filePackage) await filePackage.android.actionViewIntent(path, null);
  else await loadPackage().default.open(path, {showOpenWithDialog: true});
}
