/*
 * Turns the switches and alignment settings for a message's name and time into plain booleans, one
 * for each place where either can stand.
 */
import {SENDER_NAME_ALIGN, TIME_STAMP_ALIGN} from '../../ui-foundation/theme/styleValues';

interface MetaInfo {
  hasFailed?: boolean;
  showTimeStamp?: boolean;
  showSenderName?: boolean;
  timeStampAlign?: string;
  senderNameAlign?: string;
}

export interface MetaPositions {
  showSenderNameAtTop: boolean;
  showSenderNameAtBottom: boolean;
  showTimeStampAtBottom: boolean;
  showTimeStampHorizontally: boolean;
}

/** Where the sender's name and the time stand around a message. One that could not be sent has neither. */
export function getChatMetaInfoPositionsConfig({
  hasFailed,
  showTimeStamp,
  showSenderName,
  timeStampAlign,
  senderNameAlign,
}: MetaInfo): MetaPositions {
  const hasName = !hasFailed && Boolean(showSenderName);
  const hasTime = !hasFailed && Boolean(showTimeStamp);
  // A missing or unknown alignment matches none of the constants, so the name or time is not drawn
  // even if it is switched on. With showTimeStamp true and no timeStampAlign, both time flags are
  // false.
  return {
    showSenderNameAtTop: hasName && senderNameAlign === SENDER_NAME_ALIGN.TOP,
    showSenderNameAtBottom: hasName && senderNameAlign === SENDER_NAME_ALIGN.BOTTOM,
    showTimeStampAtBottom: hasTime && timeStampAlign === TIME_STAMP_ALIGN.VERTICAL,
    showTimeStampHorizontally: hasTime && timeStampAlign === TIME_STAMP_ALIGN.HORIZONTAL,
  };
}
