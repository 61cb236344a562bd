import {platform} from '../platform/platform';
import {capitalise, toCapitals} from './letterCase';

/** Button titles in the letter case of the platform: "OPEN SETTINGS" on Android, "Open settings" elsewhere. */
export function handleButtonCase<T extends {title: string}>(actions: readonly T[]): T[] {
  return actions.map(action => ({
    ...action,
    title: platform.isAndroid ? toCapitals(action.title) : capitalise(action.title),
  }));
}
