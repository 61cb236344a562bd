/*
 * Builds the handle through which a page drives the phone and reads what the messenger did.
 * Commands go out as host events and views go to the presenter, while module events, module calls
 * and announcements come back into three lists. Each addition also wakes the subscribers, who get
 * no argument and read the lists themselves.
 */
import {subscribeAnnouncements} from '../../../src/platform/accessibility/screenReader.web';
import {emitHostEvent} from '../../../src/platform/host/hostEvents.web';
import {pushSimulator} from '../../../src/platform/notifications/pushNotifications.web';
import {emitVoipPush} from '../../../src/platform/notifications/voipPush.web';
import type {ExternalEvent, HostHandle, ModuleCall} from '../hostHandle';
import {connectHeadset} from './calls/audioDevices';
import {line} from './calls/line';
import {CALL_PUSH_TOKEN} from './calls/phoneCalls';
import {agent} from './cobrowse/provideCobrowse';
import {provideNativeModules} from './nativeModules';
import {createPresenter} from './presenter';

export function createHost(settings: HostHandle['settings'], screen: HTMLElement): HostHandle {
  const events: ExternalEvent[] = [];
  const calls: ModuleCall[] = [];
  const announcements: string[] = [];
  const listeners = new Set<() => void>();
  const presenter = createPresenter(screen);

  const addTo =
    <Item>(list: Item[]) =>
    (item: Item) => {
      list.push(item);
      for (const listener of listeners) listener();
    };

  provideNativeModules({
    onEvent: addTo(events),
    onCall: addTo(calls),
    dismiss: presenter.dismiss,
    // The timer lets `pushInfo` return to its caller before the push token and the call token
    // arrive.
    onPushInfo: () =>
      setTimeout(() => {
        pushSimulator.register(`browser-${settings.appId}`);
        emitVoipPush('register', CALL_PUSH_TOKEN);
      }),
  });
  subscribeAnnouncements(addTo(announcements));

  // The three lists are the live arrays, so a holder of the handle sees later entries too.
  return {
    // A `boot` without a payload sends the settings; a given payload replaces them as a whole.
    command: (name, payload) =>
      emitHostEvent('QLRGlobalEventEmitter', name, payload ?? (name === 'boot' ? settings : undefined)),
    open: presenter.present,
    close: presenter.dismiss,
    settings,
    line: {...line.controls, connectHeadset},
    agent,
    events,
    calls,
    announcements,
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
}
