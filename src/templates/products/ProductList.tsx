/*
 * Stacks the products in a column, each with a picture, a title and its first button, and closes
 * with a button for the whole message. One layout setting, read once, decides for the entire list
 * whether pictures go above or below the text. A single press handler serves the buttons of the
 * products and the common one.
 */
import {View} from 'react-native';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useHandleButtonClick} from '../card/useHandleButtonClick';
import {CardButton} from '../frame/CardButton';
import {LAYOUT_TYPES} from '../frame/constants';
import {ProductImage, ProductText} from './ProductParts';
import type {ProductTemplateProps} from './productFields';
import {productStyles as styles} from './productStyles';

/** Products one below the other, with large pictures. */
export function ProductList({attachment, onAction, disabled}: ProductTemplateProps) {
  const {description, buttons, cardAttachmentList = [], otherConfigs} = attachment;
  const handleButtonClick = useHandleButtonClick({onAction, cardAttachment: attachment});
  // Only IMAGE_BOTTOM moves the pictures down. With no otherConfigs, no layoutType or another
  // value, they stay on top.
  const isImageBelow = otherConfigs?.layoutType === LAYOUT_TYPES.IMAGE_BOTTOM;
  return (
    <View style={styles.list}>
      <ProductText
        id={testConstants.productListDescription}
        text={description}
        textStyle={styles.lead}
        style={styles.listDescription}
      />
      <View style={styles.listColumn}>
        {cardAttachmentList.map((product, index) => {
          // Made once and put in one of two places. The two conditions below are opposites, so the
          // picture can't appear twice. For a product with no picture the element renders nothing
          // in either place.
          const image = <ProductImage entry={product} style={styles.listImage} />;
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: the products of a message never change places
            <View key={index} style={styles.listCard}>
              {!isImageBelow && image}
              <ProductText
                isEntry
                id={testConstants.productListCardContent}
                text={product.title}
                textStyle={styles.heading}
                style={styles.listTitle}
              />
              <CardButton
                button={product.buttons?.[0]}
                handleButtonClick={handleButtonClick}
                disabled={disabled}
                containerStyles={styles.listCardButton}
              />
              {isImageBelow && image}
            </View>
          );
        })}
      </View>
      <CardButton
        button={buttons?.[0]}
        handleButtonClick={handleButtonClick}
        disabled={disabled}
        containerStyles={styles.listButton}
      />
    </View>
  );
}
