/*
 * Holds one entry on the status bar's stack once the messenger is in full view. The first effect
 * pushes or restyles that entry, the second pops it, and they share it through a ref.
 */
import {useEffect, useRef} from 'react';
import type {ApplicationConfigRecord} from '../core/types';
import type {StatusBarEntry} from '../platform/services';
import {useHeaderConfig} from '../ui-foundation/contexts/headerConfig';
import {useStatusBar} from '../ui-foundation/contexts/statusBar';
import {messengerStatusBarStyles} from './screens/messengerStatusBarStyles';

/** While the messenger fills the screen, the status bar can be read on its header. */
export function useMessengerStatusBar(applicationConfig: ApplicationConfigRecord | undefined): void {
  const {isMessengerRenderedAsFullView} = useHeaderConfig();
  const statusBar = useStatusBar();
  const entry = useRef<StatusBarEntry>(undefined);

  useEffect(() => {
    if (!isMessengerRenderedAsFullView) return;
    const style = messengerStatusBarStyles[applicationConfig ? 'statusBarStyle' : 'darkStatusBarStyle'];
    entry.current = entry.current
      ? statusBar.replaceStackEntry(entry.current, style)
      : statusBar.pushStackEntry(style);
  }, [applicationConfig, isMessengerRenderedAsFullView, statusBar]);

  // Kept apart from the effect above, so that a new config replaces the entry in place. Emptying
  // the ref makes the next run push a fresh one.
  useEffect(
    () => () => {
      if (entry.current) statusBar.popStackEntry(entry.current);
      entry.current = undefined;
    },
    [statusBar],
  );
}
