import {Easing, type EasingFunction} from 'react-native';
import {prefersStillness} from './prefersStillness';

/**
 * For what travels across the screen: whoever gets sick from that sees it arrive at once. What waits for the end of the
 * animation waits as long as ever.
 */
export const travelEasing = (easing: EasingFunction = Easing.inOut(Easing.ease)): EasingFunction =>
  prefersStillness() ? Easing.step1 : easing;
