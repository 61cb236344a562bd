/*
 * Holds the text and the picture that the product templates share. Both return null when their
 * data is missing, and the templates rely on this to pass server fields on unchecked.
 */
import type {ImageStyle, StyleProp, TextStyle, ViewStyle} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {stripHtml} from '../../ui-foundation/intl/stripHtml';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {filterUnwantedHTMLAttributes} from '../../ui-foundation/kit/htmlText';
import {MESSAGE_PICTURE} from '../../ui-foundation/kit/images/imageCache/cachePath';
import {TemplateText} from '../card/TemplateText';
import type {ProductEntry} from './productFields';

interface ProductTextProps {
  /** What the server has sent, which may be missing. */
  text: unknown;
  textStyle: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  id?: string;
  /** The text itself belongs to its id. */
  isEntry?: boolean;
}

export function ProductText({text, id, isEntry, ...styles}: ProductTextProps) {
  const html = filterUnwantedHTMLAttributes(text);
  if (!html) return null;
  // With isEntry, an id of "card" and the text "Tea" give "cardTea", which tells entries of one
  // list apart. An id must come with isEntry, since a missing one would be written out as
  // "undefined".
  return <TemplateText text={html} id={isEntry ? `${id}${stripHtml(html)}` : id} {...styles} />;
}

interface ProductImageProps {
  entry: ProductEntry;
  style: StyleProp<ImageStyle>;
  resizeMode?: 'contain' | 'cover';
}

export function ProductImage({entry, style, resizeMode}: ProductImageProps) {
  // Called before the early return, so that the hooks run in the same order whether or not the
  // entry has a picture.
  const {formatMessage} = useIntl();
  if (!entry.previewImageUrl) return null;
  return (
    <Accessibility.ThemedNetworkImage
      {...MESSAGE_PICTURE}
      resource={entry}
      mediaId="previewImageUrl"
      resizeMode={resizeMode}
      style={style}
      accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_image)}}
    />
  );
}
