import type {ApplicationConfigRecord, ChatSettings} from './types';
import {namesOf} from './utils/names';

/** Changes that a messenger on screen can't take over: its host is asked to open it anew. */
export const RE_INIT_REASONS = namesOf('THEME_CHANGED', 'FONT_SCALE_CHANGED', 'LANGUAGE_DIRECTION_CHANGE');
export type ReInitReason = keyof typeof RE_INIT_REASONS;

/** The texts of a dialog that tells the user why the messenger has to be opened anew. */
export interface ReInitDetails {
  intlValues: {title: string; description: string; cancelCta: string; actionCta: string};
}
export type ReInitActionHandler = (reason: ReInitReason, details: ReInitDetails) => void;

/** What texts and styles depend on. */
export interface SettingsInUse {
  chatClientSettings: ChatSettings;
  applicationConfig?: ApplicationConfigRecord;
  reInitActionHandler?: ReInitActionHandler;
}

let current: SettingsInUse | undefined;

export function setSettingsInUse(client: SettingsInUse | undefined): void {
  current = client;
}

/** The client that runs, as far as the folders below the store may know it. */
export const settingsInUse = {
  getAppSettings: () => current?.chatClientSettings,
  getApplicationConfig: () => current?.applicationConfig,
  getReInitActionHandler: () => current?.reInitActionHandler,
  isNativeApp: () => current?.chatClientSettings.native,
};
