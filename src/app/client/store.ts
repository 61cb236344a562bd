/*
 * Creates the Redux store with its saga workers and begins sessions in it. `configureStore` is the
 * entry for a boot: it either fills the store it is given or has a `StoreBuilder` make one. Both
 * ways meet in `beginSession`, which sets up the realtime client and then dispatches INIT_STORE.
 * The workers are started once, when the store is built, and go on through later sessions.
 */
import {applyMiddleware, createStore, type Middleware, type Reducer} from 'redux';
import createSagaMiddleware, {type Saga} from 'redux-saga';
import type {HandshakeDetailsRecord, StoreAction} from '../../core/records';
import type {ApplicationConfigRecord, ChatSettings} from '../../core/types';
import {compactObject} from '../../core/utils/objects';
import {STORE_ACTION_TYPES} from '../../state/actions/types';
import {rootReducer} from '../../state/rootReducer';
import type {RootState} from '../../state/rootState';
import type {MessengerStore} from '../../sync/currentClient';
import {initRTDClient} from '../../sync/realtime/rtdClient';
import {rootWorker} from '../../sync/workerTree';

/** Prints every action with the state around it. Meant for a developer's own build. */
export const storeLogging = {isEnabled: false};

/**
 * Calls `next` between the two prints, so the state is shown before and after the action. The
 * result is passed on, as callers of `dispatch` may use it.
 */
export const loggerMiddleware: Middleware = store => next => action => {
  const {type} = action as StoreAction;
  const now = new Date();
  // Milliseconds are padded to three digits: 7 ms after 14:05:09 reads "14:05:09.007", not
  // "14:05:09.7".
  const time = `${now.toTimeString().slice(0, 8)}.${String(now.getMilliseconds()).padStart(3, '0')}`;
  console.group('action', type, '@', time);
  console.log('prev state:', store.getState());
  console.log('action:', action);
  const result = next(action);
  console.log('next state:', store.getState());
  console.groupEnd();
  return result;
};

interface Session {
  applicationConfig: ApplicationConfigRecord;
  handshakeDetails: HandshakeDetailsRecord;
  chatSettings: ChatSettings;
}

function beginSession(
  store: MessengerStore,
  {applicationConfig, handshakeDetails, chatSettings: {clientContext}}: Session,
): MessengerStore {
  // The realtime client is set up before the action goes out, because a worker may react to
  // INIT_STORE at once.
  initRTDClient(handshakeDetails, applicationConfig);
  store.dispatch({
    type: STORE_ACTION_TYPES.INIT_STORE,
    payload: {applicationConfig, handshakeDetails, clientContext},
  });
  return store;
}

/** Assembles a store from its reducer and its workers, and begins a session in it. */
export class StoreBuilder {
  private reducer?: Reducer<RootState, StoreAction>;
  private rootWorker?: Saga;
  private preloadedState?: RootState;
  /**
   * Starts with empty records, so a builder that was given nothing can still begin a session.
   */
  private session: Session = {applicationConfig: {}, handshakeDetails: {}, chatSettings: {}};
  private store?: MessengerStore;

  setReducer(reducer: Reducer<RootState, StoreAction>): this {
    this.reducer = reducer;
    return this;
  }

  setRootWorker(worker: Saga): this {
    this.rootWorker = worker;
    return this;
  }

  setPreloadedState(state: RootState): this {
    this.preloadedState = state;
    return this;
  }

  setApplicationConfig = (applicationConfig?: ApplicationConfigRecord) =>
    this.setSession({applicationConfig});
  setHandshakeDetails = (handshakeDetails?: HandshakeDetailsRecord) => this.setSession({handshakeDetails});
  setChatSettings = (chatSettings?: ChatSettings) => this.setSession({chatSettings});

  /** What is absent leaves the earlier value. */
  private setSession(part: Partial<Session>): this {
    // `compactObject` drops the absent part before the merge; a plain spread would put undefined
    // over the earlier value.
    this.session = {...this.session, ...compactObject(part)};
    return this;
  }

  build(): MessengerStore {
    if (!this.reducer) throw new Error('Reducer is not configured');
    const effects = createSagaMiddleware();
    // The logger stands in front of the sagas and so sees an action before they do. The switch is
    // read here once: turning it on later does not affect a store that exists.
    const middlewares = storeLogging.isEnabled ? [loggerMiddleware, effects] : [effects];
    this.store = createStore(this.reducer, this.preloadedState, applyMiddleware(...middlewares));
    // Sagas can run only after the middleware belongs to a store, and they have to be running
    // before INIT_STORE is dispatched, or they would miss it.
    if (this.rootWorker) effects.run(this.rootWorker);
    return beginSession(this.store, this.session);
  }

  /** Ends the session in the store, and begins the one that the builder holds now. */
  rebuild(): MessengerStore {
    // Without an earlier build there is nothing to clear, so this becomes a first build.
    if (!this.store) return this.build();
    this.store.dispatch({type: STORE_ACTION_TYPES.CLEAR_STORE});
    return beginSession(this.store, this.session);
  }
}

/** A process has one store: a later boot fills the one that is there, whose workers run on. */
export function configureStore(
  applicationConfig: ApplicationConfigRecord,
  handshakeDetails: HandshakeDetailsRecord,
  chatSettings: ChatSettings,
  oldStore?: MessengerStore,
): MessengerStore {
  // Sends INIT_STORE alone, without the CLEAR_STORE that `rebuild` puts in front of it.
  if (oldStore) return beginSession(oldStore, {applicationConfig, handshakeDetails, chatSettings});
  return new StoreBuilder()
    .setReducer(rootReducer)
    .setRootWorker(rootWorker)
    .setApplicationConfig(applicationConfig)
    .setHandshakeDetails(handshakeDetails)
    .setChatSettings(chatSettings)
    .build();
}
