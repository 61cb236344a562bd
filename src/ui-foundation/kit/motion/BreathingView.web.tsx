import {StyleSheet, View, type ViewProps} from 'react-native';
import {prefersStillness} from '../../animation/prefersStillness';

const styles = StyleSheet.create({
  breath: {
    animationKeyframes: {'50%': {opacity: 0.45}},
    animationDuration: '1.5s',
    animationIterationCount: 'infinite',
  } as object,
});

/** Fades and comes back, again and again. The browser sees to it even while the page is busy. */
export const BreathingView = ({style, ...props}: ViewProps) => (
  <View {...props} style={[style, !prefersStillness() && styles.breath]} />
);
