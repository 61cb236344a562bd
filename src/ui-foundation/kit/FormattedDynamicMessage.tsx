import type {ComponentProps} from 'react';
import {useFormattedDynamicMessage} from '../intl/IntlProvider';
import {AccessibleText} from './accessible/views';

interface FormattedDynamicMessageProps extends Omit<ComponentProps<typeof AccessibleText>, 'children'> {
  /** A configured record with texts. */
  src?: object;
  /** Which of its fields to show. */
  messageId: string;
}

/** A text that the brand has configured, in the active language where it has been translated. */
export function FormattedDynamicMessage({src, messageId, ...props}: FormattedDynamicMessageProps) {
  const getText = useFormattedDynamicMessage();
  return <AccessibleText {...props}>{getText(src, messageId)}</AccessibleText>;
}
