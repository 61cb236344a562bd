import type {MessagePayload} from '../../../src/core/records';
import type {MakePayload, MakingContext} from '../brand/templates/making';
import {addMessage, type StoredMessage} from '../world/conversations';
import {announce} from '../world/inbox';
import {ringUser} from './calls';

/** Sends one message of a kind at once, with all that belongs to it: a call also rings. */
export function say(context: MakingContext, make: MakePayload): StoredMessage {
  return sayPayload(context, make(context));
}

export function sayPayload(context: MakingContext, messagePayload: MessagePayload): StoredMessage {
  const {world, account, conversation, sender} = context;
  const message = addMessage(world, account, conversation, {sender, messagePayload});
  if (callState(message) === 'VIDEO_CALL_STARTING') ringUser(context, message);
  return message;
}

/** Shows that somebody is typing, and says it a moment later. */
export function sayAfterTyping(context: MakingContext, wait: number, makes: MakePayload[]): void {
  const {world} = context;
  world.later(wait / 3, () => startTyping(context));
  world.later(wait, () => {
    if (context.conversation.deleted) return;
    for (const make of makes) say(context, make);
  });
}

export function startTyping({world, account, conversation, sender}: MakingContext): void {
  announce(world, account, conversation.id, sender, {type: 'CHAT_USER_START_TYPING'});
}

const callState = ({messagePayload}: StoredMessage) =>
  (messagePayload.attachment?.currentState as {state?: string} | undefined)?.state;
