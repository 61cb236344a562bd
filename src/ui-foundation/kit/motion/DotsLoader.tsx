import {Animated, type StyleProp, View, type ViewStyle} from 'react-native';
import {StyleSheet} from '../styles/StyleSheet';
import {useLoop} from './loop';

interface DotsLoaderProps {
  style?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.generate(({styles: theme}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 4, height: 16},
  dot: {...theme.loadingDots},
}));

const DOTS = [0, 1, 2];

/** Three dots that hop one after the other: somebody types, or something is on its way. */
export function DotsLoader({style, dotStyle}: DotsLoaderProps) {
  const progress = useLoop(1200);
  return (
    <View style={[styles.row, style]}>
      {DOTS.map(index => {
        const start = index * 0.15;
        const inputRange = [0, start, start + 0.2, start + 0.4, 1].map((at, step) => at + step * 0.001);
        const translateY = progress.interpolate({inputRange, outputRange: [0, 0, -4, 0, 0]});
        const opacity = progress.interpolate({inputRange, outputRange: [0.5, 0.5, 1, 0.5, 0.5]});
        return (
          <Animated.View key={index} style={[styles.dot, dotStyle, {opacity, transform: [{translateY}]}]} />
        );
      })}
    </View>
  );
}
