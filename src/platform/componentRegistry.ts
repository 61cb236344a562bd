import type {ComponentType} from 'react';
import {AppRegistry} from 'react-native';

/** Offers a root component to the host app under a name. It is loaded when the host first presents it. */
export function registerRootComponent(name: string, getComponent: () => ComponentType<never>): void {
  AppRegistry.registerComponent(name, getComponent as () => ComponentType<object>);
}
