/*
 * Reports the app's state, and each change of it, from React Native's AppState.
 */
import {AppState} from 'react-native';
import type {AppStateName, AppStateService} from '../services';

/**
 * Everything else counts as active, also null and 'unknown'.
 */
const nameOf = (state: string | null): AppStateName =>
  state === 'background' || state === 'inactive' ? state : 'active';

export const appState: AppStateService = {
  current: () => nameOf(AppState.currentState),
  subscribe(listener) {
    const subscription = AppState.addEventListener('change', state => listener(nameOf(state)));
    return () => subscription.remove();
  },
};
