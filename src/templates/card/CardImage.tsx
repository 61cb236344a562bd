import type {ImageStyle} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {MESSAGE_PICTURE} from '../../ui-foundation/kit/images/imageCache/cachePath';
import {useImageDimensions} from '../../ui-foundation/kit/images/useImageDimensions';
import {cardStyles, styleVariables} from './cardStyles';

/** A landscape picture is as wide as its frame; any other has the given height. */
export function fitImage(
  natural: {width: number; height: number},
  height: ImageStyle['height'] = styleVariables.maxImageHeight,
): ImageStyle {
  const aspectRatio = (natural.width || 1) / (natural.height || 1);
  return aspectRatio > 1 ? {width: '100%', aspectRatio} : {height, aspectRatio};
}

/** Nothing as long as the size of the picture is not known, and so nothing when it cannot be loaded. */
export function CardImage({url}: {url: string}) {
  const {formatMessage} = useIntl();
  const {imageDimensions} = useImageDimensions({url, ...MESSAGE_PICTURE});
  if (!imageDimensions) return null;
  const style = fitImage(imageDimensions);
  return (
    <Accessibility.View style={[cardStyles.imageFrame, style.width != null && cardStyles.wideImageFrame]}>
      <Accessibility.NetworkImage
        {...MESSAGE_PICTURE}
        source={{uri: url}}
        // It has the shape of the picture. Fitted into that, a picture can leave a line of the frame free.
        resizeMode="cover"
        style={style}
        accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_cardTempImage)}}
      />
    </Accessibility.View>
  );
}
