import {Animated, type StyleProp, View, type ViewStyle} from 'react-native';
import {useLoop} from './loop';
import {StyleSheet} from './StyleSheet';

interface ShimmerViewProps {
  /** The placeholder's box. */
  containerStyle?: StyleProp<ViewStyle>;
  /** What fills it. */
  placeholderStyle?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.generate(({colors}) => ({
  container: {overflow: 'hidden'},
  placeholder: {...StyleSheet.absoluteFill, backgroundColor: colors.icyLilac},
}));

/** A shape that stands where content is about to appear, and breathes until then. */
export function ShimmerView({containerStyle, placeholderStyle}: ShimmerViewProps) {
  const progress = useLoop(1500);
  const opacity = progress.interpolate({inputRange: [0, 0.5, 1], outputRange: [1, 0.45, 1]});
  return (
    <View style={[styles.container, containerStyle]}>
      <Animated.View style={[styles.placeholder, placeholderStyle, {opacity}]} />
    </View>
  );
}
