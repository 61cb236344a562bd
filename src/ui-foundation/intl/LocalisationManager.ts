/*
 * Decides which locale holds and tells the rest of the messenger. An update narrows the wanted
 * locale to a supported one, informs the chat server, announces the locale and then announces its
 * external texts, fetching them if they are not stored yet. The configuration must be set before
 * the first update, because the choice of locale and the files both depend on it. Views are not
 * called directly; they learn of changes through the two events.
 */
import {DeviceInfo} from '../../core/device';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ChatUser} from '../../core/records';
import type {MessageTable} from '../../locales/types';
import {rtlHelpers, setIsRTL} from '../kit/styles/rtl';
import {getDefaultLocale, getLanguageFromLocale, hasRTLContent} from './language';
import {
  getExternalLocaleData,
  getLocaleOfTexts,
  getSupportedLocale,
  isLocaleExternallySupported,
  type SupportedLocales,
} from './locale';

type UserContextService = (user: {locale: string}) => Promise<ChatUser | undefined>;

interface AppConfigLocaleData extends SupportedLocales {
  externalLocaleFiles?: Readonly<Record<string, string>>;
}

interface UpdateOptions {
  /** The locale of a take-off, which the server is told in the handshake. */
  isInitial?: boolean;
  onSuccess?: (user: ChatUser | undefined) => void;
}

/**
 * One shared empty table stands for "no external texts", so whoever receives it must not write
 * into it.
 */
const NO_MESSAGES: MessageTable = {};

let current: LocalisationManager | undefined;
/**
 * Held outside the class, so the service stays in place when initialize makes a new manager.
 */
let updatedUserContextService: UserContextService | undefined;

/** Only a plain record of texts can be laid over the built-in texts; a served error page or list can't. */
function toMessageTable(body: unknown): MessageTable {
  if (typeof body !== 'object' || body === null || Array.isArray(body)) {
    throw new Error('The external locale file is no record of texts');
  }
  // Drops single entries that are not text: {user: "Toi", rows: 5} becomes {user: "Toi"}.
  return Object.fromEntries(Object.entries(body).filter(([, text]) => typeof text === 'string'));
}

/** Owns the active locale: every wanted locale goes through it, and it announces the one that holds. */
export class LocalisationManager {
  readonly deviceLocale = DeviceInfo.getDeviceLocale();
  parentLocale = getDefaultLocale();
  /**
   * Fetched texts by resolved locale. An entry exists only after a successful fetch, and a missing
   * one is what makes the next update try again.
   */
  readonly externalLocaleDataMap = new Map<string, MessageTable>();
  appConfigLocaleData: AppConfigLocaleData = {};
  countryCode: string | undefined;

  /**
   * Replaces the current manager, and with it the locale, configuration and fetched texts.
   */
  static initialize(): LocalisationManager {
    current = new LocalisationManager();
    return current;
  }

  static getInstance(): LocalisationManager {
    return current ?? LocalisationManager.initialize();
  }

  /** The client hands in how the chat server is told about the user's locale. */
  static provideUserContextService(service: UserContextService): void {
    updatedUserContextService = service;
  }

  /**
   * These readers do not create a manager: before the first initialize or getInstance they give
   * undefined.
   */
  static getDeviceLocale = () => current?.deviceLocale;
  static getParentLocale = () => current?.parentLocale;
  static getCountryCode = () => current?.countryCode;
  static isRTL = rtlHelpers.isRTLNow;
  static getApplicationLocale = () => current?.parentLocale || current?.deviceLocale;
  static getDefaultLocale = getDefaultLocale;

  static getExternalLocaleData(locale: string | undefined): MessageTable {
    return (locale && current?.externalLocaleDataMap.get(locale)) || NO_MESSAGES;
  }

  setAppConfigLocaleData(data: AppConfigLocaleData): void {
    this.appConfigLocaleData = data;
  }

  setLocale(locale: string | undefined): Promise<void> {
    return this.updateLocale(locale, {isInitial: true});
  }

  setCountryCode(code: string | undefined): void {
    this.countryCode = code;
  }

  /**
   * The locale is announced before any waiting, so views switch at once and the external texts
   * follow. Without an external file the second event still comes, with an empty table.
   */
  async updateLocale(
    wanted: string | undefined,
    {isInitial = false, onSuccess}: UpdateOptions = {},
  ): Promise<void> {
    const locale = getSupportedLocale({...this.appConfigLocaleData, locale: wanted});
    // Not awaited, so a slow or failing server does not hold up the switch on screen.
    if (!isInitial) tellServer(locale, onSuccess);

    // Set before the event, so that a listener asking for the application locale already gets the
    // new one. It is also what the check after the fetch compares with.
    this.parentLocale = locale;
    InternalEventEmitter.getInstance().emit('UPDATE_LOCALE', {locale});
    Logger.info(LOG_GROUPS.LOCALIZATION, `Current locale set to "${locale}"`);
    if (wanted) this.warnOfOtherLanguage(wanted, locale);

    const {externalLocaleFiles} = this.appConfigLocaleData;
    // Tests for the entry, not its content, so a file that held no usable texts is not fetched
    // again.
    const isFetched = this.externalLocaleDataMap.has(locale);
    if (!isFetched && isLocaleExternallySupported({locale, externalLocaleFiles})) {
      await this.fetchExternalLocaleData(locale);
      // Another locale may have become active meanwhile; these texts are not in its language.
      if (this.parentLocale !== locale) return;
    }
    InternalEventEmitter.getInstance().emit('EXTERNAL_LOCALE_DATA_READY', {
      externalLocaleData: this.externalLocaleDataMap.get(locale) ?? NO_MESSAGES,
    });
  }

  /** Turns the layout to the locale's direction. For use while the messenger is off screen. */
  async checkAndUpdateAppDirection(locale: string): Promise<void> {
    const isWantedRTL = hasRTLContent(getLanguageFromLocale(locale));
    // Sets the direction only when it differs from the present one, so repeated calls for the same
    // direction change nothing.
    if ((await rtlHelpers.isRTL()) !== isWantedRTL) setIsRTL(isWantedRTL);
  }

  private warnOfOtherLanguage(wanted: string, locale: string): void {
    const {defaultLocale = getDefaultLocale(), externalLocaleFiles} = this.appConfigLocaleData;
    // The language of the texts that will show is compared with the wanted one, not the exact
    // locale. If fr is wanted but only German is supported, de shows and a warning is logged; for
    // de-AT the language is the same and the log stays quiet.
    const shown = getLocaleOfTexts({locale, language: getLanguageFromLocale(locale), defaultLocale});
    const isOther = getLanguageFromLocale(shown) !== getLanguageFromLocale(wanted);
    // An external file for the wanted locale also prevents the warning, since its texts are still
    // to come.
    if (isOther && !isLocaleExternallySupported({locale: wanted, externalLocaleFiles})) {
      Logger.warn(LOG_GROUPS.LOCALIZATION, `There are no texts for "${wanted}": those for "${shown}" show`);
    }
  }

  private async fetchExternalLocaleData(locale: string): Promise<void> {
    const {externalLocaleFiles} = this.appConfigLocaleData;
    // Catches a failed request as well as a body that is no record of texts. The map stays
    // untouched and the error goes no further, so updateLocale carries on and announces an empty
    // table.
    try {
      const body = await getExternalLocaleData({locale, externalLocaleFiles});
      this.externalLocaleDataMap.set(locale, toMessageTable(body));
    } catch (error) {
      Logger.error(LOG_GROUPS.LOCALIZATION, 'Error while fetching external locale file', error);
    }
  }
}

function tellServer(locale: string, onSuccess: UpdateOptions['onSuccess']): void {
  // Without a service the whole chain is skipped. A rejection is only logged, because the locale
  // on screen does not depend on the server's answer.
  updatedUserContextService?.({locale}).then(onSuccess, error =>
    Logger.warn(LOG_GROUPS.LOCALIZATION, 'The chat server did not take over the locale', error),
  );
}
