import type {StyleProp, ViewStyle} from 'react-native';
import {ShimmerView} from '../../ui-foundation/kit/motion/ShimmerView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

const styles = StyleSheet.create({fill: {backgroundColor: '#e6e9f9'}, white: {backgroundColor: '#fff'}});

/** A shape that stands where a picture or a line of text will appear. */
export function Placeholder({style, isWhite}: {style: StyleProp<ViewStyle>; isWhite?: boolean}) {
  return <ShimmerView containerStyle={style} placeholderStyle={isWhite ? styles.white : styles.fill} />;
}
