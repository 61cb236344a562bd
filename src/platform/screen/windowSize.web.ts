/*
 * Tells the size that the messenger has on a web page: the one in webSettings, else that of the
 * page's root element. It is measured on demand and kept until webSettings reports a change or the
 * window is resized.
 */
import {useSyncExternalStore} from 'react';
import type {WindowSize, WindowSizeService} from '../services';
import {webSettings} from '../webSettings';

const page = globalThis.document?.documentElement;
let last: WindowSize = {width: 0, height: 0, fontScale: 1};
let isMeasured = false;

/** Every row of a list asks, and each look at the page would make the browser lay it out anew. */
function get(): WindowSize {
  if (!isMeasured) last = measure();
  // A width of 0 doesn't count as measured, so the next call looks again.
  isMeasured = last.width > 0;
  return last;
}

function forget(): void {
  isMeasured = false;
}
webSettings.subscribe(forget);
// Added as the module loads, so on a resize the old size is forgotten before a report that was
// added later asks for it.
globalThis.window?.addEventListener('resize', forget);

/** The same record as long as nothing has changed. */
function measure(): WindowSize {
  const settings = webSettings.get();
  const width = settings.width ?? page?.clientWidth ?? 0;
  const height = settings.height ?? page?.clientHeight ?? 0;
  const {fontScale} = settings;
  const isSame = width === last.width && height === last.height && fontScale === last.fontScale;
  return isSame ? last : {width, height, fontScale};
}

export const windowSize: WindowSizeService = {
  get,
  subscribe(listener) {
    let known = get();
    const report = () => {
      const size = get();
      // Comparing records is enough, because measure returns the last one when all three values
      // are equal.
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
