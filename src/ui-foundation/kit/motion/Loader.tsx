/*
 * Centres the platform's spinner in an area that callers can restyle through `backgroundStyle`; it
 * spins for as long as it is mounted, small and in the theme's `loaderPrimary` unless the caller
 * says otherwise.
 */
import {ActivityIndicator, type StyleProp, View, type ViewStyle} from 'react-native';
import {StyleSheet} from '../styles/StyleSheet';

interface LoaderProps {
  size?: number | 'small' | 'large';
  color?: string;
  /** For the area in whose middle the indicator turns. */
  backgroundStyle?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.create({area: {alignItems: 'center', justifyContent: 'center'}});
const variables = StyleSheet.generateVariables(({colors}) => ({color: colors.loaderPrimary}));

export function Loader({size = 'small', color = variables.color, backgroundStyle}: LoaderProps) {
  return (
    <View style={[styles.area, backgroundStyle]}>
      <ActivityIndicator animating size={size} color={color} />
    </View>
  );
}
