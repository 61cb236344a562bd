import {type ReactNode, useMemo} from 'react';
import {View} from 'react-native';
import {StyleSheet} from '../styles/StyleSheet';
import {LoopingView} from './LoopingView';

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
  const size = {width: maxSize, height: maxSize, borderRadius: maxSize / 2};
  const frames = useMemo(() => {
    const first = minSize / maxSize;
    return [
      {at: 0, opacity: 1, scale: first},
      {at: 0.7, opacity: 1, scale: first + 0.7 * (1 - first)},
      {at: 1, opacity: 0, scale: 1},
    ];
  }, [minSize, maxSize]);
  return (
    <View style={styles.area}>
      {colors.map((borderColor, index) => (
        <LoopingView
          key={borderColor}
          frames={frames}
          duration={2400}
          start={index / colors.length}
          style={[styles.ring, size, {borderColor}]}
        />
      ))}
      {children}
    </View>
  );
}
