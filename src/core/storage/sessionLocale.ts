import {Storage} from './storage';

export const SessionLocaleKey = 'qlr-session-locale';

/** The locale that a restarted messenger begins with, after the layout direction has changed. */
export const getSessionLocale = (): Promise<string | undefined> =>
  Storage.get(SessionLocaleKey).then(
    locale => locale ?? undefined,
    () => undefined,
  );

export const setSessionLocale = (locale: string): Promise<void> =>
  Storage.set(SessionLocaleKey, locale).catch(() => {});

export const removeSessionLocale = (): Promise<void> => Storage.remove(SessionLocaleKey).catch(() => {});

/** A restart that is still to come begins with the language in use, not with the one that asked for it. */
export async function keepSessionLocaleInStep(locale: string): Promise<void> {
  if (await getSessionLocale()) await setSessionLocale(locale);
}
