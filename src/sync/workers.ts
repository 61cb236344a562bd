import {call, type ForkEffect, takeEvery} from 'redux-saga/effects';
import type {SettlePair, StoreAction} from '../core/records';
import {isXHRError} from '../core/rest/requestError';
import type {ActionOf, ActionPayloads} from '../state/actions/payloads';

/** A failed request is to be expected on a phone; anything else is a fault of ours. */
export function logWorkerFailure(error: unknown): void {
  if (isXHRError(error)) console.warn(error);
  else console.error(error);
}

/** A plain function serves as well where nothing is dispatched. */
type Worker<Args extends unknown[]> = (...args: Args) => unknown;

/** Workers stand side by side under one parent: without a guard, one failure would end them all. */
export function guarded<Args extends unknown[]>(worker: Worker<Args>) {
  return function* (...args: Args) {
    try {
      yield call(worker as Worker<unknown[]>, ...args);
    } catch (error) {
      logWorkerFailure(error);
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
