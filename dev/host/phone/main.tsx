/*
 * Starts the phone's page: screen, host, messenger, and the app around it, as the page's address
 * asks. The order matters, because `createHost` has to register the native modules before the
 * messenger's entry is imported. Calls and co-browsing are provided after that import but before
 * anything here can boot the messenger.
 */
import {createRoot} from 'react-dom/client';
import {pushSimulator} from '../../../src/platform/notifications/pushNotifications.web';
import {PhoneCallScreen} from './calls/PhoneCallScreen';
import {receiveCalls} from './calls/phoneCalls';
import {provideCalls} from './calls/provideCalls';
import {provideCobrowse} from './cobrowse/provideCobrowse';
import {SharingBar} from './cobrowse/SharingBar';
import {createHost} from './createHost';
import {PhoneNotification} from './PhoneNotification';
import './phone.css';
import {Shop} from './Shop';
import {readSettings} from './settings';

const screen = document.createElement('div');
screen.id = 'phone';
document.body.replaceChildren(screen);

const host = createHost(await readSettings(location.search), screen);
// The messenger looks for the host's modules while it loads.
await import('../../../src/app/entry/main');
const {QLRMessengerClient} = await import('../../../src/app/client/api');
QLRMessengerClient.setLoggerConfig({enableLogs: true});
const query = new URLSearchParams(location.search);
provideCalls(QLRMessengerClient, query.get('calls'));
provideCobrowse(query.get('cobrowse'));
window.host = host;

function openChat(launchOptions?: Record<string, unknown>) {
  // Any recorded module event counts as a sign of an earlier boot, so a later opening skips the
  // command.
  const hasBooted = host.events.length > 0;
  if (!hasBooted) host.command('boot');
  host.open({}, launchOptions);
}

const TabbedApp = query.get('app') === 'tabs' && (await import('./TabbedApp')).TabbedApp;

const app = document.createElement('div');
app.id = 'app';
// As a child of the screen, the app becomes inert while the presenter shows the messenger over it.
screen.prepend(app);
createRoot(app).render(
  <>
    {TabbedApp ? <TabbedApp host={host} /> : <Shop onOpenChat={() => openChat()} />}
    <SharingBar />
    <PhoneNotification
      subscribe={pushSimulator.subscribeLocalNotifications}
      onOpen={({userInfo}) => host.open({}, {type: 'NOTIFICATION', data: userInfo})}
    />
  </>,
);

// The phone's own, above every app.
const system = document.createElement('div');
// This root stands outside the screen, so the presenter's `inert` does not reach it and the call
// screen stays usable over an open messenger.
system.id = 'system';
document.body.append(system);
createRoot(system).render(<PhoneCallScreen />);
void receiveCalls(`browser-${host.settings.appId}`, {
  isMessengerOpen: () => Boolean(QLRMessengerClient.isMessengerMounted()),
  openMessenger: openChat,
  handOver: QLRMessengerClient.handleVoipPushNotification,
});

// With tabs this boots without presenting a view; otherwise `openChat` does both.
if (query.get('autoboot') === '1') TabbedApp ? host.command('boot') : openChat();
