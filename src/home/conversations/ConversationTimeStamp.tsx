/*
 * Shows a timestamp in milliseconds either as a relative label or as a fixed date, depending on
 * its age.
 */
import type {StyleProp, TextStyle} from 'react-native';
import {FormattedDate} from '../../ui-foundation/intl/FormattedDate';
import {RelativeTimeLabel} from '../../ui-foundation/kit/RelativeTimeLabel';

const WEEK = 7 * 24 * 3_600_000;

interface ConversationTimeStampProps {
  timeStamp: number;
  styles?: StyleProp<TextStyle>;
}

/** How long ago the last message came; after a week its date. */
export function ConversationTimeStamp({timeStamp, styles}: ConversationTimeStampProps) {
  // The age is taken at render: exactly 604,800,000 ms already gives the date, one millisecond
  // less the relative label.
  return timeStamp <= Date.now() - WEEK ? (
    <FormattedDate value={timeStamp} format="D MMM, YY" style={styles} />
  ) : (
    <RelativeTimeLabel value={timeStamp} style={styles} />
  );
}
