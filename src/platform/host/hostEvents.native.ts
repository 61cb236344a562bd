/*
 * Connects listeners to the events of the host's native modules. The first subscription to a
 * module creates its emitter, which later ones share.
 */
import {NativeEventEmitter, type NativeModule} from 'react-native';
import type {Listener, Unsubscribe} from '../listeners';
import {findHostModule} from './findHostModule';
import type {HostModuleName} from './hostModuleTypes';

const emitters = new Map<string, NativeEventEmitter>();

function emitterOf(moduleName: HostModuleName): NativeEventEmitter | undefined {
  const known = emitters.get(moduleName);
  if (known) return known;
  const module = findHostModule(moduleName);
  // A miss is not stored, so a later subscription looks again. One made before the module was
  // there stays silent.
  if (!module) return undefined;
  const emitter = new NativeEventEmitter(module as NativeModule);
  emitters.set(moduleName, emitter);
  return emitter;
}

/** Events that one of the host's modules sends. Without the module none ever come. */
export const hostEvents = {
  subscribe<T = unknown>(moduleName: HostModuleName, event: string, listener: Listener<T>): Unsubscribe {
    const subscription = emitterOf(moduleName)?.addListener(event, payload => listener(payload as T));
    return () => subscription?.remove();
  },
};
