import {
  type ComponentType,
  createContext,
  memo,
  type ReactNode,
  useCallback,
  useContext,
  useMemo,
} from 'react';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {formatDate} from '../../locales/dates';
import {useApplicationConfig} from '../contexts/ApplicationConfigContext';
import {injectValue} from '../contexts/injectValue';
import {useIsRTL} from '../kit/styles/rtl';
import {useActiveLocale, useLayoutDirection, useTextLanguage} from './activeLocale';
import {formatIntlMessage} from './formatMessage';
import {getDefaultLocale, getLanguageFromLocale} from './language';
import {getDirection, getLocalisedStrings} from './locale';
import {getTranslatedField} from './translatedField';
import type {IntlContextValue, IntlFormatter} from './types';

/** A view outside the provider shows each text's own default. */
export const IntlContext = createContext<IntlContextValue>({
  locale: 'en',
  localeId: 'en',
  language: 'en',
  defaultLocale: 'en',
  direction: 'ltr',
  messages: {},
});

export const useIntlContext = (): IntlContextValue => useContext(IntlContext);

export const connectIntlContext = injectValue('intlContext', useIntlContext);

/** Formats texts and dates in the active locale. Each function stays the same until what it reads changes. */
export function useIntl(): IntlFormatter {
  const {locale, messages} = useIntlContext();
  const formatMessage = useCallback<IntlFormatter['formatMessage']>(
    (descriptor, values) => formatIntlMessage(descriptor, values, messages),
    [messages],
  );
  const formatInLocale = useCallback<IntlFormatter['formatDate']>(
    (instant, pattern) => formatDate(instant, pattern, locale),
    [locale],
  );
  return useMemo(() => ({formatMessage, formatDate: formatInLocale}), [formatMessage, formatInLocale]);
}

const withIntl = injectValue('intl', useIntl);

/** Gives a view the property `intl`. */
export const injectIntl = <Props extends object>(View: ComponentType<Props>) => memo(withIntl(View));

export type GetFormattedDynamicMessage = (source: object | undefined, field: string) => string | undefined;

/** Reads text fields of configured records in the active language. */
export function useFormattedDynamicMessage(): GetFormattedDynamicMessage {
  const {localeId} = useIntlContext();
  return useCallback((source, field) => getTranslatedField(source, field, localeId), [localeId]);
}

export const withFormattedDynamicMessage = injectValue(
  'getFormattedDynamicMessage',
  useFormattedDynamicMessage,
);

/** Gives the views below it the texts, dates and direction of the active locale. */
export function IntlProvider({children}: {children?: ReactNode}) {
  const {locale, externalMessages} = useActiveLocale();
  const defaultLocale = ApplicationConfig.getDefaultLocale(useApplicationConfig()) || getDefaultLocale();

  // Views read their styles while they are drawn, and must be drawn anew once the layout has turned.
  const isRTL = useIsRTL();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new value reaches them all
  const value = useMemo(() => {
    const language = getLanguageFromLocale(locale);
    const base = {locale, language, defaultLocale, direction: getDirection(language)};
    const strings = getLocalisedStrings(base);
    return {
      ...base,
      localeId: locale,
      locale: strings.locale,
      messages: {...strings.messages, ...externalMessages},
    };
  }, [locale, defaultLocale, externalMessages, isRTL]);

  useLayoutDirection({locale, direction: value.direction, messages: value.messages});
  useTextLanguage(locale);

  return <IntlContext value={value}>{children}</IntlContext>;
}
