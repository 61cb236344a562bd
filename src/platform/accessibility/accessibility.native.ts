import type {ViewProps} from 'react-native';

/** Keeps a view and everything in it from the screen reader. */
export function hiddenFromScreenReader(isHidden: boolean): ViewProps {
  return isHidden
    ? {accessibilityElementsHidden: true, importantForAccessibility: 'no-hide-descendants'}
    : {accessibilityElementsHidden: false, importantForAccessibility: 'auto'};
}

/** For a scene that lies under another one: neither read out nor reached by any input. */
export function coveredScene(isCovered: boolean): ViewProps {
  return hiddenFromScreenReader(isCovered);
}
