/*
 * Lays out an info message from one attachment: title, description, a row of small cards and one
 * button. ProductText and ProductImage return null when they have nothing to show, so a part with
 * no data drops out without a check here. The press handler is built once from the whole
 * attachment and handed to the button.
 */
import {View} from 'react-native';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useHandleButtonClick} from '../card/useHandleButtonClick';
import {CardButton} from '../frame/CardButton';
import {ProductImage, ProductText} from './ProductParts';
import type {ProductTemplateProps} from './productFields';
import {productStyles as styles} from './productStyles';

/** A few short facts side by side, each with an icon. */
export function InfoCardTemplate({attachment, onAction, disabled}: ProductTemplateProps) {
  // The default covers a list that is left out: the row is then drawn with no cards. It stands in
  // for undefined only, not for null.
  const {title, description, buttons, cardAttachmentList = []} = attachment;
  // The small cards show no buttons of their own; just the first button of the attachment is
  // drawn.
  const handleButtonClick = useHandleButtonClick({onAction, cardAttachment: attachment});
  return (
    <View style={styles.info}>
      <ProductText
        id={testConstants.infoCardTitle}
        text={title}
        textStyle={styles.heading}
        style={styles.infoTitle}
      />
      <ProductText
        id={testConstants.infoCardDescription}
        text={description}
        textStyle={styles.text}
        style={styles.infoDescription}
      />
      <View style={styles.infoRow}>
        {cardAttachmentList.map((entry, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the cards of a message never change places
          <View key={index} style={styles.infoCard}>
            <ProductImage entry={entry} style={styles.infoIcon} />
            <ProductText
              isEntry
              id={testConstants.infoCardContent}
              text={entry.title}
              textStyle={styles.caption}
              style={styles.infoCaption}
            />
          </View>
        ))}
      </View>
      <CardButton button={buttons?.[0]} handleButtonClick={handleButtonClick} disabled={disabled} />
    </View>
  );
}
