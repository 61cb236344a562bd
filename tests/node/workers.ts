/*
 * Runs chosen sagas against the real root reducer, with the REST client's post and get replaced by
 * a table of answers keyed by path. Each dispatched action passes the recorder, then the sagas'
 * middleware, and each request is noted before its answer is worked out. A test can thus check
 * what was asked, what was dispatched and what the state became. The replaced methods and the
 * settings belong to the whole process, so a later start takes them over.
 */
import {applyMiddleware, createStore} from 'redux';
import createSagaMiddleware from 'redux-saga';
import {vi} from 'vitest';
import type {ChatMessage, HandshakeDetailsRecord, StoreAction} from '../../src/core/records';
import {readAnswer} from '../../src/core/rest/answerShape';
import type {RequestOptions} from '../../src/core/rest/httpClient';
import {RequestError} from '../../src/core/rest/requestError';
import {restClient} from '../../src/core/rest/restClient';
import {setSettingsInUse, settingsInUse} from '../../src/core/settingsInUse';
import type {ApplicationConfigRecord} from '../../src/core/types';
import {rootReducer} from '../../src/state/rootReducer';
import {withAnswers} from '../../src/state/templates/answersReducer';
import {serverLine} from '../../src/sync/serverLine';
import {userLookUpWorker} from '../../src/sync/users/resolveUsers';

/**
 * A body of type never lets each answer declare the body it expects.
 */
type Answer = (body: never) => unknown;

export const requestFailure = (path: string, status: number) =>
  new RequestError({message: 'Failed', method: 'POST', path, response: {status, data: undefined}});

/** Looks again at once, and on a busy machine for long. */
export const until = (check: () => void): Promise<void> => vi.waitFor(check, {interval: 1, timeout: 10_000});

/** What the polls tell of a line that was lost for a while. */
export function bringLineBack(): void {
  // The loss must come first, so that the second report is a change from lost to reached.
  for (const isReached of [false, true]) serverLine.report(isReached);
}

/** The store with some workers, and a server that answers as told. */
export function startWorkers(
  workers: (() => Generator)[],
  answers: Record<string, Answer>,
  applicationConfig: ApplicationConfigRecord = {uploadPolicy: 'QLR'},
  handshakeDetails: HandshakeDetailsRecord = {},
) {
  const requests: {path: string; body: unknown; params?: unknown}[] = [];
  const request = (url: string, body: never, {params, expects}: RequestOptions = {}) => {
    // Answers are found without the query: '/a?b=1' is looked up as '/a'.
    const path = url.split('?')[0];
    requests.push({path, body, ...(params !== undefined && {params})});
    // Inside the promise, a path without an answer or an answer that throws rejects the request
    // instead of throwing at the caller.
    return Promise.resolve().then(async () => {
      const answer = readAnswer(
        await answers[path](body),
        typeof expects === 'function' ? expects : undefined,
      );
      if (!answer) throw requestFailure(path, 502);
      return answer;
    });
  };
  vi.spyOn(restClient, 'post').mockImplementation(request as never);
  // What a GET asks for is passed on as the body, so its answer function receives the params, and
  // they are noted under body.
  vi.spyOn(restClient, 'get').mockImplementation(((url: string, {params, expects}: RequestOptions = {}) =>
    request(url, params as never, {expects})) as never);

  const actions: StoreAction[] = [];
  const effects = createSagaMiddleware();
  // Standing before the sagas, it notes an action before they react to it, and what they put comes
  // through here too.
  const recorder = () => (next: (action: unknown) => unknown) => (action: unknown) => {
    actions.push(action as StoreAction);
    return next(action);
  };
  const store = createStore(rootReducer, applyMiddleware(recorder, effects));
  for (const worker of [userLookUpWorker, ...workers]) effects.run(worker);
  setSettingsInUse({chatClientSettings: settingsInUse.getAppSettings() ?? {}, applicationConfig});
  store.dispatch({type: '@@init', payload: {applicationConfig, handshakeDetails}});

  return {
    store,
    actions,
    state: store.getState,
    requests,
    dispatch: (type: string, payload: unknown, promise?: StoreAction['promise']) =>
      store.dispatch({type, payload, promise}),
    /** As the user sees them. */
    messages(id = '1'): readonly ChatMessage[] {
      const {answers, chatConversations} = store.getState();
      return withAnswers(chatConversations.conversationParts[id]?.messages.items ?? [], answers);
    },
    failedIds: (id = '1') =>
      store.getState().chatConversations.conversationParts[id]?.messages.failedItemIds ?? [],
  };
}
