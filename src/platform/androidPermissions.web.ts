import {PermissionsProvider} from './providers/permissionsProvider';

/** Asks for several permissions in one go. Answers whether all are granted; an empty list is. */
export async function requestAndroidPermissions(permissions: readonly string[]): Promise<boolean> {
  const answers = await Promise.all(permissions.map(PermissionsProvider.request));
  return answers.every(answer => answer === PermissionsProvider.getResults().GRANTED);
}
