import type {ReactNode} from 'react';
import {Animated, View} from 'react-native';
import {StyleSheet} from '../styles/StyleSheet';
import {useLoop} from './loop';

interface AnimatedRingsProps {
  /** One for each ring. */
  colors: readonly string[];
  /** How far across a ring is where it appears, and where it fades. */
  minSize: number;
  maxSize: number;
  /** What the rings spread from. */
  children: ReactNode;
}

const styles = StyleSheet.generate(() => ({
  area: {alignItems: 'center', justifyContent: 'center'},
  ring: {position: 'absolute', borderWidth: 1, pointerEvents: 'none'},
}));

/** Rings that spread one after the other: somebody is being called. */
export function AnimatedRings({colors, minSize, maxSize, children}: AnimatedRingsProps) {
  const progress = useLoop(2400);
  const size = {width: maxSize, height: maxSize, borderRadius: maxSize / 2};
  return (
    <View style={styles.area}>
      {colors.map((borderColor, index) => {
        const way = Animated.modulo(Animated.add(progress, index / colors.length), 1);
        const scale = way.interpolate({inputRange: [0, 1], outputRange: [minSize / maxSize, 1]});
        const opacity = way.interpolate({inputRange: [0, 0.7, 1], outputRange: [1, 1, 0]});
        const motion = {opacity, transform: [{scale}]};
        return <Animated.View key={borderColor} style={[styles.ring, size, {borderColor}, motion]} />;
      })}
      {children}
    </View>
  );
}
