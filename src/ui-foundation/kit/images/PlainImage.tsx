import {Image, type ImageStyle, type StyleProp, View, type ViewStyle} from 'react-native';
import {isBase64ImageUrl} from '../kitUtils';
import {ImageBehind} from './ImageBehind';
import type {RenderedImageProps} from './NetworkImage';

const hasPicture = (source: RenderedImageProps['source'] | string): boolean =>
  typeof source === 'number' ||
  isBase64ImageUrl(source) ||
  // Android ends the app over an address that is no text.
  (typeof source === 'object' && typeof source.uri === 'string' && source.uri !== '');

/** The platform's image, with or without content over it. Without a picture only the content is drawn. */
export function PlainImage({children, style, imageStyle, imageRef, source, ...props}: RenderedImageProps) {
  if (!source || !hasPicture(source)) {
    return children ? <View style={style as StyleProp<ViewStyle>}>{children}</View> : null;
  }
  if (children) {
    return (
      <ImageBehind
        style={style as StyleProp<ViewStyle>}
        imageStyle={imageStyle}
        imageRef={imageRef}
        source={source}
        {...props}
      >
        {children}
      </ImageBehind>
    );
  }
  return <Image ref={imageRef} style={style as StyleProp<ImageStyle>} source={source} {...props} />;
}
