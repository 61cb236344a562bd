/*
 * Gives views one steady object for driving the status bar. Each call on it is passed to the
 * manager from the nearest provider or, where that is null or absent, to the device's own. The
 * context is read at every drawing and kept in a ref, so the object need not change when the
 * manager does.
 */
import {createContext, useContext, useState} from 'react';
import {statusBar as deviceStatusBar} from '../../platform/screen/statusBar';
import type {BarStyle, StatusBarEntry, StatusBarManager} from '../../platform/services';
import {useLatest} from './hooks';
import {injectValue} from './injectValue';

export const MESSENGER_UI_MANAGER_TYPES = {STATUS_BAR: 'STATUS_BAR'} as const;

export interface UIManagers {
  STATUS_BAR?: StatusBarManager | null;
}

const UIManagersContext = createContext<UIManagers>({STATUS_BAR: null});

/** A host wraps the messenger in this to keep its own hand on the status bar. */
export const UIManagersProvider = UIManagersContext.Provider;

export const UIManagersConsumer = UIManagersContext.Consumer;

export const useUIManagers = (): UIManagers => useContext(UIManagersContext);

/** The status bar, through the host's manager where it has one. What a manager lacks is skipped. */
export function useStatusBar() {
  const managers = useLatest(useUIManagers());
  // Made once by the state initialiser, so effects can depend on it without running again.
  const [statusBar] = useState(() => {
    // Looked up at each call, not at creation, so a manager provided later is used from then on.
    const manager = (): StatusBarManager => managers.current.STATUS_BAR ?? deviceStatusBar;
    return {
      // Gives back the entry that popping and replacing need; the style itself stands in when the
      // manager has no such method or returns nothing.
      pushStackEntry: (style: StatusBarEntry) => manager().pushStackEntry?.(style) ?? style,
      popStackEntry: (entry: StatusBarEntry) => manager().popStackEntry?.(entry),
      replaceStackEntry: (entry: StatusBarEntry, style: StatusBarEntry) =>
        manager().replaceStackEntry?.(entry, style) ?? style,
      setHidden: (isHidden: boolean, animation?: 'none' | 'fade' | 'slide') =>
        manager().setHidden?.(isHidden, animation),
      setBarStyle: (style: BarStyle, isAnimated?: boolean) => manager().setBarStyle?.(style, isAnimated),
      setBackgroundColor: (color: string, isAnimated?: boolean) =>
        manager().setBackgroundColor?.(color, isAnimated),
      setTranslucent: (isTranslucent: boolean) => manager().setTranslucent?.(isTranslucent),
    };
  });
  return statusBar;
}

export const withStatusBar = injectValue('statusBar', useStatusBar);
