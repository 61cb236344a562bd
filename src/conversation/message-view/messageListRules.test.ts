/*
 * Checks the rules that decide which rows carry a time, an avatar or a name, and how much room
 * follows a row. `marks` takes a whole conversation through the three `shouldShow…` functions,
 * with both alignments of avatar and name, and gives one string of marks for each row. The spacing
 * table starts from flags that are all off and turns on just what a case is about.
 */
import {expect, test} from 'vitest';
import type {ChatMessage} from '../../core/records';
import type {UserType} from '../../state/users/chatUser';
import {
  getRowSpacing,
  type RowSpacing,
  type RowSpacingFlags,
  shouldShowAvatar,
  shouldShowSenderName,
  shouldShowTimeStamp,
} from './messageListRules';

/**
 * Any other id counts as the user, and so does a missing one.
 */
const getUserType = (id: string | undefined): UserType =>
  id?.startsWith('bot') ? 'BOT' : id === 'nora' ? 'AGENT' : 'USER';
const customization = {conversationScreen: {showAvatar: true, showSenderName: true}};

/**
 * Without a zone the string is read as local time, the same clock that `getMinutes` reads in the
 * rules.
 */
const at = (clock: string, sender: string): ChatMessage => ({
  sender,
  creationTime: new Date(`2024-03-05T${clock}`).getTime(),
  messagePayload: {text: '…'},
});
/**
 * In its case below it has the sender and the minute of the message before it, so its event
 * payload is what ends the run.
 */
const eventLine: ChatMessage = {...at('10:00:45', 'nora'), messagePayload: {events: [{type: 'X'}]}};
/**
 * It has no `creationTime`, which rules out a time before any neighbour is looked at.
 */
const sending: ChatMessage = {sender: 'me', messagePayload: {text: '…'}};

/** For each row, from the oldest to the newest: has it a time, an avatar (top, bottom), a name (top, bottom)? */
function marks(messages: ChatMessage[]) {
  return messages.map((currentMessage, index) => {
    // The first and the last row get an empty record as their missing neighbour, as the rules
    // expect.
    const previousMessage = messages[index - 1] ?? {};
    const nextMessage = messages[index + 1] ?? {};
    const row = {currentMessage, previousMessage, nextMessage, getUserType, customization};
    const position = getUserType(currentMessage.sender) === 'USER' ? 'right' : 'left';
    const senderId = currentMessage.sender;
    return [
      shouldShowTimeStamp(row) && 'time',
      shouldShowAvatar({...row, position, avatarOnTop: true}) && 'avatarTop',
      shouldShowAvatar({...row, position, avatarOnTop: false}) && 'avatarBottom',
      shouldShowSenderName({...row, senderId, senderNameAlign: 'top'}) && 'nameTop',
      shouldShowSenderName({...row, senderId, senderNameAlign: 'bottom'}) && 'nameBottom',
    ]
      .filter(Boolean)
      .join(' ');
  });
}

// 10:00:40 and 10:01:05 lie only 25 seconds apart, but in different minutes, so the earlier one
// keeps its time. 10:00:10 and 11:00:10 share the minute number 0, but are 3,600,000 ms apart, far
// over the limit of 60,000.
test.each<[string, ChatMessage[], string[]]>([
  [
    'only the last message of a minute has a time, and one avatar and name stand for the run',
    [at('10:00:10', 'nora'), at('10:00:40', 'nora'), at('10:01:05', 'nora')],
    ['avatarTop nameTop', 'time', 'time avatarBottom nameBottom'],
  ],
  [
    'equal minutes of different hours are not the same',
    [at('10:00:10', 'nora'), at('11:00:10', 'nora')],
    ['time avatarTop nameTop', 'time avatarBottom nameBottom'],
  ],
  [
    'all bots speak with one voice',
    [at('10:00:10', 'bot1'), at('10:00:40', 'bot2')],
    ['avatarTop nameTop', 'time avatarBottom nameBottom'],
  ],
  [
    'an event line ends a run',
    [at('10:00:40', 'nora'), eventLine],
    ['time avatarTop avatarBottom nameTop nameBottom', 'time avatarBottom nameBottom'],
  ],
  [
    'the user has no name, and no time on what is still being sent',
    [at('10:00:40', 'me'), sending],
    ['time', ''],
  ],
])('%s', (_, messages, expected) => {
  expect(marks(messages)).toEqual(expected);
});

/**
 * As they stand, these flags give "base" with any alignment.
 */
const flags: RowSpacingFlags = {
  isSameSenderAsNext: false,
  showTimeStamp: false,
  showSenderName: false,
  isOutgoing: false,
  hasFailed: false,
  hasRatedFeedback: false,
};

// The cases also fix the order of the checks: a line below the bubble comes first, then the same
// sender, then failed or outgoing. So an outgoing row before one of the same sender is "tight",
// not "outgoing".
test.each<[RowSpacing, Partial<RowSpacingFlags>, string, string]>([
  ['lineBelow', {showTimeStamp: true}, 'vertical', 'top'],
  ['base', {showTimeStamp: true, isSameSenderAsNext: true}, 'vertical', 'top'],
  ['tight', {showTimeStamp: true, isSameSenderAsNext: true}, 'horizontal', 'top'],
  ['lineBelow', {showSenderName: true}, 'horizontal', 'bottom'],
  ['base', {showSenderName: true}, 'horizontal', 'top'],
  ['lineBelow', {hasRatedFeedback: true}, 'horizontal', 'top'],
  ['base', {hasRatedFeedback: true, isSameSenderAsNext: true}, 'horizontal', 'top'],
  ['failed', {hasFailed: true, isOutgoing: true}, 'vertical', 'top'],
  ['outgoing', {isOutgoing: true}, 'vertical', 'top'],
  ['base', {hasFailed: true, isOutgoing: true}, 'horizontal', 'top'],
  ['base', {isOutgoing: true}, 'horizontal', 'top'],
  ['tight', {isOutgoing: true, isSameSenderAsNext: true}, 'vertical', 'top'],
])(
  'the room below a row is "%s" for %j (time %s, name %s)',
  (spacing, given, timeStampAlign, senderNameAlign) => {
    expect(getRowSpacing({...flags, ...given}, {timeStampAlign, senderNameAlign})).toBe(spacing);
  },
);
