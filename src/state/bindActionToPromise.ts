import type {SettlePair, StoreAction} from '../core/records';

type DeferredAction = (promise: SettlePair) => StoreAction;

/**
 * Dispatches what the creator makes and promises its outcome: that of the worker which handles the action when the
 * creator asks for a settle pair, else what `dispatch` gives back.
 */
export function bindActionToPromise<Arguments extends unknown[]>(
  createAction: (...args: Arguments) => StoreAction | DeferredAction,
  dispatch: (action: StoreAction) => unknown,
): <Result = unknown>(...args: Arguments) => Promise<Result> {
  return <Result>(...args: Arguments) => {
    const action = createAction(...args);
    if (typeof action !== 'function') return Promise.resolve(dispatch(action) as Result);
    return new Promise<Result>((resolve, reject) => {
      dispatch(action({resolve: result => resolve(result as Result), reject}));
    });
  };
}
