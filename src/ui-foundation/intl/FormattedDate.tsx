import {memo, type ReactNode} from 'react';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import type {ChatMessage} from '../../core/records';
import {useApplicationConfig} from '../contexts/ApplicationConfigContext';
import {Accessibility, type ComponentPropTypes} from '../kit/accessible/Accessibility';
import {useIntl} from './IntlProvider';

type TextProps = Omit<ComponentPropTypes['Text'], 'id' | 'children'>;

export interface FormattedDateProps extends TextProps {
  value: number;
  /** For example "dddd, MMM D". */
  format: string;
  /** The message that the date belongs to. */
  message?: ChatMessage;
  /** Draws the date in a way of its own. */
  children?: (date: string) => ReactNode;
}

export const FormattedDate = memo(function FormattedDate({
  value,
  format,
  message,
  children,
  ...others
}: FormattedDateProps) {
  const date = useIntl().formatDate(value, format);
  if (children) return children(date);
  return (
    <Accessibility.Text {...others} id={`${message?.messagePayload?.text ?? ''}Timestamp`}>
      {date}
    </Accessibility.Text>
  );
});

interface FormattedTimeProps extends Omit<FormattedDateProps, 'value' | 'format'> {
  timeStamp: number;
  styles?: TextProps['style'];
}

/** The time of day, with 12 or 24 hours as the brand has configured it. */
export function FormattedTime({timeStamp, styles, ...others}: FormattedTimeProps) {
  const isHour12 = CustomizationConfig.hour12Enabled(useApplicationConfig()?.otherConfigs);
  return (
    <FormattedDate
      key={timeStamp}
      {...others}
      value={timeStamp}
      style={styles}
      format={isHour12 ? 'h:mm A' : 'HH:mm'}
    />
  );
}
