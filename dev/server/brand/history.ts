/*
 * Builds the conversations a returning customer finds, and one of any length for trying out long
 * histories. Scripts are written as lines with the gap since the line before, and `past` turns
 * them into messages with absolute times, counting back from the moment of the last one. The small
 * talk is first turned into such lines, which serve both the long chat with Nora and the endless
 * one.
 */
import type {LooseRecord, MessagePayload} from '../../../src/core/records';
import {type Conversation, makeConversation, type StoredMessage} from '../world/conversations';
import {nextId} from '../world/ids';
import {BOT_ID} from './people';
import {smallTalk} from './smallTalk';
import {textPayload} from './templates/making';

const MINUTE = 60 * 1000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/**
 * These ids have to match the agents in `people.ts`, or the senders cannot be looked up there.
 */
const NORA = 'P_101';
const SAMIR = 'P_102';

/** A line of a conversation that has been: who, what, and how long after the line before. */
type Line = [sender: string, said: string | MessagePayload, after?: number];

/** What somebody who has bought here before finds in the messenger. */
export function seedConversations(origin: string, userId: string): Conversation[] {
  // Read once, so the ages of all conversations are measured from the same moment.
  const now = Date.now();
  const photo = (name: string): MessagePayload =>
    textPayload('', {
      mediaAttachments: [
        {type: 'IMAGE', url: `${origin}/pictures/${name}`, title: name, width: 640, height: 480},
      ],
    });
  const rated: LooseRecord = {
    type: 'FEEDBACK_FORM',
    templateType: true,
    questionTitle: 'How did we do today?',
    feedbackType: 'csat',
    feedbackVariant: 'EMOJI',
    submitted: true,
    feedbackRating: 5,
    postSubmitTitle: 'Thank you for telling us',
  };

  // Newest first, from 34 minutes to 19 days ago. `unread: 2` is set by hand to fit Nora's two
  // closing lines; `past` does not count it, so change both together.
  return [
    past(
      {participants: [userId, BOT_ID, NORA], agentId: NORA, caseId: '20418', caseNumber: 20418, unread: 2},
      now - 34 * MINUTE,
      [
        [userId, 'Hi! The lamp came today, but the shade has a dent.'],
        [BOT_ID, 'I am sorry to hear that. I am getting somebody who can help.', 4000],
        [BOT_ID, {events: [{type: 'AGENT_ASSIGNED', newAgentId: NORA}]}, 20_000],
        [NORA, 'Hello, this is Nora. Could you send me a photo of it?', 15_000],
        [userId, photo('lamp.png'), 2 * MINUTE],
        [userId, 'It is on the left, near the rim.', 20_000],
        [NORA, 'Oh, I see it. That should not have left the workshop.', 3 * MINUTE],
        [NORA, 'Shall I send you a new shade, or would you rather have the whole lamp replaced?', 25_000],
      ],
    ),
    past({participants: [userId, NORA]}, now - 2 * DAY, longFriendship(userId)),
    past({participants: [userId, BOT_ID]}, now - 5 * DAY, [
      [userId, 'Do you have the tall vase in green?'],
      [BOT_ID, 'The Reed vase comes in moss, sand and ink. Moss is the green one.', 2000],
      [userId, 'Perfect, thanks', 40_000],
    ]),
    past({participants: [userId, SAMIR], closed: true, caseId: '19877', caseNumber: 19877}, now - 19 * DAY, [
      [userId, 'My parcel has been in Leeds for four days now'],
      [SAMIR, 'Hello! Let me ring them.', MINUTE],
      [SAMIR, 'It was put on the wrong van. You will have it tomorrow before noon.', 9 * MINUTE],
      [userId, 'Great, that was quick. Thank you!', 2 * MINUTE],
      [BOT_ID, textPayload('', {attachment: rated}), 5 * MINUTE],
    ]),
  ];
}

/** The lines, the last of them said at the given time. */
function past(
  fields: Partial<Conversation> & {participants: string[]},
  lastTime: number,
  lines: Line[],
): Conversation {
  // The first line's gap is left out, since nothing comes before it. The default must be the same
  // as in the loop below, or the last message would miss `lastTime`. For the vase chat, 2 and 40
  // seconds add up to 42, so it starts 42 seconds before its end.
  const length = lines.slice(1).reduce((sum, [, , after = MINUTE]) => sum + after, 0);
  const conversation = makeConversation(fields);
  let creationTime = lastTime - length;
  conversation.messages = lines.map(([sender, said, after = MINUTE], index): StoredMessage => {
    if (index > 0) creationTime += after;
    return {
      id: nextId(creationTime),
      conversationId: conversation.id,
      sender,
      creationTime,
      messagePayload: typeof said === 'string' ? textPayload(said) : said,
    };
  });
  return conversation;
}

/** Some hundred messages with an agent, a few a day over months. */
function longFriendship(userId: string): Line[] {
  // Each talk begins 22 hours after the one before. Within a talk the gap is 1 to 7 minutes, taken
  // from the length of the text so that it is the same on every run: 20 characters give 7 minutes.
  return smallTalk.flatMap(talk =>
    talk.map(
      ([speaker, text], index): Line => [
        speaker === 'user' ? userId : NORA,
        text,
        index === 0 ? 22 * HOUR : (1 + (text.length % 7)) * MINUTE,
      ],
    ),
  );
}

/** A conversation of any length, to see how the messenger bears it. */
export function endlessConversation(userId: string, length: number): Conversation {
  const lines = longFriendship(userId);
  return past(
    {participants: [userId, NORA]},
    Date.now() - MINUTE,
    Array.from({length}, (_, index): Line => {
      // Starts over when the small talk runs out; the number in front keeps repeated lines apart.
      // The original gaps are dropped for one minute each, so with a length of 3 the first message
      // is three minutes old and the last one minute.
      const [sender, said] = lines[index % lines.length];
      return [sender, `${index + 1}. ${said}`, MINUTE];
    }),
  );
}
