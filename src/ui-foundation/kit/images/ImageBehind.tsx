import type {ReactNode, Ref} from 'react';
import {
  Image,
  type ImageProps,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

interface ImageBehindProps extends Omit<ImageProps, 'style' | 'ref' | 'children'> {
  /** Of the whole box. */
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  imageRef?: Ref<Image>;
  children?: ReactNode;
}

/** Fills the place of its content with a picture. React Native is giving up its own view for that. */
export function ImageBehind({style, imageStyle, imageRef, children, ...props}: ImageBehindProps) {
  // A picture of the app would keep its own size.
  const {width, height} = StyleSheet.flatten(style) ?? {};
  return (
    <View accessibilityIgnoresInvertColors style={style}>
      <Image {...props} ref={imageRef} style={[StyleSheet.absoluteFill, {width, height}, imageStyle]} />
      {children}
    </View>
  );
}
