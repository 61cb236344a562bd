import {useEffect} from 'react';
import {platform} from '../../platform/platform';
import type {StatusBarEntry} from '../../platform/services';
import {useHeaderConfig} from '../../ui-foundation/contexts/headerConfig';
import {useStatusBar} from '../../ui-foundation/contexts/statusBar';

/** Gives the status bar a style of its own as long as a view fills an Android screen and nothing covers it. */
export function useStatusBarEntry(style: StatusBarEntry, isFocused = true): void {
  const {isMessengerRenderedAsFullView} = useHeaderConfig();
  const statusBar = useStatusBar();
  useEffect(() => {
    if (!platform.isAndroid || !isMessengerRenderedAsFullView || !isFocused) return;
    const entry = statusBar.pushStackEntry(style);
    return () => statusBar.popStackEntry(entry);
  }, [isMessengerRenderedAsFullView, statusBar, style, isFocused]);
}
