import {type StyleProp, View, type ViewStyle} from 'react-native';
import {StyleSheet} from '../styles/StyleSheet';
import {LoopingView} from './LoopingView';

interface DotsLoaderProps {
  style?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.generate(({styles: theme}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 4, height: 16},
  dot: {...theme.loadingDots},
}));

const HOP = [
  {at: 0, opacity: 0.5},
  {at: 0.2, opacity: 1, translateY: -4},
  {at: 0.4, opacity: 0.5},
  {at: 1, opacity: 0.5},
];

/** How far each dot is in its hop when the loop begins. */
const STARTS = [0, 0.85, 0.7];

/** Three dots that hop one after the other: somebody types, or something is on its way. */
export const DotsLoader = ({style, dotStyle}: DotsLoaderProps) => (
  <View style={[styles.row, style]}>
    {STARTS.map(start => (
      <LoopingView key={start} frames={HOP} duration={1200} start={start} style={[styles.dot, dotStyle]} />
    ))}
  </View>
);
