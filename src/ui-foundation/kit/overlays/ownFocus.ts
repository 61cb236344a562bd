import type {ViewProps} from 'react-native';

/**
 * For a layer that is written inside the view that opens it, but lies above that. A list of messages would take a field in
 * it for one of its own, and scroll it into view.
 */
export const ownFocus: Pick<ViewProps, 'onFocus' | 'onBlur'> = {
  onFocus: event => event.stopPropagation(),
  onBlur: event => event.stopPropagation(),
};
