import {type ReactNode, useSyncExternalStore} from 'react';
import type {StyleProp, TextStyle, ViewStyle} from 'react-native';
import {createListeners} from '../../../platform/listeners';
import {platform} from '../../../platform/platform';
import type {PressRecord} from '../accessible/types';
import {lastMountedHost} from './lastMountedHost';
import {closeMenus} from './openSheets';

export const ALERT_ACTION_TYPES = {CANCEL: 'CANCEL', DESTRUCTIVE: 'DESTRUCTIVE', PRIMARY: 'PRIMARY'} as const;

export interface AlertAction {
  title?: string;
  /** One of `ALERT_ACTION_TYPES`. */
  type?: string;
  onPress?: (record: PressRecord<{action: AlertAction}>) => void;
}

export interface AlertBoxOptions {
  title?: string;
  description?: string;
  /** Drawn instead of the description. */
  renderContent?: () => ReactNode;
  /** One "OK" button when there are none. */
  actions?: readonly AlertAction[];
  /** A tap outside the dialog closes it; it does unless told otherwise. */
  dismissOnBackgroundTap?: boolean;
  /** Asks about the screen below, and goes with it. */
  goesWithScreen?: boolean;
  /** Called once the dialog has closed, whatever closed it. */
  onDismiss?: () => void;
  titleStyle?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  actionsContainerStyle?: StyleProp<ViewStyle>;
}

export interface AlertHost {
  show(options: AlertBoxOptions): void;
  /** False when nothing was open. */
  hide(): boolean;
}

export const alertHosts = lastMountedHost<AlertHost>();

let latest: AlertBoxOptions = {};

let openAlerts = 0;
const alertListeners = createListeners<void>();
const countAlerts = (change: number) => {
  openAlerts += change;
  alertListeners.emit();
};

/** Takes everything that asks `useIsUnderAlert` out of the screen reader's reach, until the returned function is called. */
export function coverWithAlert(): () => void {
  countAlerts(1);
  return () => countAlerts(-1);
}

/** In a browser the dialog itself keeps what lies below out of reach. */
export const useIsUnderAlert = (): boolean =>
  useSyncExternalStore(alertListeners.subscribe, () => openAlerts > 0 && !platform.isWeb);

/** Without a mounted host nothing happens. Menus that lie over the dialog close. */
export function showAlertBox(options: AlertBoxOptions = {}): void {
  latest = options;
  closeMenus();
  alertHosts.current()?.show({dismissOnBackgroundTap: true, ...options});
}

/** Says whether there was one to close. */
export const hideAlertBox = (): boolean => alertHosts.current()?.hide() ?? false;

/** For a question that has become pointless. Another alert may have taken its place, and stays. */
export function withdrawAlertBox(options: AlertBoxOptions | undefined): void {
  if (latest === options) hideAlertBox();
}

/** For when another screen comes on top, or the one that was there has gone. */
export function hideAlertOfScreen(): void {
  if (latest.goesWithScreen) hideAlertBox();
}

/** The usual way to ask or to tell the user something that must not be missed. */
export function showAlert(
  title?: string,
  description?: string,
  actions: readonly AlertAction[] = [],
  options: AlertBoxOptions = {},
): void {
  showAlertBox({title, description, actions, ...options});
}
