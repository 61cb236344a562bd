import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import type {OtherConfigs} from '../../core/customisation/schema';
import type {ChatMessage, UserId} from '../../core/records';
import {isEventTypeOfMessage} from '../../state/messages/predicates';
import {isUser} from '../../state/users/chatUser';
import {isSenderSame} from '../../sync/events/supportRules';
import type {GetUserType} from '../../sync/users/userType';
import type {MessagePosition} from '../../templates/types';
import {SENDER_NAME_ALIGN, TIME_STAMP_ALIGN} from '../../ui-foundation/theme/styleValues';

/**
 * How consecutive messages stand together. `previousMessage` is the older neighbour, `nextMessage` the newer one; an
 * empty record stands for a missing one.
 */
interface Row {
  currentMessage: ChatMessage;
  previousMessage: ChatMessage;
  nextMessage: ChatMessage;
  getUserType: GetUserType;
  customization: OtherConfigs | undefined;
}

type Time = number | undefined;

export function isSameDate(first: Time, second: Time): boolean {
  if (first === undefined || second === undefined) return false;
  return new Date(first).toDateString() === new Date(second).toDateString();
}

export function isSameMinute(first: Time, second: Time): boolean {
  if (first === undefined || second === undefined) return false;
  return new Date(first).getMinutes() === new Date(second).getMinutes() && Math.abs(first - second) < 60_000;
}

/** Someone else speaks in the neighbouring row, or an event line stands there. */
const isRunBroken = (
  {currentMessage, getUserType}: Pick<Row, 'currentMessage' | 'getUserType'>,
  neighbour: ChatMessage,
): boolean =>
  !isSenderSame({message: currentMessage, messageToCompare: neighbour, getUserType}) ||
  isEventTypeOfMessage(neighbour);

/** The last message of a run shows its time, and so does the last one of each minute. */
export function shouldShowTimeStamp(
  row: Pick<Row, 'currentMessage' | 'nextMessage' | 'getUserType'>,
): boolean {
  const {currentMessage, nextMessage} = row;
  if (!currentMessage.creationTime) return false;
  return (
    isRunBroken(row, nextMessage) || !isSameMinute(currentMessage.creationTime, nextMessage.creationTime)
  );
}

/** Others have their avatar beside the first or the last message of a run. */
export function shouldShowAvatar(row: Row & {position: MessagePosition; avatarOnTop: boolean}): boolean {
  if (row.position !== 'left' || !CustomizationConfig.shouldShowAvatar(row.customization)) return false;
  return isRunBroken(row, row.avatarOnTop ? row.previousMessage : row.nextMessage);
}

export function shouldShowSenderName(
  row: Row & {senderId: UserId | undefined; senderNameAlign: string},
): boolean {
  const neighbours = new Map([
    [SENDER_NAME_ALIGN.TOP as string, row.previousMessage],
    [SENDER_NAME_ALIGN.BOTTOM as string, row.nextMessage],
  ]);
  const neighbour = neighbours.get(row.senderNameAlign);
  return (
    neighbour !== undefined &&
    isRunBroken(row, neighbour) &&
    !isUser(row.getUserType(row.senderId)) &&
    CustomizationConfig.shouldShowSenderNameInConversationScreen(row.customization)
  );
}

export interface RowSpacingFlags {
  /** The newer neighbour is of the same sender, and no event line. */
  isSameSenderAsNext: boolean;
  showTimeStamp: boolean;
  showSenderName: boolean;
  isOutgoing: boolean;
  hasFailed: boolean;
  /** Rated, and not the newest message of the bot. */
  hasRatedFeedback: boolean;
}

export type RowSpacing = 'base' | 'lineBelow' | 'tight' | 'failed' | 'outgoing';

/** How much room a row needs below it. */
export function getRowSpacing(
  flags: RowSpacingFlags,
  {timeStampAlign, senderNameAlign}: {timeStampAlign: string; senderNameAlign: string},
): RowSpacing {
  const isTimeVertical = timeStampAlign === TIME_STAMP_ALIGN.VERTICAL;
  const hasLineBelow =
    (flags.showTimeStamp && isTimeVertical) ||
    (flags.showSenderName && senderNameAlign === SENDER_NAME_ALIGN.BOTTOM) ||
    flags.hasRatedFeedback;
  if (hasLineBelow) return flags.isSameSenderAsNext ? 'base' : 'lineBelow';
  if (flags.isSameSenderAsNext) return 'tight';
  if (flags.hasFailed && isTimeVertical) return 'failed';
  if (!flags.hasFailed && flags.isOutgoing && isTimeVertical) return 'outgoing';
  return 'base';
}
