/*
 * Keeps the screen on through an optional package. It is required once, as the module loads, and
 * without it both calls do nothing.
 */
import type {KeepAwake} from '../services';

interface KeepAwakePackage {
  activateKeepAwake(): void;
  deactivateKeepAwake(): void;
}

function loadPackage(): KeepAwakePackage | undefined {
  try {
    return require('@sayem314/react-native-keep-awake');
  } catch {
    return undefined;
  }
}

const optionalPackage = loadPackage();

export const keepAwake: KeepAwake = {
  activate: () => optionalPackage?.activateKeepAwake(),
  deactivate: () => optionalPackage?.deactivateKeepAwake(),
};
