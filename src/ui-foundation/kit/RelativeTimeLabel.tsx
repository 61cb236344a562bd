/*
 * Shows a moment as a relative time and redraws when a shared ticker says so. The text is worked
 * out anew in each render, so a tick only has to cause one.
 */
import {type ComponentProps, useEffect, useReducer} from 'react';
import {useIntl} from '../intl/IntlProvider';
import {AccessibleText} from './accessible/views';
import {getFormattedRelativeTime, timeAgoTicker} from './relativeTime';

interface RelativeTimeLabelProps extends Omit<ComponentProps<typeof AccessibleText>, 'children'> {
  /** Milliseconds since the epoch. */
  value: number;
}

/** How long ago something happened; it stays true while it is on the screen. */
export function RelativeTimeLabel({value, ...props}: RelativeTimeLabelProps) {
  const {formatDate, formatMessage} = useIntl();
  // The count itself is never read; raising it makes React render again.
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);

  // A new value gives up the old registration before making its own, and unmounting gives up the
  // last one.
  useEffect(() => {
    const id = timeAgoTicker.register(value, drawAgain);
    return () => timeAgoTicker.unregister(id);
  }, [value]);

  const {textLabel} = getFormattedRelativeTime(value, {
    formatAbsoluteTime: formatDate,
    formatTimeLabel: formatMessage,
  });
  return <AccessibleText {...props}>{textLabel}</AccessibleText>;
}
