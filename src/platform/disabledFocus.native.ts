import type {DisabledFocus} from './services';

/** A phone leaves the screen reader where it is. */
export const useFocusWhileDisabled: DisabledFocus = () => undefined;
