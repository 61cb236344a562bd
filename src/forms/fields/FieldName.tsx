import {memo} from 'react';
import type {StyleProp, TextStyle} from 'react-native';
import {RichText} from '../../ui-foundation/html/RichText';
import {filterUnwantedHTMLAttributes} from '../../ui-foundation/kit/htmlText';
import {type FormSurface, formInk} from './formStyles';

interface FieldNameProps {
  name?: string;
  /** Puts a star behind it. */
  mandatory?: boolean;
  surface?: FormSurface;
  textStyle?: StyleProp<TextStyle>;
}

const ENDS_OF_LINES = /(?:\s|<\/(?:p|div|h\d|li|ul|ol)>)+/gi;

/** In the last line of the text, however many there are. */
export function addStar(html: string, color: string): string {
  const last = [...html.matchAll(ENDS_OF_LINES)].at(-1);
  const end = last && last.index + last[0].length === html.length ? last.index : html.length;
  return `${html.slice(0, end)}<span style="color: ${color}">&nbsp;*</span>${html.slice(end)}`;
}

/** The name of a field, or of an option, as the server has marked it up. */
export const FieldName = memo(function FieldName({
  name,
  mandatory,
  surface = 'template',
  textStyle,
}: FieldNameProps) {
  const ink = formInk[surface];
  const html = filterUnwantedHTMLAttributes(name);
  return (
    <RichText
      richText={mandatory ? addStar(html, ink.star) : html}
      textStyle={textStyle}
      linkColor={ink.link}
    />
  );
});
