/*
 * Draws a row of product cards under a shared description, with one more button for the whole
 * message below them. ProductBanner owns the press handler and passes it down, so a press on a
 * product's button and one on the common button take the same path. Each card measures its own
 * picture and makes room for it once the dimensions are known.
 */
import {Fragment} from 'react';
import {View} from 'react-native';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {MESSAGE_PICTURE} from '../../ui-foundation/kit/images/imageCache/cachePath';
import {useImageDimensions} from '../../ui-foundation/kit/images/useImageDimensions';
import {fitImage} from '../card/CardImage';
import {type HandleButtonClick, useHandleButtonClick} from '../card/useHandleButtonClick';
import {CardButton} from '../frame/CardButton';
import {ProductImage, ProductText} from './ProductParts';
import type {ProductEntry, ProductTemplateProps} from './productFields';
import {productStyles as styles} from './productStyles';

interface BannerCardProps {
  product: ProductEntry;
  handleButtonClick: HandleButtonClick;
  disabled: boolean;
}

/**
 * A component of its own because it calls a hook for its product: hooks may not run inside the map
 * callback, where their number would change with the length of the list.
 */
function BannerCard({product, handleButtonClick, disabled}: BannerCardProps) {
  // The picture box waits for these dimensions, since fitImage works from them. Until they are
  // there, or without them, the card holds just its text and button.
  const {imageDimensions} = useImageDimensions({url: product.previewImageUrl, ...MESSAGE_PICTURE});
  return (
    <View style={styles.bannerCard}>
      {imageDimensions && (
        <View style={styles.bannerImageBox}>
          <ProductImage entry={product} resizeMode="contain" style={fitImage(imageDimensions, '100%')} />
        </View>
      )}
      <View style={styles.bannerBody}>
        <ProductText
          isEntry
          id={testConstants.productBannerCardContent}
          text={product.title}
          textStyle={styles.bannerTitle}
        />
        <CardButton
          button={product.buttons?.[0]}
          handleButtonClick={handleButtonClick}
          disabled={disabled}
          containerStyles={styles.bannerCardButton}
        />
      </View>
    </View>
  );
}

/** Products side by side. */
export function ProductBanner({attachment, onAction, disabled}: ProductTemplateProps) {
  const {description, buttons, cardAttachmentList = []} = attachment;
  // Bound to the whole attachment, not to one product, which is why all the cards can share it.
  const handleButtonClick = useHandleButtonClick({onAction, cardAttachment: attachment});
  // The separator comes before each product but the first, so three products get two separators
  // and a single one gets none.
  return (
    <View style={styles.banner}>
      <ProductText
        id={testConstants.productBannerDescription}
        text={description}
        textStyle={styles.text}
        style={styles.bannerDescription}
      />
      <View style={styles.bannerRow}>
        {cardAttachmentList.map((product, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the products of a message never change places
          <Fragment key={index}>
            {index > 0 && <View style={styles.bannerSeparator} />}
            <BannerCard product={product} handleButtonClick={handleButtonClick} disabled={disabled} />
          </Fragment>
        ))}
      </View>
      <CardButton
        button={buttons?.[0]}
        handleButtonClick={handleButtonClick}
        disabled={disabled}
        containerStyles={styles.bannerButton}
      />
    </View>
  );
}
