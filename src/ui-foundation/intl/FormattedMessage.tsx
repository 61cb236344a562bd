/*
 * Shows one text in the active locale. The formatter of the surrounding context turns the id, the
 * default and the values into a string, which goes either to the children function or into an
 * accessible text element.
 */
import type {ReactNode} from 'react';
import {Accessibility, type ComponentPropTypes} from '../kit/accessible/Accessibility';
import {useIntl} from './IntlProvider';
import type {MessageDescriptor, MessageValues} from './types';

interface FormattedMessageProps
  extends MessageDescriptor,
    Omit<ComponentPropTypes['Text'], 'id' | 'children'> {
  values?: MessageValues;
  testId?: string;
  /** Draws the text in a way of its own. */
  children?: (text: string) => ReactNode;
}

/**
 * With a children function, testId and the remaining text properties are not used; the function
 * draws everything itself.
 */
export function FormattedMessage({
  id,
  defaultMessage,
  values,
  testId,
  children,
  ...others
}: FormattedMessageProps) {
  const text = useIntl().formatMessage({id, defaultMessage}, values);
  if (children) return children(text);
  return (
    <Accessibility.Text {...others} id={testId}>
      {text}
    </Accessibility.Text>
  );
}
