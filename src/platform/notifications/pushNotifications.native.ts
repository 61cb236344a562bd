// biome-ignore lint/correctness/useReactNativePlatformComponents: it is asked on Android only
import {PermissionsAndroid} from 'react-native';
import {platform} from '../platform';
import type {PushConfiguration, PushNotification, PushNotifications} from '../services';

type Texts = Record<string, string>;

interface RemoteMessage {
  notification?: {title?: string; body?: string};
  data?: Texts;
}

/** The package's functions, which take the messaging object of the app first. */
interface MessagingPackage {
  getMessaging(): object;
  getToken(messaging: object): Promise<string>;
  getAPNSToken(messaging: object): Promise<string | null>;
  registerDeviceForRemoteMessages(messaging: object): Promise<void>;
  requestPermission(messaging: object, permissions?: object): Promise<unknown>;
  onTokenRefresh(messaging: object, listener: (token: string) => void): void;
  onMessage(messaging: object, listener: (message: RemoteMessage) => void): void;
  onNotificationOpenedApp(messaging: object, listener: (message: RemoteMessage) => void): void;
}

interface Messaging {
  fcm: MessagingPackage;
  app: object;
}

interface DisplayedNotification {
  id?: string;
  title?: string;
  body?: string;
  data?: Texts;
  android?: {channelId?: string; ticker?: string; tag?: string; pressAction?: {id: string}};
}

interface NotificationEvent {
  type: number;
  detail: {notification?: DisplayedNotification};
}

interface Display {
  createChannel(channel: {id: string; name: string}): Promise<string>;
  displayNotification(notification: DisplayedNotification): Promise<string>;
  getDisplayedNotifications(): Promise<{id: string; notification: DisplayedNotification}[]>;
  /**
   * Android tells notifications apart by tag and id together, so withdraw hands over the tag as
   * well.
   */
  cancelDisplayedNotification(id: string, tag?: string): Promise<void>;
  onForegroundEvent(listener: (event: NotificationEvent) => void): void;
  onBackgroundEvent(listener: (event: NotificationEvent) => Promise<void>): void;
}

const PRESSED = 1;

/**
 * Both the require and getMessaging run inside the try, so a failure of either counts as having no
 * push service, and configure then stops after listening for taps.
 */
function loadMessaging(): Messaging | undefined {
  try {
    const fcm: MessagingPackage = require('@react-native-firebase/messaging');
    return {fcm, app: fcm.getMessaging()};
  } catch {
    return undefined;
  }
}

/**
 * Called at each use; once the package has loaded, require answers from its module cache. Callers
 * use optional chaining, so without the package their work quietly does nothing.
 */
function loadDisplay(): Display | undefined {
  try {
    return require('@notifee/react-native').default;
  } catch {
    return undefined;
  }
}

/**
 * Missing, empty or malformed text gives undefined, so a badly formed push is still reported, only
 * without its userInfo.
 */
function parseRecord(text: string | undefined): Record<string, unknown> | undefined {
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
}

/** The data of a push are texts only, so `userInfo` travels as JSON. */
function describe(data: Texts = {}, details: Partial<PushNotification>): PushNotification {
  // Later entries win. The sender's texts are spread first, so one that is named "title" yields to
  // the title in details, and one that is named "userInfo" is replaced by its parsed form.
  return {...data, data, userInfo: parseRecord(data.userInfo), ...details};
}

/**
 * A message is either tapped or received while the app is open, so foreground is the opposite of
 * userInteraction: onMessage passes false and gives foreground true, onNotificationOpenedApp
 * passes true and gives foreground false.
 */
function reportMessage(
  {onNotification}: PushConfiguration,
  message: RemoteMessage,
  userInteraction: boolean,
): void {
  const {title, body} = message.notification ?? {};
  onNotification(
    describe(message.data, {title, message: body, userInteraction, foreground: !userInteraction}),
  );
}

/**
 * POST_NOTIFICATIONS became a runtime permission with API level 33 (Android 13). On level 32
 * nothing is asked, on 34 the dialog may appear.
 */
const FIRST_ANDROID_THAT_ASKS = 33;

/** The messaging package asks on iOS only. What the user answers changes nothing about the token. */
async function askForPermission({permissions}: PushConfiguration, {fcm, app}: Messaging): Promise<void> {
  if (platform.isIOS) await fcm.requestPermission(app, permissions);
  else if (platform.version >= FIRST_ANDROID_THAT_ASKS) {
    // A failed request is swallowed, so configure still goes on to report the token.
    await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.POST_NOTIFICATIONS).catch(() => {});
  }
}

/**
 * Registration has to come before the token is read, because iOS has no APNs token for an
 * unregistered device. The app gets Apple's own token on iOS and the Firebase token on Android.
 */
async function reportToken({onRegister}: PushConfiguration, {fcm, app}: Messaging): Promise<void> {
  await fcm.registerDeviceForRemoteMessages(app);
  const token = platform.isIOS ? await fcm.getAPNSToken(app) : await fcm.getToken(app);
  // The APNs token may still be null; then onRegister is not called, and a later token refresh
  // runs this function again.
  if (token) onRegister({token, os: platform.os});
}

/**
 * Attaches the listeners for the app's lifetime, as none is ever removed. They hold on to the
 * configuration given here; a later configure call uses its own only for the permission and the
 * token.
 */
function listen(configuration: PushConfiguration, messaging: Messaging | undefined): void {
  const reportTap = ({type, detail}: NotificationEvent) => {
    const {title, body, data} = detail.notification ?? {};
    // Other events, such as a delivery or a dismissal, arrive here too and must not count as a
    // tap.
    if (type === PRESSED) {
      configuration.onNotification(describe(data, {title, message: body, userInteraction: true}));
    }
  };
  const display = loadDisplay();
  display?.onForegroundEvent(reportTap);
  display?.onBackgroundEvent(async event => reportTap(event));

  // The display listeners above are attached even without messaging, since local notifications can
  // be tapped as well.
  if (!messaging) return;
  const {fcm, app} = messaging;
  fcm.onMessage(app, message => reportMessage(configuration, message, false));
  fcm.onNotificationOpenedApp(app, message => reportMessage(configuration, message, true));
  // The refreshed token in the callback is Firebase's, which would be the wrong kind on iOS, so
  // the token is read anew through reportToken. Nobody awaits this call, hence the empty catch.
  fcm.onTokenRefresh(app, () => void reportToken(configuration, messaging).catch(() => {}));
}

/**
 * Belongs to the module, not to a call, and is set only after listen has returned.
 */
let isListening = false;

/** Without the optional packages no push ever comes and nothing is shown. */
export const pushNotifications: PushNotifications = {
  async configure(configuration) {
    const messaging = loadMessaging();
    // A host may boot more than once, and a tap opens its conversation once.
    if (!isListening) listen(configuration, messaging);
    isListening = true;

    if (!messaging) return;
    // Only an explicit false skips the question; undefined asks. The token is reported after the
    // user has answered, and a rejection here or in reportToken reaches the caller of configure.
    if (configuration.requestPermissions !== false) await askForPermission(configuration, messaging);
    await reportToken(configuration, messaging);
  },

  async createChannel({channelId, channelName}) {
    await loadDisplay()?.createChannel({id: channelId, name: channelName});
  },

  async localNotification({id, title, message, ticker, channelId, userInfo, ...fields}) {
    // Notification data may hold texts only. A field count: 3 becomes "3", a string stays as it
    // is, and undefined, for which JSON.stringify gives no text, becomes "". The userInfo is added
    // separately as JSON, which describe parses again when the notification is tapped.
    const texts = Object.entries(fields).map(([key, value]) => [
      key,
      typeof value === 'string' ? value : (JSON.stringify(value) ?? ''),
    ]);
    await loadDisplay()?.displayNotification({
      // It refuses a field without a value.
      ...(id && {id}),
      title,
      body: message,
      data: {...Object.fromEntries(texts), userInfo: JSON.stringify(userInfo ?? {})},
      android: {...(channelId && {channelId}), ...(ticker && {ticker}), pressAction: {id: 'default'}},
    });
  },

  async withdraw(isMeant) {
    const display = loadDisplay();
    // Without the display package the list is empty, and nothing is withdrawn.
    const shown = (await display?.getDisplayedNotifications()) ?? [];
    const meant = shown.filter(({notification: {data, android}}) =>
      isMeant({data, channelId: android?.channelId}),
    );
    await Promise.all(
      meant.map(({id, notification}) => display?.cancelDisplayedNotification(id, notification.android?.tag)),
    );
  },
};
