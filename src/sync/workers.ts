import {call, type ForkEffect, put, takeEvery} from 'redux-saga/effects';
import {logError} from '../core/crash/crashReporting';
import type {SettlePair, StoreAction} from '../core/records';
import type {ActionOf, ActionPayloads} from '../state/actions/payloads';

/** A plain function serves as well where nothing is dispatched. */
type Worker<Args extends unknown[]> = (...args: Args) => unknown;

/** Workers stand side by side under one parent: without a guard, one failure would end them all. */
export function guarded<Args extends unknown[]>(worker: Worker<Args>) {
  return function* (...args: Args) {
    try {
      yield call(worker as Worker<unknown[]>, ...args);
    } catch (error) {
      logError(error);
    }
  };
}

/** One task of its own for every action of these types. What it carries is told only where `ActionPayloads` does not. */
export function onEvery<Type extends keyof ActionPayloads>(
  types: Type | Type[],
  worker: Worker<[action: ActionOf<Type>]>,
): ForkEffect;
export function onEvery<Payload>(
  types: string | string[],
  worker: Worker<[action: StoreAction & {payload: Payload}]>,
): ForkEffect;
export function onEvery(types: string | string[], worker: Worker<[action: never]>): ForkEffect {
  return takeEvery(types, guarded(worker));
}

const NOBODY_WAITS: SettlePair = {resolve: () => {}, reject: () => {}};

/** Actions that expect no answer come without a pair. */
export const settle = (promise: SettlePair | undefined): SettlePair => promise ?? NOBODY_WAITS;

/** What the worker of an action answers to whoever waits for it. */
export const answerTo = (createAction: (promise: SettlePair) => StoreAction) =>
  function* () {
    let pair = NOBODY_WAITS;
    const outcome = new Promise<unknown>((resolve, reject) => {
      pair = {resolve, reject};
    });
    // Whoever waits may be gone before there is a failure to tell.
    outcome.catch(() => {});
    yield put(createAction(pair));
    const answer: unknown = yield outcome;
    return answer;
  };

/** Whoever waits for the action gets what the worker returns or throws. */
export function answering<Action extends StoreAction>(worker: Worker<[action: Action]>) {
  return function* (action: Action) {
    const {resolve, reject} = settle(action.promise);
    try {
      const answer: unknown = yield call(worker, action);
      resolve(answer);
    } catch (error) {
      reject(error);
      throw error;
    }
  };
}
