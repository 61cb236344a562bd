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

/** For a view that speaks for what lies over it. A browser presses only what can be pressed. */
export const answersTap = (): ViewProps => ({});
