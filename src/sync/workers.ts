import type {ActionPattern} from '@redux-saga/types';
import {call, takeEvery} from 'redux-saga/effects';
import {isXHRError} from '../core/rest/requestError';
import type {SettlePair, StoreAction} from '../state/records';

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

/** One task of its own for every action of these types. */
export const onEvery = <Payload>(
  types: string | string[],
  worker: Worker<[action: StoreAction & {payload: Payload}]>,
) => takeEvery(types as ActionPattern<StoreAction & {payload: Payload}>, guarded(worker));

const NOBODY_WAITS: SettlePair = {resolve: () => {}, reject: () => {}};

/** Actions that expect no answer come without a pair. */
export const settle = (promise: SettlePair | undefined): SettlePair => promise ?? NOBODY_WAITS;
