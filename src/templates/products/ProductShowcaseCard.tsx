/*
 * Shows a description, then a row with the picture and the title, then the first button. The
 * layout setting changes only the direction of the row; the picture stays first among its
 * children. Without a picture the title, which is flexible, takes the whole row.
 */
import {View} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {MESSAGE_PICTURE} from '../../ui-foundation/kit/images/imageCache/cachePath';
import {useHandleButtonClick} from '../card/useHandleButtonClick';
import {CardButton} from '../frame/CardButton';
import {LAYOUT_TYPES} from '../frame/constants';
import {ProductText} from './ProductParts';
import type {ProductTemplateProps} from './productFields';
import {productStyles as styles} from './productStyles';

/** One product, with its picture beside its name. */
export function ProductShowcaseCard({attachment, onAction, disabled}: ProductTemplateProps) {
  const {title, description, previewImageUrl, buttons, otherConfigs} = attachment;
  const {formatMessage} = useIntl();
  const handleButtonClick = useHandleButtonClick({onAction, cardAttachment: attachment});
  // With no otherConfigs, or none with a layoutType, this is IMAGE_LEFT and the row keeps its
  // plain direction. The test below asks for "not IMAGE_LEFT", so a value that is not known here
  // also reverses the row and puts the picture on the right.
  const {layoutType = LAYOUT_TYPES.IMAGE_LEFT} = otherConfigs ?? {};
  return (
    <View style={styles.showcase}>
      <ProductText text={description} textStyle={styles.text} style={styles.showcaseDescription} />
      <View
        style={[styles.showcaseRow, layoutType !== LAYOUT_TYPES.IMAGE_LEFT && styles.showcaseRowReversed]}
      >
        {Boolean(previewImageUrl) && (
          <Accessibility.NetworkImage
            {...MESSAGE_PICTURE}
            source={{uri: previewImageUrl}}
            resizeMode="cover"
            style={styles.showcaseImage}
            accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_image)}}
          />
        )}
        <View style={styles.showcaseTitle}>
          <ProductText text={title} textStyle={styles.showcaseHeading} />
        </View>
      </View>
      <CardButton button={buttons?.[0]} handleButtonClick={handleButtonClick} disabled={disabled} />
    </View>
  );
}
