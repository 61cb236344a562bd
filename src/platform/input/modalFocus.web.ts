import {screenReader, subscribeRefusedFocus} from '../accessibility/screenReader.web';
import {viewOf} from '../accessibility/viewTarget';
import type {ViewTarget} from '../services';

interface OpenLayer {
  layer: HTMLElement;
  /** What the layer covers. The page around it stays in reach. */
  root: HTMLElement;
  before: Places;
}

/** Where the focus was, and then what stood around that: a control can be gone when the focus is to come back. */
type Places = readonly HTMLElement[];

const openLayers: OpenLayer[] = [];
const outOfReach = new Set<Element>();

// A call that begins under a menu has the focus once that is gone.
subscribeRefusedFocus(view => {
  for (const open of openLayers) if (!open.layer.contains(view)) open.before = [view, ...open.before];
});

function* elementsAround({layer, root}: OpenLayer): Generator<Element> {
  for (let element = layer; element !== root && element.parentElement; element = element.parentElement) {
    for (const sibling of element.parentElement.children) if (sibling !== element) yield sibling;
  }
}

export function placesAround(element: Element | null, root: Element): Places {
  const places: HTMLElement[] = [];
  for (let place = element; place && place !== root && place !== document.body; place = place.parentElement)
    if (place instanceof HTMLElement) places.push(place);
  return places;
}

/** One that is gone, disabled or covered does not take the focus. */
export function focusFirst(places: Places): void {
  places.some(place => {
    if (place.closest('[inert]')) return false;
    focusLayer(place);
    return document.activeElement === place;
  });
}

function followTopLayer(before: Places = []): void {
  for (const element of outOfReach) element.removeAttribute('inert');
  outOfReach.clear();
  const top = openLayers.at(-1);
  for (const element of top ? elementsAround(top) : []) {
    if (element.hasAttribute('inert')) continue;
    element.setAttribute('inert', '');
    outOfReach.add(element);
  }
  focusFirst(before);
  if (top && !top.layer.contains(document.activeElement)) focusLayer(top.layer);
}

/** A screen reader calls a layer by its title or as what has opened it, and not by all that stands in it. */
export function nameLayer(target: ViewTarget, opener?: Element | null): void {
  const layer = viewOf(target);
  if (!(layer instanceof HTMLElement)) return;
  const name = layer.querySelector('h1, h2, h3')?.textContent || opener?.getAttribute('aria-label');
  if (!name) return;
  if (!layer.hasAttribute('role')) layer.setAttribute('role', 'group');
  layer.setAttribute('aria-label', name);
}

/** Puts the focus on a control, or before the first one of a view. */
export function focusLayer(target: ViewTarget): void {
  const layer = viewOf(target);
  // A ring around a whole layer would say nothing.
  if (layer instanceof HTMLElement && layer.tabIndex < 0) layer.style.outline = 'none';
  screenReader.focus(target);
}

/**
 * Brings the keyboard into a layer, and keeps everything under it out of reach until the returned function is called;
 * then the focus goes back to where it was.
 */
export function holdFocus(layerTarget: ViewTarget, rootTarget: ViewTarget): () => void {
  const layer = viewOf(layerTarget);
  if (!(layer instanceof HTMLElement)) return () => {};
  const messenger = viewOf(rootTarget);
  const root = messenger instanceof HTMLElement ? messenger : document.body;
  // A dialog can open out of a sheet that is about to close.
  const below = openLayers.find(open => open.layer.contains(document.activeElement));
  const before = [...placesAround(document.activeElement, root), ...(below?.before ?? [])];
  const opened = {layer, root, before};
  openLayers.push(opened);
  followTopLayer();
  return () => {
    const hadFocus = layer.contains(document.activeElement) || document.activeElement === document.body;
    openLayers.splice(openLayers.indexOf(opened), 1);
    followTopLayer(hadFocus ? opened.before : []);
  };
}
