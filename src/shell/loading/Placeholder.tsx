import type {StyleProp, ViewStyle} from 'react-native';
import {ShimmerView} from '../../ui-foundation/kit/ShimmerView';
import {StyleSheet} from '../../ui-foundation/kit/StyleSheet';
import {Appearance} from '../../ui-foundation/theme/appearance';

const FILL = {DEFAULT: '#e6e9f9', DARK: '#3a3a3e'};
const WHITE = {DEFAULT: '#fff', DARK: '#48484c'};

const styles = StyleSheet.generate(() => ({
  fill: {backgroundColor: Appearance.select(FILL)},
  white: {backgroundColor: Appearance.select(WHITE)},
}));

/** A shape that stands where a picture or a line of text will appear. */
export function Placeholder({style, isWhite}: {style: StyleProp<ViewStyle>; isWhite?: boolean}) {
  return <ShimmerView containerStyle={style} placeholderStyle={isWhite ? styles.white : styles.fill} />;
}
