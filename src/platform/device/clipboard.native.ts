/*
 * Copies text through an optional package, and answers false when that can't be loaded.
 */
import type {Clipboard} from '../services';

interface ClipboardPackage {
  default: {setString(text: string): void};
}

function loadPackage(): ClipboardPackage | undefined {
  try {
    return require('@react-native-clipboard/clipboard');
  } catch {
    return undefined;
  }
}

export const clipboard: Clipboard = {
  async copyText(text) {
    // The empty object keeps the destructuring from throwing without the package.
    const {default: store} = loadPackage() ?? {};
    store?.setString(text);
    return store !== undefined;
  },
};
