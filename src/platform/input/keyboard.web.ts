/*
 * Infers the on-screen keyboard from how much of the window the visual viewport leaves uncovered,
 * since no keyboard event is used here. Resizes become `didShow` and `didHide`; the "will" phases
 * are never reported.
 */
import type {KeyboardService} from '../services';

/** Browser bars that come and go are lower than this; keyboards are higher. */
const LOWEST_KEYBOARD = 120;

function keyboardHeight(viewport: VisualViewport): number {
  // Multiplying by the scale keeps pinch zoom from looking like a keyboard: 800 - 400 * 2 is 0,
  // while 800 - 500 * 1 gives 300.
  const covered = Math.round(window.innerHeight - viewport.height * viewport.scale);
  return covered >= LOWEST_KEYBOARD ? covered : 0;
}

export const keyboard: KeyboardService = {
  subscribe: listener =>
    keyboard.subscribePhases((phase, height) => {
      if (phase === 'didShow') listener(true, height);
      if (phase === 'didHide') listener(false, 0);
    }),
  subscribePhases(listener) {
    const viewport = globalThis.window?.visualViewport;
    if (!viewport) return () => {};
    let isShown = keyboardHeight(viewport) > 0;
    // Only a change between shown and hidden is told, so a keyboard that merely grows stays
    // unreported.
    const report = () => {
      const height = keyboardHeight(viewport);
      if (height > 0 === isShown) return;
      isShown = height > 0;
      listener(isShown ? 'didShow' : 'didHide', height);
    };
    viewport.addEventListener('resize', report);
    return () => viewport.removeEventListener('resize', report);
  },
  dismiss: () => focusedField()?.blur(),
  focusedField,
  isOnScreen: () => globalThis.matchMedia?.('(pointer: coarse)').matches ?? false,
};

function focusedField(): HTMLElement | undefined {
  const focused = globalThis.document?.activeElement;
  return focused instanceof HTMLElement && isTextField(focused) ? focused : undefined;
}

function isTextField(element: HTMLElement): boolean {
  return ['INPUT', 'TEXTAREA', 'SELECT'].includes(element.tagName) || element.isContentEditable;
}
