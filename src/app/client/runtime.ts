/*
 * Applies what the host changes while the messenger exists: locale, contexts, widgets, theme, font
 * scale and logging. A change usually takes two ways. It is written into `chatClientSettings`,
 * from which a later session begins, and it goes to the running one through the store, an event or
 * a manager. Store actions pass through the queue, so these functions may be called before a
 * session has begun. The settings are replaced by a new object and not changed in place.
 */
import type {ThemeMode} from '../../core/appearance';
import {chatSession} from '../../core/chatSession';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {LOG_GROUPS, Logger, type LoggerConfig} from '../../core/logger/logger';
import type {LooseRecord} from '../../core/records';
import {compactObject, hasNoItems} from '../../core/utils/objects';
import {CONVERSATION_ACTION_TYPES, USER_ACTION_TYPES} from '../../state/actions/types';
import {WIDGET_ACTION_TYPES} from '../../state/widgets/widgetsReducer';
import {getIntlContextValue} from '../../ui-foundation/intl/locale';
import {buildStyles} from '../../ui-foundation/theme/buildStyles';
import {sanitizeContext} from './contexts';
import {emitAndLogMessengerEvents} from './hostReports';
import type {MessengerClient} from './MessengerClient';
import {dispatchStoreActionSafely} from './storeActionQueue';
import {isFilledText} from './takeOffSettings';

/** Turns the layout to the locale's direction while the messenger is off screen; on screen, its own views see to it. */
export function checkAppDirection({
  isMounted,
  chatClientSettings,
  localisationManager,
}: MessengerClient): void {
  const {locale} = chatClientSettings;
  if (!isMounted && locale) localisationManager.checkAndUpdateAppDirection(locale);
}

export function updateIntlContextValue(client: MessengerClient): void {
  const {applicationConfig, chatClientSettings} = client;
  client.intlContextValue = getIntlContextValue({applicationConfig, locale: chatClientSettings.locale});
}

/**
 * Stores the locale first, because the steps below read it from the client's settings and not from
 * the argument.
 */
export function updateLocale(client: MessengerClient, locale: string): void {
  // Without a locale no later session could begin.
  if (!isFilledText(locale)) return;
  client.chatClientSettings = {...client.chatClientSettings, locale};
  // Taken before the request, so that the answer is measured against the session that asked.
  const session = chatSession.get();
  client.localisationManager.updateLocale(locale, {
    // A session that has yet to begin tells the server by itself.
    isInitial: !client.isBootCompleted,
    onSuccess: user => {
      // The store outlives a change of user. An answer that comes after its session has ended
      // would otherwise write the former user into the store of the next one.
      if (!session.isOver) client.store?.dispatch({type: USER_ACTION_TYPES.UPDATE_USER, payload: {user}});
    },
  });
  checkAppDirection(client);
  updateIntlContextValue(client);
}

/**
 * Adds to the context and does not replace it: {plan} followed by {city} leaves both in the
 * settings, and a repeated key takes the later value. The action carries just the new part. A
 * context with nothing in it is reported to the host and changes nothing.
 */
export function updateUserContext(client: MessengerClient, given: LooseRecord): void {
  const context = sanitizeContext(given);
  if (hasNoItems(context)) {
    emitAndLogMessengerEvents('UPDATE_USER_CONTEXT_FAILED', {
      error: 'Error in updateUserContext: user context in not valid',
    });
    return;
  }
  const {userContext, ...settings} = client.chatClientSettings;
  client.chatClientSettings = {...settings, userContext: {...userContext, ...context}};
  dispatchStoreActionSafely(client, {type: USER_ACTION_TYPES.USER_CONTEXT_UPDATE, payload: context});
}

/**
 * Works as `updateUserContext` does, but the payload wraps the context in a field of its own,
 * which the reducer of this action has to expect.
 */
export function updateClientContext(client: MessengerClient, given: LooseRecord): void {
  const context = sanitizeContext(given);
  if (hasNoItems(context)) {
    emitAndLogMessengerEvents('UPDATE_CLIENT_CONTEXT_FAILED', {
      error: 'Error in updateClientContext: client context in not valid',
    });
    return;
  }
  const {clientContext, ...settings} = client.chatClientSettings;
  client.chatClientSettings = {...settings, clientContext: {...clientContext, ...context}};
  dispatchStoreActionSafely(client, {
    type: CONVERSATION_ACTION_TYPES.CLIENT_CONTEXT_UPDATE,
    payload: {context},
  });
}

/** A native host writes null for what it leaves out. */
export function updateConversationContext(client: MessengerClient, update: LooseRecord): void {
  dispatchStoreActionSafely(client, {
    type: CONVERSATION_ACTION_TYPES.CONVERSATION_CONTEXT_UPDATE,
    payload: compactObject(update),
  });
}

export function updateWidget(client: MessengerClient, payload: LooseRecord): void {
  dispatchStoreActionSafely(client, {type: WIDGET_ACTION_TYPES.UPDATE_WIDGET, payload});
}

function rebuildStyles({applicationConfig, chatClientSettings: chatSettings}: MessengerClient): void {
  buildStyles({applicationConfig, chatSettings});
}

/**
 * The mode goes into the settings so that it also holds after a change of user, which carries them
 * over. Mounted views are told by an event; without them the styles are rebuilt here.
 */
export function updateThemeMode(client: MessengerClient, themeMode: ThemeMode): void {
  client.chatClientSettings = {...client.chatClientSettings, themeMode};
  client.appearance.setThemeMode(themeMode);
  if (client.isMounted) InternalEventEmitter.getInstance().emit('UPDATE_THEME', {themeMode});
  else rebuildStyles(client);
}

export function onWindowResized(client: MessengerClient, fontScale: number): void {
  // A resize that leaves the font scale as it was costs no rebuild.
  if (fontScale === client.fontScale) return;
  client.fontScale = fontScale;
  if (!client.isMounted) rebuildStyles(client);
}

export function closeMessenger({goBack}: MessengerClient): void {
  goBack?.();
  Logger.info(LOG_GROUPS.MESSENGER_ACTION, 'Application closed');
}

/**
 * An empty configuration leaves the logger as it is.
 */
export function setLoggerConfig(config: LoggerConfig): void {
  if (!hasNoItems(config)) Logger.updateConfig(config);
}
