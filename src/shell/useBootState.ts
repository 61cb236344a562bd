import {useEffect, useState} from 'react';
import {shallowEqual} from 'react-redux';
import {InternalEventEmitter} from '../core/events/internalEvents';
import type {ApplicationConfigRecord} from '../core/types';
import {currentClient, type MessengerStore} from '../sync/currentClient';

interface BootState {
  store?: MessengerStore;
  applicationConfig?: ApplicationConfigRecord;
  isFailed: boolean;
  errorType?: string;
}

function readBootState(): BootState {
  const isComplete = currentClient.isBootCompleted();
  return {
    store: isComplete ? currentClient.getStore() : undefined,
    applicationConfig: isComplete ? currentClient.getApplicationConfig() : undefined,
    isFailed: Boolean(currentClient.isBootFailed()),
    errorType: currentClient.getBootFailureErrorType(),
  };
}

/**
 * How far the client is. During a further boot the screens keep what they have; one that fails leaves nothing of the
 * session before.
 */
export function useBootState() {
  const [boot, setBoot] = useState(readBootState);

  useEffect(() => {
    const events = InternalEventEmitter.getInstance();
    const onComplete = () => setBoot({...readBootState(), isFailed: false});
    const onFailed = ({errorType}: {errorType?: string} = {}) =>
      setBoot({...readBootState(), isFailed: true, errorType});
    events.on('BOOT_COMPLETE', onComplete);
    events.on('BOOT_FAILED', onFailed);
    // The boot may have ended between the first drawing and now.
    setBoot(known => {
      const now = readBootState();
      return shallowEqual(known, now) ? known : now;
    });
    return () => {
      events.off('BOOT_COMPLETE', onComplete);
      events.off('BOOT_FAILED', onFailed);
    };
  }, []);

  return {...boot, clearFailure: () => setBoot(known => ({...known, isFailed: false}))};
}
