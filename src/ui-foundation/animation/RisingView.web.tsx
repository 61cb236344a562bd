import {useLayoutEffect, useRef} from 'react';
import {View} from 'react-native';
import {prefersStillness} from './prefersStillness';
import {DURATION, HEAD_START, RISE, type RisingViewProps} from './risingTypes';

const FROM_BELOW: Keyframe[] = [
  {opacity: 0, transform: `translateY(${RISE}px)`},
  {opacity: 1, transform: 'none'},
];
const IN_PLACE: Keyframe[] = [{opacity: 0}, {opacity: 1}];
const TIMING: KeyframeAnimationOptions = {
  delay: -HEAD_START,
  duration: DURATION,
  easing: 'cubic-bezier(0.215, 0.61, 0.355, 1)',
};

/** Fades in while it rises into its place. The browser moves it, and no frame of that is drawn by the messenger. */
export function RisingView({isRising, onRisen, children}: RisingViewProps) {
  const view = useRef<View>(null);

  useLayoutEffect(() => {
    if (!isRising) return;
    const frames = prefersStillness() ? IN_PLACE : FROM_BELOW;
    const animation = (view.current as unknown as HTMLElement).animate(frames, TIMING);
    animation.onfinish = onRisen;
    return () => animation.cancel();
  }, [isRising, onRisen]);

  return <View ref={view}>{children}</View>;
}
