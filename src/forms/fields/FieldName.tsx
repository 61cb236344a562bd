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

const END_OF_TEXT = /(?:\s*<\/(?:p|div|h\d|li|ul|ol)>)*\s*$/i;

/** In the last line of the text, however many there are. */
export const addStar = (html: string, color: string): string =>
  html.replace(END_OF_TEXT, end => `<span style="color: ${color}">&nbsp;*</span>${end}`);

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
