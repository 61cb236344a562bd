/*
 * Builds the request to open the messenger anew and hands it to the handler that the settings in
 * use provide. The reason and the kind of app choose a set of texts from one of two tables, and
 * the caller's formatter turns these into plain strings. Nothing is reopened here: that is up to
 * the handler.
 */
import {type ReInitReason, settingsInUse} from '../core/settingsInUse';

interface Text {
  id: string;
  defaultMessage: string;
}

interface ReInitTexts {
  title: Text;
  description: Text;
  cancelCta: Text;
  actionCta: Text;
}

export type FormatMessage = (text: Text) => string;

const cancelCta = {id: 'cancelCta', defaultMessage: 'Cancel'};
const reopenCta = {id: 'reopenCta', defaultMessage: 'OK'};

/**
 * Keyed by every reason, so that a new `ReInitReason` does not compile until it has its texts
 * here.
 */
export const I18N_LABELS_FOR_REOPENING_SDK: Readonly<Record<ReInitReason, ReInitTexts>> = {
  LANGUAGE_DIRECTION_CHANGE: {
    title: {id: 'reopenLanguageDirectionTitle', defaultMessage: 'Language Update'},
    description: {
      id: 'reopenLanguageDirectionDescription',
      defaultMessage:
        'Language settings have been updated. Simply reopen the chat to continue with the updated experience.',
    },
    cancelCta,
    actionCta: reopenCta,
  },
  FONT_SCALE_CHANGED: {
    title: {id: 'reopenFontSizeTitle', defaultMessage: 'Font Size Update'},
    description: {
      id: 'reopenFontSizeDescription',
      defaultMessage:
        'Font size has been updated. Simply reopen the chat to continue with the updated experience.',
    },
    cancelCta,
    actionCta: reopenCta,
  },
  THEME_CHANGED: {
    title: {id: 'reopenAppThemeTitle', defaultMessage: 'Theme Update'},
    description: {
      id: 'reopenAppThemeDescription',
      defaultMessage:
        'Theme has been updated. Simply reopen the chat to continue with the updated experience.',
    },
    cancelCta,
    actionCta: reopenCta,
  },
};

/**
 * Has a single key, so it can be read only where the reason is known to be that one.
 */
export const I18N_LABELS_FOR_RELOADING_SDK: Readonly<Record<'LANGUAGE_DIRECTION_CHANGE', ReInitTexts>> = {
  LANGUAGE_DIRECTION_CHANGE: {
    title: {id: 'reloadLanguageDirectionTitle', defaultMessage: 'Language Update'},
    description: {
      id: 'reloadLanguageDirectionDescription',
      defaultMessage:
        'Language settings have been updated. Reload the app to continue with the updated experience.',
    },
    cancelCta,
    actionCta: {id: 'reloadCta', defaultMessage: 'Reload'},
  },
};

/** Asks the host to open the messenger anew, with the texts of a dialog that tells the user why. */
export function requestReInit(reason: ReInitReason, formatMessage: FormatMessage): void {
  const mustReload = reason === 'LANGUAGE_DIRECTION_CHANGE' && !settingsInUse.isNativeApp();
  // TypeScript carries the check inside `mustReload` over to `reason`, as long as both stay
  // unassigned. A theme change thus says 'OK' in any app, a change of direction 'Reload' outside a
  // native one.
  const texts = mustReload ? I18N_LABELS_FOR_RELOADING_SDK[reason] : I18N_LABELS_FOR_REOPENING_SDK[reason];

  // Without a handler the call is skipped together with its arguments, so no text is formatted
  // either.
  settingsInUse.getReInitActionHandler()?.(reason, {
    intlValues: {
      title: formatMessage(texts.title),
      description: formatMessage(texts.description),
      cancelCta: formatMessage(texts.cancelCta),
      actionCta: formatMessage(texts.actionCta),
    },
  });
}
