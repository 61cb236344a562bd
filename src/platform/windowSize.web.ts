/*
 * Measures the room the messenger has and reports changes of it. A size in the web settings wins
 * over that of the document, and both a change of the settings and a resize of the window lead to
 * a new measurement.
 */
import {useSyncExternalStore} from 'react';
import type {WindowSize, WindowSizeService} from './services';
import {webSettings} from './webSettings';

const page = globalThis.document?.documentElement;
/**
 * Shared by all callers: useSyncExternalStore compares by identity, and a new record on each call
 * would make it draw without end.
 */
let last: WindowSize = {width: 0, height: 0, fontScale: 1};

/** The same record as long as nothing has changed. */
function measure(): WindowSize {
  const settings = webSettings.get();
  const width = settings.width ?? page?.clientWidth ?? 0;
  const height = settings.height ?? page?.clientHeight ?? 0;
  const {fontScale} = settings;
  if (width !== last.width || height !== last.height || fontScale !== last.fontScale) {
    last = {width, height, fontScale};
  }
  return last;
}

export const windowSize: WindowSizeService = {
  get: measure,
  subscribe(listener) {
    // Kept per subscriber, since another one may already have renewed the shared record. With a
    // set width of 390 and height of 800, resizing the window yields the same record and no
    // report.
    let known = measure();
    const report = () => {
      const size = measure();
      if (size === known) return;
      known = size;
      listener(size);
    };
    const stopSettings = webSettings.subscribe(report);
    globalThis.window?.addEventListener('resize', report);
    return () => {
      stopSettings();
      globalThis.window?.removeEventListener('resize', report);
    };
  },
};

export function useWindowSize(): WindowSize {
  return useSyncExternalStore(windowSize.subscribe, windowSize.get, windowSize.get);
}
