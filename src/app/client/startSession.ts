/*
 * Takes a booted session into use and lets go of it again. `startSession` puts the boot's results
 * on the client, fills the store, applies the settings that depend on the configuration, and ends
 * by emitting BOOT_COMPLETE. The steps build on one another, since the helpers read the store and
 * the handshake from the client. Push registration starts here too, but runs on by itself and
 * holds nothing up.
 */
import {chatSession} from '../../core/chatSession';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import type {ChatSettings} from '../../core/types';
import {hasNoItems} from '../../core/utils/objects';
import {whenIdle} from '../../platform/device/idle';
import {HandshakeDetails} from '../../state/handshakeDetails';
import {conversationActions} from '../../sync/conversations/actionCreators';
import type {MessengerStore} from '../../sync/currentClient';
import {chatConnectionActions} from '../../sync/events/chatConnectionActions';
import type {BootedSession} from './boot';
import type {MessengerClient} from './MessengerClient';
import {updateIntlContextValue, updateLocale} from './runtime';
import {dispatchPendingStoreActions} from './storeActionQueue';

/** What follows a successful boot, up to the moment when the screens may show themselves. */
export function startSession(
  client: MessengerClient,
  session: BootedSession,
  {locale: localeOfHandshake}: ChatSettings,
): void {
  const {store, applicationConfig, handshakeDetails} = session;
  // Has to come first: `setupInitialParams` and the queue find the handshake details and the store
  // on the client.
  Object.assign(client, session);

  initializeStore(store);
  setupInitialParams(client);
  fetchInitialRequirements(store);
  // Comes after the connection and the conversations have been started, so the host's waiting
  // actions meet a store that has been set up.
  dispatchPendingStoreActions(client);
  client.phase = 'running';

  const {
    localisationManager,
    chatClientSettings: {locale},
  } = client;
  localisationManager.setAppConfigLocaleData({
    defaultLocale: ApplicationConfig.getDefaultLocale(applicationConfig),
    supportedLocales: ApplicationConfig.getSupportedLocales(applicationConfig),
    externalLocaleFiles: CustomizationConfig.getExternalLocaleData(
      ApplicationConfig.getCustomizationConfig(applicationConfig),
    ),
  });
  // The host may have changed the locale while the handshake was under way. If that was sent with
  // "en" and the settings now say "fr", the server has to be told; with equal locales it is enough
  // to set it on the device.
  if (locale && locale !== localeOfHandshake) updateLocale(client, locale);
  else localisationManager.setLocale(locale);
  localisationManager.setCountryCode(HandshakeDetails.getUserIPDetails(handshakeDetails)?.countryShort);
  client.stylesManager.setApplicationConfig(applicationConfig);
  updateIntlContextValue(client);
  // Stays last, so that its listeners find locale, styles and texts in place.
  InternalEventEmitter.getInstance().emit('BOOT_COMPLETE');
}

const initializeStore = (store: MessengerStore) => store.dispatch(chatConnectionActions.init());
const fetchInitialRequirements = (store: MessengerStore) =>
  store.dispatch(conversationActions.fetchAllConversations(true));

/**
 * Leaves `store` and `chatClientSettings` on the client: the next boot can fill the same store and
 * start from the same settings.
 */
export function dropSession(client: MessengerClient): void {
  client.phase = 'starting';
  client.applicationConfig = undefined;
  client.handshakeDetails = undefined;
}

/** Registers the device for pushes, after the screen that the user waits for. */
async function updateRegistrations(client: MessengerClient): Promise<void> {
  // Tokens and session are noted before the wait and compared after it, as either may have changed
  // by then.
  const {pushToken, voipPushToken} = client;
  const session = chatSession.get();
  await whenIdle();
  // Withdrawals are repeated before the check below, because they are still owed when this session
  // has ended.
  void client.pushManager.repeatWithdrawals();
  void client.voipPushRegistrationManager.repeatWithdrawals();
  if (session.isOver) return;
  // A token that has come meanwhile is registered by then.
  if (pushToken && pushToken === client.pushToken) void client.pushManager.updateRegistration(pushToken);
  if (voipPushToken && voipPushToken === client.voipPushToken) {
    void client.voipPushRegistrationManager.updateRegistration(voipPushToken);
  }
}

function setupInitialParams(client: MessengerClient): void {
  void updateRegistrations(client);

  const {coBrowseSessionManager} = client;
  const coBrowsingDetails = HandshakeDetails.getCobrowsingDetails(client.handshakeDetails);
  // The details are set before a co-browsing session is started, which the next line may do.
  if (!hasNoItems(coBrowsingDetails)) coBrowseSessionManager.setCoBrowsingDetails(coBrowsingDetails);
  if (client.chatClientSettings.isCobrowsingEnabled) coBrowseSessionManager.startSession();
}
