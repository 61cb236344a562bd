import {AccessibilityInfo} from 'react-native';

let isStill = false;
const update = (isReduced: boolean) => {
  isStill = isReduced;
};

AccessibilityInfo.addEventListener('reduceMotionChanged', update);
AccessibilityInfo.isReduceMotionEnabled().then(update, () => {});

/** The user has asked the system for as little movement as possible. A phone tells it a moment after the start. */
export const prefersStillness = (): boolean => isStill;
