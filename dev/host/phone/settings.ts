import {APP_ID} from '../../server/brand/appId';

/** The take-off settings that the address asks for: `?skin=MODERN&theme=DARK&locale=ar&user=42&scope=…&landing=…`. */
export async function readSettings(search: string): Promise<Record<string, unknown>> {
  const query = new URLSearchParams(search);
  const given = {
    locale: query.get('locale'),
    skin: query.get('skin'),
    themeMode: query.get('theme'),
    scope: query.get('scope'),
    landingScreen: query.get('landing'),
    user: await signIn(query.get('user')),
  };
  return {
    appId: APP_ID,
    environmentUrl: location.origin,
    locale: 'en',
    isCobrowsingEnabled: true,
    ...Object.fromEntries(Object.entries(given).filter(([, value]) => value)),
  };
}

/** The brand's server knows who has signed in there, and vouches for them. */
export async function signIn(id: string | null) {
  if (!id) return undefined;
  const answer = await fetch(`/dev/signature?userId=${encodeURIComponent(id)}`);
  return {id, hash: (await answer.json()) as string};
}
