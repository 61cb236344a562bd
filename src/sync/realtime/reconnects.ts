import type {MqttClient as Connection} from 'mqtt';
import {appState} from '../../platform/device/appState';
import {reachability} from '../../platform/network/reachability';
import {tryAgainAfter} from '../durations';

/** In milliseconds. A broker that drops a connection sooner has not really taken it. */
const STANDS_AFTER = 10_000;

/** No timer can wait any longer. */
const NEVER = 2 ** 31 - 1;

/**
 * A lost connection comes back by itself, tried less and less eagerly, and not at all while the device is offline. Whoever
 * comes back to the network or to the app does not wait for the next try.
 */
export function paceReconnects(connection: Connection) {
  const {options} = connection;
  let tries = 0;
  let isOffline = false;
  let isWaiting = false;
  let standing: ReturnType<typeof setTimeout> | undefined;

  // The package reads the gap when a connection closes.
  const setGap = () => {
    options.reconnectPeriod = isOffline ? NEVER : tryAgainAfter(tries);
  };
  const startAnew = () => {
    tries = 0;
    setGap();
  };
  const tryNow = () => {
    if (isOffline || !isWaiting) return;
    startAnew();
    connection.emit('reconnect');
    connection.connect();
  };

  startAnew();
  connection.on('connect', () => {
    clearTimeout(standing);
    standing = setTimeout(startAnew, STANDS_AFTER);
  });
  connection.on('reconnect', () => {
    isWaiting = false;
    tries += 1;
    setGap();
  });
  connection.on('close', () => {
    clearTimeout(standing);
    isWaiting = !connection.disconnecting;
  });

  const subscriptions = [
    reachability.subscribe(isOnline => {
      const wasOffline = isOffline;
      isOffline = isOnline === false;
      setGap();
      if (wasOffline) tryNow();
    }),
    appState.subscribe(state => {
      if (state === 'active') tryNow();
    }),
  ];
  return {
    tryNow,
    stop: () => {
      isWaiting = false;
      clearTimeout(standing);
      for (const unsubscribe of subscriptions) unsubscribe();
    },
  };
}
