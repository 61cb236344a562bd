import {type StyleProp, View, type ViewStyle} from 'react-native';
import {StyleSheet} from '../styles/StyleSheet';
import {LoopingView} from './LoopingView';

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

const BREATH = [
  {at: 0, opacity: 1},
  {at: 0.5, opacity: 0.45},
  {at: 1, opacity: 1},
];

/** A shape that stands where content is about to appear, and breathes until then. */
export function ShimmerView({containerStyle, placeholderStyle}: ShimmerViewProps) {
  return (
    <View style={[styles.container, containerStyle]}>
      <LoopingView frames={BREATH} duration={1500} style={[styles.placeholder, placeholderStyle]} />
    </View>
  );
}
