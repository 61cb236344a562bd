import type {DisabledFocus, SceneFocus, ViewTarget} from '../services';

/** A phone leaves the screen reader where it is. */
export const useFocusWhileDisabled: DisabledFocus = () => undefined;

/** A phone finds a place in a new scene by itself. */
export const useSceneFocus: SceneFocus = () => undefined;

/** A phone finds the next place by itself. */
export const keepFocusInside =
  (_root: ViewTarget): (() => void) =>
  () => {};
