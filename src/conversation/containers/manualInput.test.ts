/*
 * Two tables of short conversations check when typing is disabled and which brand message can
 * still be answered by choosing. Small builders make the messages, and a shared counter gives them
 * ids and times in the order they are built. Which side wrote a message is read from its sender by
 * `getUserType`. The rows are built once, when the file loads, and go unchanged into the functions
 * under test.
 */
import {expect, test} from 'vitest';
import type {ChatMessage, MessagePayload} from '../../core/records';
import type {UserType} from '../../state/users/chatUser';
import {findOpenQuestion, shouldDisableManualInput} from './manualInput';

/**
 * An id without the prefix counts as the user, and so does an empty or absent one.
 */
const getUserType = (id = ''): UserType => (id.startsWith('P_') ? 'AGENT' : 'USER');

let count = 0;
/**
 * The given payload is spread last, so it adds to the default text or replaces it. An event made
 * this way therefore has a text too.
 */
const from = (sender: string, messagePayload: MessagePayload = {}): ChatMessage => {
  count += 1;
  return {id: `m${count}`, sender, creationTime: count, messagePayload: {text: '…', ...messagePayload}};
};
const brand = (payload?: MessagePayload) => from('P_1', payload);
const user = () => from('C_1');
/** As it leaves the device: the sender may not be known as the user yet. */
const sending = (): ChatMessage => ({id: 'TRANSIENT_ID_1', sender: 'P_odd', messagePayload: {text: '…'}});
/**
 * Comes from the brand but has no payload. `getLastWord` has to pass over it, or the message that
 * forbids answers would no longer be the brand's last one.
 */
const typing: ChatMessage = {id: 'TRANSIENT_ID_P_1', sender: 'P_1', creationTime: 99};
const event = () => from('P_1', {events: [{type: 'AGENT_ASSIGNED'}]});

/**
 * A call is no reply from either side: it doesn't use up one of the user's answers, and one from
 * the brand doesn't close the question before it.
 */
const call = (sender: string) => from(sender, {attachment: {type: 'VIDEO_CHAT', templateType: true}});

const forbidding = {quickReplies: {quickReplies: [], disableManualResponse: true}};
const twice = {maxManualResponses: 2};

// Only replies after the brand's last one count. In "two answers of two" the event is left out, so
// four replies remain with the brand's at index 1, and 4 - 1 - 1 = 2 reaches the limit. A text on
// its way counts as the user's own although "P_odd" reads as an agent. A limit of 0 ends the check
// before counting, since 2 >= 0 would disable typing.
test.each<[string, boolean, ChatMessage[]]>([
  ['in an empty conversation', false, []],
  ['after a message that forbids it', true, [brand(), brand(forbidding)]],
  ['after the user has answered such a message', true, [brand(forbidding), user()]],
  ['while the brand types after such an answer', true, [brand(forbidding), user(), typing]],
  ['after a newer message that allows it', false, [brand(forbidding), user(), brand()]],
  ['after one answer of two', false, [brand(twice), user()]],
  ['after two answers of two', true, [user(), brand(twice), user(), event(), user()]],
  ['while one of two answers is on its way', true, [brand(twice), sending(), user()]],
  ['after one answer of two and a call', false, [brand(twice), user(), call('C_1')]],
  ['after a new message ends the count', false, [brand(twice), user(), user(), brand()]],
  ['when 0 stands for no limit', false, [brand({maxManualResponses: 0}), user(), user()]],
])('typing %s is disabled: %s', (_, isDisabled, messages) => {
  // With the switch off, the messages alone decide.
  expect(shouldDisableManualInput({messages, getUserType, isSwitchedOff: false})).toBe(isDisabled);
});

/**
 * The payload is replaced as a whole, and `messageId` ties the answer to its question. The sender
 * stays, so the answer can still be one that is on its way.
 */
const answerTo = ({id}: ChatMessage, answer: ChatMessage): ChatMessage => ({
  ...answer,
  messagePayload: {attachment: {type: 'TEXT_POST_BACK', templateType: true, messageId: id}},
});
/**
 * Built once and shared by the rows, because the result is compared by identity.
 */
const [question, strict] = [brand(), brand(forbidding)];

// Any later word of the user closes a question that takes free text. A strict one stays open until
// a message names its id, even if that message is still being sent.
test.each<[string, ChatMessage[], ChatMessage | undefined]>([
  ['a text is on its way', [question, sending()], question],
  ['nobody answered a call', [question, call('P_1')], question],
  ['the user has written something else', [question, user()], undefined],
  ['a text has crossed one that takes none', [strict, user()], strict],
  ['the answer is on its way', [strict, answerTo(strict, sending())], undefined],
  ['it is answered', [strict, answerTo(strict, user())], undefined],
])('what there is to choose from once %s', (_, messages, open) => {
  expect(findOpenQuestion({messages, getUserType})).toBe(open);
});
