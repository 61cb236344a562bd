/*
 * Takes each message that the user has written and lets the side in charge react to it. A message
 * that answers a template first settles that template, and an accepted co-browsing invitation
 * starts its session. After that an open conversation gets a spoken answer, from the agent if
 * `agentId` is set and otherwise from the bot. Nothing is said at once: answers run through
 * `world.later`, so the conversation can change between planning and speaking. The bot hands over
 * through `fetchAgent`, which sets `agentId` and so moves later messages to the agent's branch.
 */
import {AGENT_IDS, BOT_ID, findPerson} from '../brand/people';
import {forms} from '../brand/templates/forms';
import {textPayload} from '../brand/templates/making';
import type {Account} from '../world/accounts';
import {type Conversation, type StoredMessage, updateConversation} from '../world/conversations';
import type {World} from '../world/world';
import {agentAnswer, isGoodbye} from './agent';
import {botAnswer, wantsPerson} from './bot';
import {acceptInvitation} from './coBrowsing';
import {sayAfterTyping, sayPayload} from './say';
import {answeredTemplate, settle} from './settle';

const BOT_THINKS = 700;
const AGENT_WRITES = 1600;
const QUEUE_TIME = 4000;

interface Received {
  world: World;
  account: Account;
  conversation: Conversation;
  message: StoredMessage;
}

/** The brand's side of the conversation: whoever is in charge answers what the user has written. */
export function receive({world, account, conversation, message}: Received): void {
  // Settling comes before the check for a closed conversation, so a form or rating sent after the
  // goodbye still reaches its template, though nobody replies to it.
  const template = answeredTemplate(conversation, message);
  if (template) settle(world, account, template, message);
  const answer = message.messagePayload.attachment?.type;
  if (template && answer === 'ACCEPT_CO_BROWSE') acceptInvitation(world, account, template);
  // Both answers to an invitation end here, because neither gets a spoken reply. An acceptance
  // without a matching template starts no session.
  if (answer === 'ACCEPT_CO_BROWSE' || answer === 'DENY_CO_BROWSE') return;
  if (conversation.closed) return;

  const said = message.messagePayload.text ?? '';
  const {agentId} = conversation;
  if (agentId) {
    const context = {world, account, conversation, sender: agentId};
    if (isGoodbye(said)) {
      sayAfterTyping(context, AGENT_WRITES, [() => textPayload('Goodbye, and enjoy it!')]);
      // Half a second after the goodbye, at 2100 ms, so that the agent's last words arrive before
      // the conversation closes. The rating form then comes from the bot.
      world.later(AGENT_WRITES + 500, () => {
        updateConversation(world, account, conversation, agentId, {closed: true});
        sayPayload({...context, sender: BOT_ID}, forms['rating with faces'](context));
      });
    } else {
      sayAfterTyping(context, AGENT_WRITES, [agentAnswer(said, conversation.messages.length)]);
    }
    return;
  }

  const context = {world, account, conversation, sender: BOT_ID};
  // A wish for a person goes first, even when the message also answers a template.
  if (wantsPerson(said)) fetchAgent(context);
  else sayAfterTyping(context, BOT_THINKS, template ? answerToForm(message) : botAnswer(said));
}

/** A filled form gets a thank-you; a pressed button counts as if its text had been written. */
function answerToForm({messagePayload}: StoredMessage) {
  const {attachment, text = ''} = messagePayload;
  // An attachment without a type counts as a form too. A button without text has nothing for the
  // bot to react to, so it also gets the thank-you.
  const isForm = !['TEXT_POST_BACK', 'ATTACH_MEDIA_POST_BACK'].includes(attachment?.type ?? '');
  return isForm || !text ? [() => textPayload('Thank you, I have it.')] : botAnswer(text);
}

type QueueContext = Omit<Received, 'message'> & {sender: string};

/** Somebody is free after a short while in the queue. */
function fetchAgent(context: QueueContext): void {
  const {world, account, conversation} = context;
  // Chosen now, not when the queue ends, so messages written while waiting do not change who
  // comes. With two ids and 7 messages the index is 7 % 2 = 1.
  const agentId = AGENT_IDS[conversation.messages.length % AGENT_IDS.length];
  sayAfterTyping(context, BOT_THINKS, [() => textPayload('I am getting somebody for you.')]);
  // At 900 ms, just after the bot's sentence at 700 ms. `queuedAt` is the moment from which the
  // queue position is counted.
  world.later(BOT_THINKS + 200, () => {
    conversation.queuedAt = Date.now();
    sayPayload(context, {events: [{type: 'WORK_QUEUE_ASSIGNED', queueId: 'care'}]});
  });
  world.later(BOT_THINKS + QUEUE_TIME, () => {
    // The user may have closed or deleted the conversation during the 4700 ms; then no agent
    // joins.
    if (conversation.closed || conversation.deleted) return;
    conversation.queuedAt = undefined;
    // From here on `receive` answers as this agent. The greeting follows 1600 ms later, about 6300
    // ms after the request.
    conversation.agentId = agentId;
    sayPayload(context, {events: [{type: 'AGENT_ASSIGNED', newAgentId: agentId}]});
    const name = findPerson(world.origin, agentId)?.firstName;
    const greeting = `Hello, this is ${name}. I have read what you wrote to Wren.`;
    sayAfterTyping({world, account, conversation, sender: agentId}, AGENT_WRITES, [
      () => textPayload(greeting),
    ]);
  });
}
