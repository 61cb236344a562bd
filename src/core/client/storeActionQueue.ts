import type {StoreAction} from '../../state/records';
import type {MessengerClient} from './MessengerClient';

/** Store actions of the host that come before a store can take them wait for the next successful boot. */
export function dispatchStoreActionSafely(client: MessengerClient, action: StoreAction): void {
  const {_didTakeOff, isBootInProgress, isBootCompleted, isBootFailed, store} = client;
  if (_didTakeOff && !isBootInProgress && isBootCompleted && !isBootFailed && store) {
    dispatchPendingStoreActions(client);
    store.dispatch(action);
  } else {
    client.pendingStoreActions.push(action);
  }
}

export function dispatchPendingStoreActions(client: MessengerClient): void {
  for (const action of client.pendingStoreActions.splice(0)) client.store?.dispatch(action);
}
