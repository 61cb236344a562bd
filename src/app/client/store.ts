import {applyMiddleware, createStore, type Middleware} from 'redux';
import createSagaMiddleware from 'redux-saga';
import type {HandshakeDetailsRecord, StoreAction} from '../../core/records';
import type {ApplicationConfigRecord, ChatSettings} from '../../core/types';
import {STORE_ACTION_TYPES} from '../../state/actions/types';
import {rootReducer} from '../../state/rootReducer';
import type {MessengerStore} from '../../sync/currentClient';
import {initRTDClient} from '../../sync/realtime/rtdClient';
import {rootWorker} from '../../sync/workerTree';

/** Prints every action with the state around it. Meant for a developer's own build. */
export const storeLogging = {isEnabled: false};

export const loggerMiddleware: Middleware = store => next => action => {
  const {type} = action as StoreAction;
  const now = new Date();
  const time = `${now.toTimeString().slice(0, 8)}.${String(now.getMilliseconds()).padStart(3, '0')}`;
  console.group('action', type, '@', time);
  console.log('prev state:', store.getState());
  console.log('action:', action);
  const result = next(action);
  console.log('next state:', store.getState());
  console.groupEnd();
  return result;
};

function startStore(
  store: MessengerStore,
  applicationConfig: ApplicationConfigRecord,
  handshakeDetails: HandshakeDetailsRecord,
  {clientContext}: ChatSettings,
): void {
  store.dispatch({
    type: STORE_ACTION_TYPES.INIT_STORE,
    payload: {applicationConfig, handshakeDetails, clientContext},
  });
}

/** A process has one store: a later boot fills the one that is there, whose workers run on. */
export function configureStore(
  applicationConfig: ApplicationConfigRecord,
  handshakeDetails: HandshakeDetailsRecord,
  chatSettings: ChatSettings,
  oldStore?: MessengerStore,
): MessengerStore {
  initRTDClient(handshakeDetails, applicationConfig);
  const store = oldStore ?? createMessengerStore();
  startStore(store, applicationConfig, handshakeDetails, chatSettings);
  return store;
}

function createMessengerStore(): MessengerStore {
  const effects = createSagaMiddleware();
  const middlewares = storeLogging.isEnabled ? [loggerMiddleware, effects] : [effects];
  const store: MessengerStore = createStore(rootReducer, applyMiddleware(...middlewares));
  effects.run(rootWorker);
  return store;
}
