import type {StyleProp, ViewStyle} from 'react-native';
import {RichText, type RichTextProps} from '../../ui-foundation/html/RichText';
import {readHtml} from '../../ui-foundation/intl/plainText';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';

interface TemplateTextProps
  extends Pick<RichTextProps, 'textStyle' | 'renderers' | 'blockTags' | 'richTextStyleSheet'> {
  text: string;
  /** Makes what a screen reader says from the text without its markup; that text itself when left out. */
  label?: (plainText: string) => string;
  style?: StyleProp<ViewStyle>;
  id?: string;
}

/** What a screen reader could not reach inside a text that it takes as one. */
const CONTROLS = /<(?:a|button)\b|data-lc-id/i;

/** A text of a template, which may hold HTML. */
export function TemplateText({text, label = plain => plain, style, id, ...richText}: TemplateTextProps) {
  return (
    <Accessibility.View
      id={id}
      style={style}
      accessibilityConfig={{accessible: !CONTROLS.test(text), accessibilityLabel: label(readHtml(text))}}
    >
      <RichText richText={text} {...richText} />
    </Accessibility.View>
  );
}
