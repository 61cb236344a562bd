/*
 * Makes a table of readers for the take-off settings from one helper, which binds a field name and
 * later looks it up in the settings it is handed. The type is imported as Settings because the
 * table itself takes the name ChatSettings.
 */
import type {ChatSettings as Settings} from '../types';

/**
 * Name keeps its literal type, so field('appId') gives a reader typed as Settings['appId'].
 */
const field =
  <Name extends string>(name: Name) =>
  (settings: Settings | undefined): Settings[Name] =>
    settings?.[name];

/** One reader for each field of the take-off settings; an absent record or field gives nothing. */
export const ChatSettings = {
  getAppId: field('appId'),
  getLocale: field('locale'),
  getUserSettings: field('user'),
  getClientContext: field('clientContext'),
  getUserContext: field('userContext'),
  getSessionStorage: field('sessionStorage'),
  getAutoTrigger: field('autoTrigger'),
  getDisableAttachment: field('disableAttachment'),
  getEnableClose: field('enableClose'),
  getDevice: field('device'),
  getMode: field('mode'),
  getVariant: field('variant'),
  getScope: field('scope'),
  getLandingScreen: field('landingScreen'),
  getDisableHeader: field('disableHeader'),
  getContainer: field('container'),
  getSkin: field('skin'),
  getMeetingId: field('meetingId'),
  getOtp: field('otp'),
  getSessionOrigin: field('sessionOrigin'),
  getDisableAnalytics: field('disableAnalytics'),
  getStreamEvent: field('streamEvent'),
  getCustomUser: field('customUser'),
};
