import {createListeners} from '../listeners';
import type {ScreenReader} from '../services';
import {webSettings} from '../webSettings';
import {viewOf} from './viewTarget';

const FOCUSABLE = 'a[href], button, input, textarea, select, [tabindex]';

const told = createListeners<string>();

/** Everything that a screen reader is told, also while none is on. */
export const subscribeAnnouncements = told.subscribe;

let region: HTMLElement | undefined;
let clearing: ReturnType<typeof setTimeout> | undefined;

function liveRegion(page: Document): HTMLElement {
  if (region?.isConnected) return region;
  region = page.createElement('div');
  region.setAttribute('aria-live', 'polite');
  region.dataset.testid = 'screenReaderAnnouncements';
  region.style.cssText =
    'position:absolute;width:1px;height:1px;margin:-1px;overflow:hidden;clip-path:inset(50%);white-space:nowrap';
  page.body.append(region);
  return region;
}

/** A region reads what is added to it, so the same text twice is read twice. */
function addToRegion(text: string, isQueued: boolean): void {
  const page = globalThis.document;
  if (!page?.body) return;
  const target = liveRegion(page);
  target.lang = webSettings.get().language ?? '';
  if (!isQueued) target.replaceChildren();
  const line = page.createElement('div');
  line.textContent = text;
  target.append(line);
  clearTimeout(clearing);
  clearing = setTimeout(() => target.replaceChildren(), 10_000);
}

const finished = createListeners<boolean>();

const refusals = createListeners<HTMLElement>();

/** Tells what could not have the focus, since it is covered. */
export const subscribeRefusedFocus = refusals.subscribe;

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
    told.emit(text);
    addToRegion(text, queue);
    // A browser does not tell when a text was read. The region keeps the order by itself.
    setTimeout(() => finished.emit(true));
  },
  subscribeAnnouncementFinished: finished.subscribe,
  focus(target) {
    const view = viewOf(target);
    if (!(view instanceof HTMLElement)) return;
    if (!view.matches(FOCUSABLE)) {
      view.tabIndex = -1;
      view.style.outline = 'none';
    }
    view.focus({preventScroll: true});
    if (view.closest('[inert]')) refusals.emit(view);
  },
  focusIfFree(target) {
    const view = viewOf(target) as HTMLElement | undefined;
    // This may come late: the view, or the whole page, can be gone.
    if (view?.isConnected && document.activeElement?.contains(view)) screenReader.focus(view);
  },
};
