// @vitest-environment jsdom
import {act, cleanup, render, screen} from '@testing-library/react';
import {memo} from 'react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {setSettingsInUse} from '../../core/settingsInUse';
import {getSessionLocale} from '../../core/storage/sessionLocale';
import {webSettings} from '../../platform/webSettings.web';
import {ApplicationConfigContext} from '../contexts/ApplicationConfigContext';
import {rtlHelpers} from '../kit/styles/rtl';
import {FormattedTime} from './FormattedDate';
import {FormattedMessage} from './FormattedMessage';
import {IntlProvider, useFormattedDynamicMessage, useIntlContext} from './IntlProvider';
import {LocalisationManager} from './LocalisationManager';

const emitter = InternalEventEmitter.getInstance();
/**
 * The host's callback, shared by the tests and reset before each, so that calls can be counted.
 */
const reInitActionHandler = vi.fn();

const Context = () => {
  const {locale, language, direction} = useIntlContext();
  return <p>{[locale, language, direction].join(' ')}</p>;
};

/** Reads its direction while it is drawn, as all styles do. */
const Aligned = memo(function Aligned() {
  // The view is memoised and has no properties, so only a new context value draws it again. It
  // shows the turned layout only if the provider renews its value when the direction changes.
  useIntlContext();
  return <p>{rtlHelpers.isRTLNow() ? 'on the right' : 'on the left'}</p>;
});

beforeEach(() => {
  // A new manager starts without the locale, configuration and fetched texts of the test before.
  LocalisationManager.initialize();
  reInitActionHandler.mockReset();
  setSettingsInUse({chatClientSettings: {native: true}, reInitActionHandler});
});

afterEach(() => {
  cleanup();
  setSettingsInUse(undefined);
  // The direction is a setting of the platform, not of the React tree, so unmounting does not turn
  // it back.
  webSettings.set({isRTL: false});
});

/**
 * Emits the event directly, without the manager, so the locale is not narrowed to the supported
 * ones first. The async act lets state updates and pending promises settle before the test goes
 * on.
 */
const switchTo = (locale: string) => act(async () => emitter.emit('UPDATE_LOCALE', {locale}));

test('texts follow the locale, with what the brand lays over them until the next one', async () => {
  const text = <FormattedMessage id="document" defaultMessage="Documents" />;
  const {container, unmount} = render(text);
  // Without a provider the table of messages is empty, so the default text shows. The built-in
  // text is the singular "Document", which tells the two sources apart.
  expect(container.textContent).toBe('Documents');
  unmount();

  render(<IntlProvider>{text}</IntlProvider>);
  expect(screen.getByText('Document')).toBeTruthy();
  await act(async () =>
    emitter.emit('EXTERNAL_LOCALE_DATA_READY', {externalLocaleData: {document: 'Paperwork'}}),
  );
  expect(screen.getByText('Paperwork')).toBeTruthy();
  await switchTo('en-GB');
  // The switch of locale has dropped the external "Paperwork", and no new external texts have been
  // announced.
  expect(screen.getByText('Document')).toBeTruthy();
});

test('the dates have the tag of the texts, the rest the language of the locale', async () => {
  render(
    <IntlProvider>
      <Context />
    </IntlProvider>,
  );
  await switchTo('sr_RS');
  // The first part is the tag of the texts that were found, sr-Latn, and not the sr_RS that was
  // asked for; the language and direction come from the requested locale.
  expect(screen.getByText('sr-Latn sr ltr')).toBeTruthy();
  expect(webSettings.get().language).toBe('sr-RS');
});

test('a language that runs the other way turns the layout, asks the host once, and is there after a restart', async () => {
  // Such a host loads the app's code anew.
  setSettingsInUse({chatClientSettings: {native: false}, reInitActionHandler});
  render(
    <IntlProvider>
      <Aligned />
    </IntlProvider>,
  );
  await switchTo('ar');
  expect(screen.getByText('on the right')).toBeTruthy();
  // Texts that arrive after the turn draw the provider again, which must not ask the host a second
  // time.
  await act(async () => emitter.emit('EXTERNAL_LOCALE_DATA_READY', {externalLocaleData: {}}));
  // Hebrew runs in the same direction as Arabic, so this switch needs no turn and the count stays
  // at one.
  await switchTo('he');

  expect(webSettings.get().isRTL).toBe(true);
  expect(reInitActionHandler).toHaveBeenCalledTimes(1);
  expect(reInitActionHandler.mock.calls[0][0]).toBe('LANGUAGE_DIRECTION_CHANGE');
  // The last locale is the one stored, although the host was asked during the switch to Arabic.
  expect(await getSessionLocale()).toBe('he');
});

test.each([
  [true, '9:05 PM'],
  [false, '21:05'],
])('with 12 hours set to %s the evening reads %s', (hour12, time) => {
  // The date is built from local parts, so it reads 21:05 in whatever time zone the test runs.
  render(
    <ApplicationConfigContext value={{otherConfigs: {settings: {hour12}}}}>
      <FormattedTime timeStamp={new Date(2024, 2, 5, 21, 5).getTime()} />
    </ApplicationConfigContext>,
  );
  expect(screen.getByText(time)).toBeTruthy();
});

const Label = ({translations}: {translations?: object}) => (
  <p>{useFormattedDynamicMessage()({label: 'Start', langVsTranslatedFieldValues: translations}, 'label')}</p>
);

// The active locale is zh-TW in each row. The order is the exact locale, then the bare language,
// then the first entry of the same language in the order of the record: zh-HK before zh-CN in the
// fourth row. An empty translation counts as none and leaves the configured label.
test.each([
  ['its locale', {zh: {label: '开始'}, 'zh-TW': {label: '開始'}}, '開始'],
  ['its language where its locale lacks the text', {zh: {label: '开始'}, 'zh-TW': {}}, '开始'],
  ['its language', {zh: {label: '开始'}, 'zh-HK': {label: '開始'}}, '开始'],
  ['the first locale of its language', {'zh-HK': {label: '開始'}, 'zh-CN': {label: '开始'}}, '開始'],
  ['none where the translation is empty', {zh: {label: ''}}, 'Start'],
  ['none where there are no translations', undefined, 'Start'],
])('a configured text is translated by %s', async (_, translations, shown) => {
  render(
    <IntlProvider>
      <Label translations={translations} />
    </IntlProvider>,
  );
  await switchTo('zh-TW');
  expect(screen.getByText(shown)).toBeTruthy();
});
