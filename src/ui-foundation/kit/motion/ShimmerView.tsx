import {type StyleProp, View, type ViewStyle} from 'react-native';
import {StyleSheet} from '../styles/StyleSheet';
import {BreathingView} from './BreathingView';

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
  return (
    <View style={[styles.container, containerStyle]}>
      <BreathingView style={[styles.placeholder, placeholderStyle]} />
    </View>
  );
}
