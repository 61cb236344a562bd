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
