import type {StoreAction} from '../../core/records';
import type {MessengerClient} from './MessengerClient';

/** Store actions of the host that come while no session can take them wait for the next successful boot. */
export function dispatchStoreActionSafely(client: MessengerClient, action: StoreAction): void {
  client.pendingStoreActions.push(action);
  if (client.isBootCompleted) dispatchPendingStoreActions(client);
}

export function dispatchPendingStoreActions(client: MessengerClient): void {
  for (const action of client.pendingStoreActions.splice(0)) client.store?.dispatch(action);
}
