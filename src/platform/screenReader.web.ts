/*
 * Speaks to a screen reader through a live region hidden in the page, and moves the focus to
 * views. Whether a reader is on is taken from webSettings, but announce doesn't ask: it first
 * emits the text to subscribers and then writes it into the region.
 */
import {createListeners} from './listeners';
import type {ScreenReader} from './services';
import {viewOf} from './viewTarget';
import {webSettings} from './webSettings';

const FOCUSABLE = 'a[href], button, input, textarea, select, [tabindex]';

const announcements = createListeners<string>();

/** Everything that a screen reader is told, also while none is on. */
export const subscribeAnnouncements = announcements.subscribe;

let region: HTMLElement | undefined;
let clearing: ReturnType<typeof setTimeout> | undefined;

function liveRegion(page: Document): HTMLElement {
  // The region is made on first use, and again if it has been removed from the page.
  if (region?.isConnected) return region;
  region = page.createElement('div');
  region.setAttribute('aria-live', 'polite');
  region.dataset.testid = 'screenReaderAnnouncements';
  region.style.cssText =
    'position:absolute;width:1px;height:1px;margin:-1px;overflow:hidden;clip-path:inset(50%);white-space:nowrap';
  page.body.append(region);
  return region;
}

function read(text: string, queue: boolean): void {
  const page = globalThis.document;
  // Without a page, subscribers still get the text, but nothing is read.
  if (!page?.body) return;
  const target = liveRegion(page);
  if (!queue) target.replaceChildren();
  // A region reads what is added to it, so the same text twice is read twice.
  const line = page.createElement('div');
  line.textContent = text;
  target.append(line);
  // Each text starts the ten seconds anew, so queued lines stay until ten seconds after the last
  // one and then go together.
  clearTimeout(clearing);
  clearing = setTimeout(() => target.replaceChildren(), 10_000);
}

export const screenReader: ScreenReader = {
  isEnabled: async () => webSettings.get().screenReader,
  isEnabledNow: () => webSettings.get().screenReader,
  subscribe(listener) {
    let known = webSettings.get().screenReader;
    return webSettings.subscribe(({screenReader: isEnabled}) => {
      if (isEnabled === known) return;
      known = isEnabled;
      listener(isEnabled);
    });
  },
  announce(text, {queue = false} = {}) {
    if (!text) return;
    announcements.emit(text);
    read(text, queue);
  },
  // The listener is never called here, so nobody may wait for it.
  subscribeAnnouncementFinished: () => () => {},
  focus(target) {
    const view = viewOf(target);
    if (!(view instanceof HTMLElement)) return;
    // An element such as a plain div takes the focus only with a tabindex; -1 lets code focus it
    // and keeps it out of the Tab order.
    if (!view.matches(FOCUSABLE)) view.tabIndex = -1;
    view.focus({preventScroll: true});
  },
};
