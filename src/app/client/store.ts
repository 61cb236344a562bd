import {applyMiddleware, createStore, type Middleware, type Reducer} from 'redux';
import createSagaMiddleware, {type Saga} from 'redux-saga';
import type {HandshakeDetailsRecord, StoreAction} from '../../core/records';
import type {ApplicationConfigRecord, ChatSettings} from '../../core/types';
import {STORE_ACTION_TYPES} from '../../state/actions/types';
import {rootReducer} from '../../state/rootReducer';
import type {RootState} from '../../state/rootState';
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

/** Assembles the state store: reducer, workers, and the real-time client of the session that it begins with. */
export class StoreBuilder {
  private reducer?: Reducer<RootState, StoreAction>;
  private rootEffectWorker?: Saga;
  private preloadedState?: RootState;
  private applicationConfig: ApplicationConfigRecord = {};
  private handshakeDetails: HandshakeDetailsRecord = {};
  private chatSettings: ChatSettings = {};
  private store?: MessengerStore;

  setReducer(reducer: Reducer<RootState, StoreAction>): this {
    this.reducer = reducer;
    return this;
  }

  setRootEffectWorker(worker: Saga): this {
    this.rootEffectWorker = worker;
    return this;
  }

  setPreloadedState(state: RootState): this {
    this.preloadedState = state;
    return this;
  }

  setApplicationConfig(applicationConfig: ApplicationConfigRecord | undefined): this {
    if (applicationConfig) this.applicationConfig = applicationConfig;
    return this;
  }

  setHandshakeDetails(handshakeDetails: HandshakeDetailsRecord | undefined): this {
    if (handshakeDetails) this.handshakeDetails = handshakeDetails;
    return this;
  }

  setChatSettings(chatSettings: ChatSettings | undefined): this {
    if (chatSettings) this.chatSettings = chatSettings;
    return this;
  }

  build(): MessengerStore {
    initRTDClient(this.handshakeDetails, this.applicationConfig);
    if (!this.reducer) throw new Error('Reducer is not configured');

    const effects = createSagaMiddleware();
    const middlewares = storeLogging.isEnabled ? [loggerMiddleware, effects] : [effects];
    const store: MessengerStore = createStore(
      this.reducer,
      this.preloadedState,
      applyMiddleware(...middlewares),
    );
    if (this.rootEffectWorker) effects.run(this.rootEffectWorker);
    this.store = store;
    this.start(store);
    return store;
  }

  /** Empties the built store and begins anew with what the builder holds. */
  rebuild(): MessengerStore {
    const {store} = this;
    if (!store) return this.build();
    store.dispatch({type: STORE_ACTION_TYPES.CLEAR_STORE});
    initRTDClient(this.handshakeDetails, this.applicationConfig);
    this.start(store);
    return store;
  }

  private start(store: MessengerStore): void {
    const {applicationConfig, handshakeDetails, chatSettings} = this;
    startStore(store, applicationConfig, handshakeDetails, chatSettings);
  }
}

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
  if (oldStore) {
    initRTDClient(handshakeDetails, applicationConfig);
    startStore(oldStore, applicationConfig, handshakeDetails, chatSettings);
    return oldStore;
  }
  return new StoreBuilder()
    .setReducer(rootReducer)
    .setRootEffectWorker(rootWorker)
    .setApplicationConfig(applicationConfig)
    .setHandshakeDetails(handshakeDetails)
    .setChatSettings(chatSettings)
    .build();
}
