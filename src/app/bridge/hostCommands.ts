/*
 * Connects the events that a native host sends to the messenger client's methods. One table holds
 * a function for each command, and subscribeToHostCommands subscribes them all under their own
 * names, apart from those meant for Android alone. Boot is the exception in the table: its
 * function comes from the caller, because booting takes more than one call to the client. Payloads
 * arrive unchecked, so the types here describe what a host should send and not what is certain to
 * come.
 */
import type {ThemeMode} from '../../core/appearance';
import type {LoggerConfig} from '../../core/logger/logger';
import {asNumber} from '../../core/recordReaders';
import type {LooseRecord} from '../../core/records';
import type {ChatSettings, SignedInUser} from '../../core/types';
import {hostEvents} from '../../platform/host/hostEvents';
import {platform} from '../../platform/platform';
import type {MessengerNotification} from '../../sync/push/messengerNotification';
import {QLRMessengerClient} from '../client/api';

/** The take-off settings, and what the bridge itself needs. */
export interface BootCommand extends ChatSettings {
  /**
   * Transports are functions, which a host cannot send; the flag asks for the bridge's own log
   * transport instead.
   */
  loggerConfig?: Omit<LoggerConfig, 'transports'> & {hasCustomTransport?: boolean};
  videoCallProvider?: string;
}

/** What a native host can ask of the messenger, and what each command carries. */
interface HostCommands {
  boot: BootCommand;
  updateUser: SignedInUser;
  updateCustomUser: LooseRecord;
  logout: unknown;
  closeMessenger: unknown;
  updateLanguage: {locale: string};
  updateWidget: {id: string; details: LooseRecord};
  updateThemeMode: {themeMode: ThemeMode};
  goBack: unknown;
  closeConversation: unknown;
  deleteConversation: unknown;
  clearSession: unknown;
  closeAllConversations: unknown;
  deleteAllConversations: unknown;
  getUnreadMessagesCount: unknown;
  updateClientContext: LooseRecord;
  updateConversationContext: {conversationId?: string; context: LooseRecord};
  updateUserContext: LooseRecord;
  getNoOfOpenConversations: unknown;
  getAuthSessionStatus: unknown;
  onUpdatePusherToken: string | {pusherToken?: string};
  handlePushNotification: MessengerNotification;
}

/**
 * Ties each function to its command's payload, so a command added to HostCommands does not compile
 * until the table handles it.
 */
type Commands = {[Name in keyof HostCommands]: (payload: HostCommands[Name]) => void};

/**
 * On other platforms these are not subscribed at all, so sending them there has no effect.
 */
const ANDROID_COMMANDS: readonly string[] = ['onUpdatePusherToken', 'handlePushNotification'];

const client = QLRMessengerClient;

/**
 * The keys are the event names that the host uses, so renaming one breaks the hosts. Commands
 * without a payload are wrapped so that whatever the host sends along does not reach the client as
 * an argument.
 */
const hostCommands = (boot: Commands['boot']): Commands => ({
  boot,
  updateUser: user => client.updateUser(user),
  updateCustomUser: customUser => client.updateCustomUser(customUser),
  logout: () => client.cleanUp(),
  closeMessenger: () => client.closeMessenger(),
  // Taking the payload apart like this works only because null has been replaced by an empty
  // object before; locale is then undefined.
  updateLanguage: ({locale}) => client.updateLocale(locale),
  updateWidget: widget => client.updateWidget(withNumericTime(widget)),
  updateThemeMode: ({themeMode}) => client.updateThemeMode(themeMode),
  goBack: () => client.goBack(),
  closeConversation: () => client.closeConversation(),
  deleteConversation: () => client.deleteConversation(),
  clearSession: () => client.clearSession(),
  closeAllConversations: () => client.closeAllConversations(),
  deleteAllConversations: () => client.deleteAllConversations(),
  getUnreadMessagesCount: () => client.getUnreadMessagesCount(),
  updateClientContext: context => client.updateClientContext(context),
  updateConversationContext: context => client.updateConversationContext(context),
  updateUserContext: context => client.updateUserContext(context),
  getNoOfOpenConversations: () => client.getNumberOfOpenConversations(),
  getAuthSessionStatus: () => client.getAuthSessionStatus(),
  // The token may come bare or inside an object, and an empty payload passes on undefined.
  onUpdatePusherToken: token =>
    client.updatePushToken(typeof token === 'string' ? token : token?.pusherToken),
  handlePushNotification: notification => client.handlePushNotification(notification),
});

/** A native host sends times as texts, some of them as dates. */
function withNumericTime(widget: HostCommands['updateWidget']): HostCommands['updateWidget'] {
  const updatedAt = widget.details?.updatedAt;
  // Without a time the widget goes on unchanged, so no updatedAt key is added to it.
  if (updatedAt == null) return widget;
  // "1700000000000" becomes the number, while "2026-12-24" is no number and stays the text it was.
  // The copies leave the host's own object untouched.
  return {...widget, details: {...widget.details, updatedAt: asNumber(updatedAt) ?? updatedAt}};
}

/**
 * Nothing here takes the subscriptions back, so it should run once; BootManager sees to that by
 * having a single instance.
 */
export function subscribeToHostCommands(boot: Commands['boot']): void {
  for (const [name, run] of Object.entries(hostCommands(boot))) {
    if (!platform.isAndroid && ANDROID_COMMANDS.includes(name)) continue;
    // A native host sends null for nothing, and whatever is thrown here would end its app.
    hostEvents.subscribe('QLRGlobalEventEmitter', name, payload => run((payload ?? {}) as never));
  }
}
