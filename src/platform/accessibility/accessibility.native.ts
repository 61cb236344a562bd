import type {AccessibilityActionInfo, ViewProps} from 'react-native';
import {platform} from '../platform';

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

const ACTIVATE: AccessibilityActionInfo = {name: 'activate'};

/**
 * For a view that speaks for what lies over it. If it didn't answer the double tap of a screen reader itself, the phone
 * would press whatever is in the middle of it. `actions` are further ways to the same.
 */
export function answersTap(
  answer: () => void = () => {},
  actions: readonly AccessibilityActionInfo[] = [],
): ViewProps {
  return {
    onAccessibilityTap: answer,
    accessibilityActions: platform.isAndroid ? [ACTIVATE, ...actions] : actions,
    onAccessibilityAction: answer,
  };
}
