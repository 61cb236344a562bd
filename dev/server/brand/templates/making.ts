/*
 * Turns text and attachments into message payloads for the other template modules. A `MakePayload`
 * gets its surroundings when a message is wanted, so one definition serves any conversation.
 * `templatePayload` builds on `textPayload`, and both let the caller's values win.
 */
import type {Attachment, MessagePayload} from '../../../../src/core/records';
import type {Account} from '../../world/accounts';
import type {Conversation} from '../../world/conversations';
import type {World} from '../../world/world';

export interface MakingContext {
  world: World;
  account: Account;
  conversation: Conversation;
  /** Who will send the message. */
  sender: string;
}

export type MakePayload = (context: MakingContext) => MessagePayload;

const LIVE_CHAT_POST = 313;

/**
 * Links are found in the text itself, and a full stop or closing bracket right after one is left
 * out of it. Empty text gives an empty list. `more` comes last and can replace any of this.
 */
export const textPayload = (text: string, more: MessagePayload = {}): MessagePayload => ({
  messageType: LIVE_CHAT_POST,
  text,
  textEntities: [...text.matchAll(/\b(?:https?:\/\/|www\.)[^\s<>"]*[^\s<>".,!?)]/g)].map(([url]) => ({
    type: 'URL',
    url,
  })),
  ...more,
});

/** Found by the bot itself; people can say whether it helped. */
export const autoAnswer = (payload: MessagePayload): MessagePayload => ({
  ...payload,
  additional: {IS_AUTO_RESPONSE: true},
});

/**
 * The attachment is spread after `type`, so a `type` of its own would win.
 */
export const templatePayload = (type: string, attachment: Attachment, text = ''): MessagePayload =>
  textPayload(text, {attachment: {type, templateType: true, ...attachment}});

export const picture = ({world}: MakingContext, name: string) => `${world.origin}/pictures/${name}`;
