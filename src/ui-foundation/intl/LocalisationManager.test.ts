/*
 * Checks how the manager resolves a locale, announces it, fetches external texts and informs the
 * server. The fetch is mocked, while the event emitter is the real shared one, and its listeners
 * write locales and text tables into a single list. That list thus shows both what was announced
 * and in which order. Each test starts with a new manager that supports French and German, with an
 * external file for both.
 */
import {afterEach, beforeEach, describe, expect, test, vi} from 'vitest';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {Logger} from '../../core/logger/logger';
import {getExternalDataFromUrl} from '../../core/rest/externalData';
import {webSettings} from '../../platform/webSettings.web';
import {LocalisationManager} from './LocalisationManager';

vi.mock('../../core/rest/externalData', () => ({getExternalDataFromUrl: vi.fn()}));

const fetchFile = vi.mocked(getExternalDataFromUrl);
const announced: unknown[] = [];
const onLocale = ({locale}: {locale: string}) => announced.push(locale);
const onTexts = ({externalLocaleData}: {externalLocaleData: object}) => announced.push(externalLocaleData);

let manager: LocalisationManager;

beforeEach(() => {
  announced.length = 0;
  fetchFile.mockReset();
  InternalEventEmitter.getInstance().on('UPDATE_LOCALE', onLocale);
  InternalEventEmitter.getInstance().on('EXTERNAL_LOCALE_DATA_READY', onTexts);
  manager = LocalisationManager.initialize();
  manager.setAppConfigLocaleData({
    supportedLocales: ['fr', 'de'],
    externalLocaleFiles: {fr: 'https://files.example/fr.json', de: 'https://files.example/de.json'},
  });
});

afterEach(() => {
  // The emitter outlives the test, so the same function must be taken off again; otherwise later
  // announcements would be recorded twice.
  InternalEventEmitter.getInstance().off('UPDATE_LOCALE', onLocale);
  InternalEventEmitter.getInstance().off('EXTERNAL_LOCALE_DATA_READY', onTexts);
  webSettings.set({isRTL: false});
});

describe('external texts', () => {
  test('are fetched once for a locale and all that resolve to it', async () => {
    fetchFile.mockResolvedValue({user: 'Toi', rows: 5});
    await manager.updateLocale('fr');
    await manager.updateLocale('fr-CA');
    expect(fetchFile.mock.calls).toEqual([['https://files.example/fr.json']]);
    // fr-CA resolves to fr, whose texts are already stored, so both updates announce the same pair
    // after one request. The number under rows is dropped, since only strings count as texts.
    expect(announced).toEqual(['fr', {user: 'Toi'}, 'fr', {user: 'Toi'}]);
  });

  // A failed request and a body of the wrong shape are treated alike: nothing is stored, the
  // update still resolves with an empty table, and the locale counts as not yet fetched.
  test.each([
    ['the request fails', () => Promise.reject(new Error('down'))],
    ['an error page comes back', () => Promise.resolve('<html>Not found</html>')],
    ['a list comes back', () => Promise.resolve(['a'])],
  ])('are tried again at the next update when %s', async (_, answer) => {
    fetchFile.mockImplementation(answer);
    await manager.updateLocale('fr');
    expect(announced).toEqual(['fr', {}]);
    await manager.updateLocale('fr');
    expect(fetchFile).toHaveBeenCalledTimes(2);
  });

  test('that come late are not laid over another language', async () => {
    // Replaced at once by the resolver of the pending promise, so the test decides when the French
    // answer arrives.
    let sendFrench = (_: object) => {};
    fetchFile
      .mockReturnValueOnce(
        new Promise(resolve => {
          sendFrench = resolve;
        }),
      )
      .mockResolvedValueOnce({user: 'Du'});
    // Not awaited, so that the German update overtakes it while its request is still open.
    const first = manager.updateLocale('fr');
    await manager.updateLocale('de');
    sendFrench({user: 'Toi'});
    await first;
    // The French texts are missing from the announcements but are kept for the next switch to
    // French, as the following line shows.
    expect(announced).toEqual(['fr', 'de', {user: 'Du'}]);
    expect(LocalisationManager.getExternalLocaleData('fr')).toEqual({user: 'Toi'});
  });
});

test('the server is told the locale that holds, and not at the start', async () => {
  const tellServer = vi.fn().mockResolvedValueOnce({userId: '1'}).mockRejectedValueOnce(new Error('down'));
  const onSuccess = vi.fn();
  LocalisationManager.provideUserContextService(tellServer);
  // setLocale marks the update as initial, which is what keeps the server from being called.
  await manager.setLocale('de');
  expect(tellServer).not.toHaveBeenCalled();

  await manager.updateLocale('fr_CA', {onSuccess});
  await manager.updateLocale('de', {onSuccess});
  expect(tellServer.mock.calls).toEqual([[{locale: 'fr'}], [{locale: 'de'}]]);
  // The second call is rejected, so onSuccess runs once; the locale changes to German all the
  // same.
  expect(onSuccess.mock.calls).toEqual([[{userId: '1'}]]);
  expect(LocalisationManager.getApplicationLocale()).toBe('de');
});

test('off screen the layout turns with the language', async () => {
  await manager.checkAndUpdateAppDirection('fa-IR');
  expect(webSettings.get().isRTL).toBe(true);
  await manager.checkAndUpdateAppDirection('en');
  expect(webSettings.get().isRTL).toBe(false);
});

test.each([
  ['xx', 'There are no texts for "xx": those for "en" show'],
  ['fr', 'There are no texts for "fr": those for "de" show'],
  ['de-AT', undefined],
])('whoever asks for "%s" reads in the log: %s', async (locale, line) => {
  const warn = vi.spyOn(Logger, 'warn').mockImplementation(() => {});
  // This replaces the whole configuration, external files included, so French has no texts from
  // anywhere. The xx row keeps the setup from beforeEach and falls back to English. For de-AT the
  // shown German is the language that was asked for, so nothing is logged.
  if (locale !== 'xx') manager.setAppConfigLocaleData({defaultLocale: 'de', supportedLocales: ['de']});
  await manager.setLocale(locale);
  expect(warn.mock.calls.map(([, title]) => title)).toEqual(line ? [line] : []);
  warn.mockRestore();
});
