import type {ViewTarget} from './services';
import {viewOf} from './viewTarget';

interface OpenLayer {
  layer: HTMLElement;
  /** What the layer covers. The page around it stays in reach. */
  root: HTMLElement;
  /** Where the focus was. */
  before: Element | null;
}

const openLayers: OpenLayer[] = [];
const outOfReach = new Set<Element>();

function* elementsAround({layer, root}: OpenLayer): Generator<Element> {
  for (let element = layer; element !== root && element.parentElement; element = element.parentElement) {
    for (const sibling of element.parentElement.children) if (sibling !== element) yield sibling;
  }
}

function followTopLayer(): void {
  for (const element of outOfReach) element.removeAttribute('inert');
  outOfReach.clear();
  const top = openLayers.at(-1);
  if (!top) return;
  for (const element of elementsAround(top)) {
    if (element.hasAttribute('inert')) continue;
    element.setAttribute('inert', '');
    outOfReach.add(element);
  }
  if (top.layer.contains(document.activeElement)) return;
  top.layer.tabIndex = -1;
  top.layer.style.outline = 'none';
  top.layer.focus({preventScroll: true});
}

/**
 * Brings the keyboard into a layer, and keeps everything under it out of reach until the returned function is called;
 * then the focus goes back to where it was.
 */
export function holdFocus(layerTarget: ViewTarget, rootTarget: ViewTarget): () => void {
  const layer = viewOf(layerTarget);
  if (!(layer instanceof HTMLElement)) return () => {};
  const root = viewOf(rootTarget);
  // A dialog can open out of a sheet that is about to close.
  const below = openLayers.find(open => open.layer.contains(document.activeElement));
  const before = below ? below.before : document.activeElement;
  const opened = {layer, root: root instanceof HTMLElement ? root : document.body, before};
  openLayers.push(opened);
  followTopLayer();
  return () => {
    const hadFocus = layer.contains(document.activeElement) || document.activeElement === document.body;
    openLayers.splice(openLayers.indexOf(opened), 1);
    followTopLayer();
    if (hadFocus && openLayers.length === 0 && before instanceof HTMLElement)
      before.focus({preventScroll: true});
  };
}
