import type {ViewProps} from 'react-native';

/**
 * Keeps a view and everything in it from the screen reader.
 * Never for a text field or anything else that takes the keyboard focus: that gets the label instead.
 */
export function hiddenFromScreenReader(isHidden: boolean): ViewProps {
  return isHidden ? {'aria-hidden': true} : {};
}

/** For a scene that lies under another one: neither read out nor reached by any input. */
export function coveredScene(isCovered: boolean): ViewProps & {inert?: boolean} {
  return isCovered ? {inert: true} : {};
}
