import {createListeners, type Listener, type Listeners, type Unsubscribe} from '../listeners';
import type {HostModuleName} from './hostModuleTypes';

const events = new Map<string, Listeners<unknown>>();

function listenersOf(moduleName: HostModuleName, event: string): Listeners<unknown> {
  const key = `${moduleName}/${event}`;
  const listeners = events.get(key) ?? createListeners<unknown>();
  events.set(key, listeners);
  return listeners;
}

/** Events that one of the host's modules sends. */
export const hostEvents = {
  subscribe<T = unknown>(moduleName: HostModuleName, event: string, listener: Listener<T>): Unsubscribe {
    return listenersOf(moduleName, event).subscribe(payload => listener(payload as T));
  },
};

/** How the page speaks as one of its modules: `emitHostEvent('QLRGlobalEventEmitter', 'boot', settings)`. */
export function emitHostEvent(moduleName: HostModuleName, event: string, payload?: unknown): void {
  listenersOf(moduleName, event).emit(payload);
}
