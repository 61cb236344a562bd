import {Animated, type ViewProps} from 'react-native';
import {useLoop} from './loop';

/** Fades and comes back, again and again. */
export function BreathingView({style, ...props}: ViewProps) {
  const opacity = useLoop(1500).interpolate({inputRange: [0, 0.5, 1], outputRange: [1, 0.45, 1]});
  return <Animated.View {...props} style={[style, {opacity}]} />;
}
