import {createRoot} from 'react-dom/client';
import {pushSimulator} from '../../../src/platform/pushNotifications.web';
import {provideCalls} from './calls/provideCalls';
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
await provideCalls(new URLSearchParams(location.search).get('calls'));
window.host = host;

function openChat() {
  const hasBooted = host.events.length > 0;
  if (!hasBooted) host.command('boot');
  host.open();
}

const app = document.createElement('div');
app.id = 'app';
screen.prepend(app);
createRoot(app).render(
  <>
    <Shop onOpenChat={openChat} />
    <PhoneNotification
      subscribe={pushSimulator.subscribeLocalNotifications}
      onOpen={({userInfo}) => host.open({}, {type: 'NOTIFICATION', data: userInfo})}
    />
  </>,
);

if (new URLSearchParams(location.search).get('autoboot') === '1') openChat();
