import type {ViewTarget} from '../services';

/** A phone keeps the focus inside a modal layer by itself. */
export const holdFocus =
  (_layer: ViewTarget, _root: ViewTarget): (() => void) =>
  () => {};
