import {memo} from 'react';
import type {StyleProp, TextStyle} from 'react-native';
import {AnchorElement} from '../../ui-foundation/html/elements';
import {RichText} from '../../ui-foundation/html/RichText';
import type {ElementRenderer} from '../../ui-foundation/html/renderNodes';
import {filterUnwantedHTMLAttributes} from '../../ui-foundation/kit/htmlText';
import {formVariables} from './formStyles';

interface FieldNameProps {
  name?: string;
  /** Puts a star behind it. */
  mandatory?: boolean;
  textStyle?: StyleProp<TextStyle>;
}

const ENDS_OF_LINES = /(?:\s|<\/(?:p|div|h\d|li|ul|ol)>)+/gi;

/** In the last line of the text, however many there are. */
export function addStar(html: string, color: string): string {
  const last = [...html.matchAll(ENDS_OF_LINES)].at(-1);
  const end = last && last.index + last[0].length === html.length ? last.index : html.length;
  return `${html.slice(0, end)}<span style="color: ${color}">&nbsp;*</span>${html.slice(end)}`;
}

/** In the colour of what can be pressed. */
const PrimaryLink: ElementRenderer = ({element, ...props}) =>
  AnchorElement({...props, element: {...element, style: {color: formVariables.linkColor, ...element.style}}});

const renderers = {a: PrimaryLink};

/** The name of a field, or of an option, as the server has marked it up. */
export const FieldName = memo(function FieldName({name, mandatory, textStyle}: FieldNameProps) {
  const html = filterUnwantedHTMLAttributes(name);
  return (
    <RichText
      richText={mandatory ? addStar(html, formVariables.starColor) : html}
      textStyle={textStyle}
      renderers={renderers}
    />
  );
});
