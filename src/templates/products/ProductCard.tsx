/*
 * Turns a message with a product list into a single card: CardAttachment gets a copy of the
 * attachment in which the first product's title, description and picture replace the attachment's
 * own. The three fields must come after the spread, or the attachment's values would win.
 */
import {View} from 'react-native';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useThemedMediaUrl} from '../../ui-foundation/theme/themedMedia';
import {CardAttachment} from '../card/CardAttachment';
import {toText} from '../card/cardFields';
import {ProductText} from './ProductParts';
import type {ProductTemplateProps} from './productFields';
import {productStyles as styles} from './productStyles';

/** A card with the first product, below what is said of it. The buttons are those of the whole. */
export function ProductCard({attachment, ...card}: ProductTemplateProps) {
  const getMediaUrl = useThemedMediaUrl();
  // Undefined for a missing or empty list. The optional reads below then hand undefined to toText
  // instead of throwing.
  const product = attachment.cardAttachmentList?.[0];
  return (
    <View>
      <ProductText
        id={testConstants.productCardName}
        text={attachment.description}
        textStyle={styles.lead}
        style={styles.productDescription}
      />
      <CardAttachment
        {...card}
        attachment={{
          ...attachment,
          title: toText(product?.title),
          description: toText(product?.description),
          previewImageUrl: getMediaUrl(product, 'previewImageUrl'),
        }}
      />
    </View>
  );
}
