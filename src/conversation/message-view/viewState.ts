/*
 * Keeps a small state object outside React and lets views subscribe to it. A change is merged into
 * a new object and then announced, and the hook reads the current object again.
 */
import {useSyncExternalStore} from 'react';
import {createListeners} from '../../platform/listeners';

/** State that only the views which read it are drawn again for. */
export interface ViewState<State extends object> {
  get(): State;
  set(change: Partial<State>): void;
  subscribe(listener: () => void): () => void;
}

export function createViewState<State extends object>(initial: State): ViewState<State> {
  const listeners = createListeners<void>();
  let state = initial;
  return {
    get: () => state,
    set(change) {
      const isNew = Object.entries(change).some(
        ([key, value]) => !Object.is(state[key as keyof State], value),
      );
      if (!isNew) return;
      // Replaced, never mutated: useSyncExternalStore compares snapshots by identity, so an object
      // changed in place would draw nothing again.
      state = {...state, ...change};
      listeners.emit();
    },
    subscribe: listener => listeners.subscribe(listener),
  };
}

export const useViewState = <State extends object>(viewState: ViewState<State>): State =>
  useSyncExternalStore(viewState.subscribe, viewState.get, viewState.get);
