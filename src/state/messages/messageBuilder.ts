import type {ChatMessage, LooseRecord, MessagePayload as PayloadRecord} from '../../core/records';
import {MessagePayload} from './messagePayload';

type Message = ChatMessage | undefined;

/**
 * Builds a message, or a copy of one with a payload of its own. Only the fields below are copied, and a value of 0,
 * false or "" counts as absent: what a message is follows from the fields that it has.
 */
export class MessageBuilder {
  private readonly message: ChatMessage = {};

  constructor(message?: ChatMessage) {
    if (!message) return;
    this.setId(message.id)
      .setConversationId(message.conversationId)
      .setClientMessageId(message.clientMessageId)
      .setSender(message.sender)
      .setCreationTime(message.creationTime)
      .setMessagePayload(message.messagePayload && MessagePayload.clone(message.messagePayload))
      .setAdditionalContext(message.additionalContext)
      .setInReplyToChatMessageId(message.inReplyToChatMessageId)
      .setDeleted(message.deleted);
  }

  set(field: string, value: unknown): this {
    (this.message as LooseRecord)[field] = value;
    return this;
  }

  private setGiven(field: string, value: unknown): this {
    return value ? this.set(field, value) : this;
  }

  setId = (id: string | undefined) => this.setGiven('id', id);
  setConversationId = (id: string | undefined) => this.setGiven('conversationId', id);
  setClientMessageId = (id: string | undefined) => this.setGiven('clientMessageId', id);
  setSender = (userId: string | undefined) => this.setGiven('sender', userId);
  setCreationTime = (time: number | undefined) => this.setGiven('creationTime', time);
  setAdditionalContext = (context: LooseRecord | undefined) => this.setGiven('additionalContext', context);
  setInReplyToChatMessageId = (id: string | undefined) => this.setGiven('inReplyToChatMessageId', id);
  setDeleted = (deleted: boolean | undefined) => this.setGiven('deleted', deleted);

  /** A payload without fields is none: the message then counts as a typing placeholder. */
  setMessagePayload = (payload: PayloadRecord | undefined) =>
    payload && Object.keys(payload).length > 0 ? this.set('messagePayload', payload) : this;

  build(): ChatMessage {
    return this.message;
  }

  static getId = (message: Message) => message?.id;
  static getConversationId = (message: Message) => message?.conversationId;
  static getClientMessageId = (message: Message) => message?.clientMessageId;
  static getSender = (message: Message) => message?.sender;
  static getCreationTime = (message: Message) => message?.creationTime;
  static getMessagePayload = (message: Message) => message?.messagePayload;
  static getAdditionalContext = (message: Message) => message?.additionalContext;
  static getInReplyToChatMessageId = (message: Message) => message?.inReplyToChatMessageId;
  static getDeleted = (message: Message) => message?.deleted;
}
