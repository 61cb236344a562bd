import {type FocusEvent as FocusReport, useEffect, useLayoutEffect, useRef} from 'react';
import type {View} from 'react-native';
import {viewOf} from '../accessibility/viewTarget';
import type {DisabledFocus, SceneFocus, ViewTarget} from '../services';
import {focusFirst, focusLayer, nameLayer, placesAround} from './modalFocus.web';

/**
 * A browser takes the focus from a button that is disabled, and leaves it nowhere. This gives it back, so that whoever
 * has just pressed the button is still there when it can be pressed again.
 */
export const useFocusWhileDisabled: DisabledFocus = (isDisabled: boolean) => {
  const focused = useRef<EventTarget>(undefined);
  useLayoutEffect(() => {
    const button = focused.current;
    // React tells nobody of a focus that its own changes have taken away.
    const isLost = document.activeElement === document.body;
    if (!isDisabled || !isLost || !(button instanceof HTMLButtonElement)) return;
    button.disabled = false;
    button.focus({preventScroll: true});
  }, [isDisabled]);
  return {
    onFocus: (event: unknown) => {
      focused.current = (event as FocusReport).target;
    },
    onBlur: () => {
      focused.current = undefined;
    },
  };
};

/** Leads into the scene on top, to where the focus was in it. */
let enterTopScene = () => {};

/** A scene that covers another takes the focus along, and the one below gets it back where it was. */
export const useSceneFocus: SceneFocus = (isCovered: boolean) => {
  const scene = useRef<View>(null);
  const last = useRef<Element>(undefined);
  useEffect(() => {
    if (isCovered) return;
    const enter = () => focusLayer(last.current?.isConnected ? last.current : scene);
    enterTopScene = enter;
    // What has just come may have a better place for it.
    const timer = setTimeout(() => {
      nameLayer(scene);
      const focused = document.activeElement;
      const view = viewOf(scene) as Element | undefined;
      const isLost = focused?.closest('[inert]') || focused?.contains(view ?? null);
      // From under a layer it is asked for until that has gone.
      if (isLost || view?.closest('[inert]')) enter();
    });
    return () => clearTimeout(timer);
  }, [isCovered]);
  return {
    ref: scene,
    onFocus: (event: unknown) => {
      last.current = (event as FocusReport).target;
    },
  };
};

/** What takes the place of a control may want the focus itself. */
const FOCUS_IS_LOST_AFTER = 300;

/**
 * A control that goes away leaves the focus to what stood around it, so that the next press of Tab goes on from there.
 * Until the returned function is called.
 */
export function keepFocusInside(rootTarget: ViewTarget): () => void {
  const root = viewOf(rootTarget);
  if (!(root instanceof HTMLElement)) return () => {};
  const followFocus = ({target, relatedTarget}: FocusEvent) => {
    if (relatedTarget || !(target instanceof Element)) return;
    const places = placesAround(target, root);
    setTimeout(() => {
      if (target.isConnected || document.activeElement !== document.body) return;
      focusFirst(places);
      // A banner has nothing around it.
      if (document.activeElement === document.body) enterTopScene();
    }, FOCUS_IS_LOST_AFTER);
  };
  root.addEventListener('focusout', followFocus);
  return () => root.removeEventListener('focusout', followFocus);
}
