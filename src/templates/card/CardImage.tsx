import type {ImageStyle} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/Accessibility';
import {useImageDimensions} from '../../ui-foundation/kit/useImageDimensions';
import {cardStyles, styleVariables} from './cardStyles';

/** A landscape picture is as wide as the card; any other has the same height in all cards. */
export function fitCardImage({width, height}: {width: number; height: number}): ImageStyle {
  const aspectRatio = (width || 1) / (height || 1);
  return aspectRatio > 1
    ? {width: '100%', aspectRatio}
    : {height: styleVariables.maxImageHeight, aspectRatio};
}

/** Nothing as long as the size of the picture is not known, and so nothing when it cannot be loaded. */
export function CardImage({url}: {url: string}) {
  const {formatMessage} = useIntl();
  const {imageDimensions} = useImageDimensions({url});
  if (!imageDimensions) return null;
  const style = fitCardImage(imageDimensions);
  return (
    <Accessibility.View style={[cardStyles.imageFrame, style.width != null && cardStyles.wideImageFrame]}>
      <Accessibility.NetworkImage
        source={{uri: url}}
        resizeMode="contain"
        style={style}
        accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_cardTempImage)}}
      />
    </Accessibility.View>
  );
}
