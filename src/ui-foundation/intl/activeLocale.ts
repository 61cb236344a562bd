import {useEffect, useInsertionEffect, useLayoutEffect, useState} from 'react';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {settingsInUse} from '../../core/settingsInUse';
import {keepSessionLocaleInStep, setSessionLocale} from '../../core/storage/sessionLocale';
import type {MessageTable} from '../../locales/types';
import {layoutDirection} from '../../platform/screen/layoutDirection';
import {rtlHelpers, setIsRTL} from '../kit/styles/rtl';
import {requestReInit} from '../reInit';
import {LocalisationManager} from './LocalisationManager';
import {getDefaultLocale} from './language';
import type {LanguageDirection, MessageDescriptor} from './types';

interface ActiveLocale {
  locale: string;
  /** What a brand lays over the built-in texts. */
  externalMessages: MessageTable;
}

function readManager(): ActiveLocale {
  const locale = LocalisationManager.getApplicationLocale() ?? getDefaultLocale();
  return {locale, externalMessages: LocalisationManager.getExternalLocaleData(locale)};
}

/** Follows the locale that the manager announces. Its external texts come after it. */
export function useActiveLocale(): ActiveLocale {
  const [active, setActive] = useState(readManager);

  // Also while the messenger is hidden.
  useInsertionEffect(() => {
    const emitter = InternalEventEmitter.getInstance();
    const onLocale = ({locale}: {locale: string}) => setActive({locale, externalMessages: {}});
    const onExternalMessages = ({externalLocaleData}: {externalLocaleData: MessageTable}) =>
      setActive(({locale}) => ({locale, externalMessages: externalLocaleData}));

    emitter.on('UPDATE_LOCALE', onLocale);
    emitter.on('EXTERNAL_LOCALE_DATA_READY', onExternalMessages);
    return () => {
      emitter.off('UPDATE_LOCALE', onLocale);
      emitter.off('EXTERNAL_LOCALE_DATA_READY', onExternalMessages);
    };
  }, []);

  return active;
}

/** Tells the platform in which language the texts are. Nobody knows "pt_BR" there. */
export const useTextLanguage = (locale: string): void =>
  useLayoutEffect(() => layoutDirection.setLanguage(locale.replaceAll('_', '-')), [locale]);

interface TextDirection {
  locale: string;
  direction: LanguageDirection;
  /** Absent until the first texts are there. */
  messages: MessageTable | undefined;
}

/**
 * Turns the layout when the texts run the other way. What the host itself shows can't turn, so it is asked to open the
 * messenger anew. A host that has to load its page again finds the locale in the store.
 */
export function useLayoutDirection({locale, direction, messages}: TextDirection): void {
  useEffect(() => {
    if (!messages) return;
    let isCurrent = true;
    const formatMessage = ({id, defaultMessage}: MessageDescriptor) => messages[id] || defaultMessage;

    rtlHelpers.isRTL().then(isRTL => {
      const isWantedRTL = direction === 'rtl';
      if (!isCurrent) return;
      if (isRTL === isWantedRTL) {
        void keepSessionLocaleInStep(locale);
        return;
      }
      setIsRTL(isWantedRTL);
      requestReInit('LANGUAGE_DIRECTION_CHANGE', formatMessage);
      if (!settingsInUse.isNativeApp()) setSessionLocale(locale);
    });
    return () => {
      isCurrent = false;
    };
  }, [locale, direction, messages]);
}
