/*
 * Checks and tidies the settings that a host passes in. adaptChatClientSettings returns a new
 * record in one shape, findSettingsError gives the message for settings that can't be used, and
 * findUnknownChoices lists choices that are merely unknown. The checks read only `id` of a user,
 * so a user who has just `userId` passes only if the settings were adapted first.
 */
import {EXPECTED_THEMES} from '../../core/appearance';
import {LANDING_SCREENS, MESSENGER_SCOPES} from '../../core/landingScreens';
import {EXPECTED_SKINS} from '../../core/skins';
import type {ChatSettings, HostUser} from '../../core/types';
import {compactObject, hasNoItems} from '../../core/utils/objects';
import {isCaseId} from '../../state/conversations/chatConversationSelectors';
import {isAnonymousUser} from '../../state/users/chatUser';

export const INVALID_SETTINGS =
  'Error in takeOff: provided settings is not valid, missing one of appId, environment / environmentUrl or locale';
export const INVALID_USER =
  'Error in takeOff: provided user in settings is not valid, missing one of user id or hash';

export const isFilledText = (value: unknown): boolean => typeof value === 'string' && value !== '';

export const isValidUser = (user: HostUser | undefined): boolean =>
  Boolean(user?.id) && !isAnonymousUser(user);

export const isValidSkin = (skin: string | undefined): boolean =>
  EXPECTED_SKINS.some(expected => expected === skin);

export const isValidSettings = ({appId, locale, environment, environmentUrl}: ChatSettings): boolean =>
  isFilledText(appId) && isFilledText(locale) && (isFilledText(environment) || isFilledText(environmentUrl));

/** A host may call the user's id `userId`, and may number its users. */
export function adaptUser(user: HostUser): HostUser;
export function adaptUser(user: HostUser | undefined): HostUser | undefined;
export function adaptUser(user: HostUser | undefined): HostUser | undefined {
  // A missing or empty user goes back untouched, so it gains no `id` key and
  // adaptChatClientSettings can still recognise it as nobody.
  if (!user || hasNoItems(user)) return user;
  const {userId, ...fields} = user;
  // `userId` counts only when `id` is null or undefined; if both are given, `id` wins.
  const id = user.id ?? userId;
  // The number 42 becomes '42'. The `id &&` keeps a missing id from turning into the text
  // 'undefined', which isValidUser would take for a real id.
  return compactObject({...fields, id: id && String(id)});
}

/** The host's own record stays as it is. A native host writes null for what it leaves out. */
export function adaptChatClientSettings(settings: ChatSettings): ChatSettings {
  const given = compactObject(settings);
  const {environment} = given;
  const user = adaptUser(given.user);
  // The two adapted fields come after the spread, so they replace the host's: 'prod' becomes
  // 'PROD', and an environment that isn't text becomes undefined.
  return {
    ...given,
    environment: typeof environment === 'string' ? environment.toUpperCase() : undefined,
    // An empty one is nobody.
    user: hasNoItems(user) ? undefined : user,
  };
}

export function findSettingsError(settings: ChatSettings): string | undefined {
  // The first error wins, so a wrong user is reported only once the settings themselves are
  // complete.
  if (!isValidSettings(settings)) return INVALID_SETTINGS;
  if (!hasNoItems(settings.user) && !isValidUser(settings.user)) return INVALID_USER;
  return undefined;
}

/**
 * `satisfies` makes a key that ChatSettings doesn't have a compile error.
 */
const CHOICES = {
  skin: EXPECTED_SKINS,
  themeMode: EXPECTED_THEMES,
  scope: Object.values(MESSENGER_SCOPES),
  landingScreen: Object.values(LANDING_SCREENS),
} satisfies {[Name in keyof ChatSettings]?: readonly string[]};

/** What is wrong with settings that don't keep the messenger from starting. */
export const findUnknownChoices = (settings: ChatSettings): string[] =>
  Object.entries(CHOICES).flatMap(([name, choices]) => {
    const value = settings[name];
    // An unset or empty choice is no mistake. A case id is in none of the lists, so it is
    // recognised separately.
    const isKnown = !value || choices.some(choice => choice === value) || isCaseId(String(value));
    return isKnown ? [] : [`${name} should be one of ${choices.join(', ')}`];
  });
