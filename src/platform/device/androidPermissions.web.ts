import {PermissionsProvider} from '../providers/permissionsProvider';

/** Asks for several of Android's permissions in one dialog, and gives those that are granted. */
export async function requestTogether(permissions: readonly string[]): Promise<string[]> {
  const {GRANTED} = PermissionsProvider.getResults();
  const answers = await Promise.all(permissions.map(PermissionsProvider.request));
  return permissions.filter((_, index) => answers[index] === GRANTED);
}
