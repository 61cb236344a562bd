/*
 * Reads and writes the messages of an account's conversations. A sent message is checked, compared
 * with those already there, given addresses for its uploaded files and added; after that `receive`
 * gets it, if it is the user's own and not empty. The other writing routes find their message
 * through the account and hand `updateMessage` just the fields that change.
 */
import type {Attachment, FileAttachment, MessagePayload} from '../../../src/core/records';
import {textPayload} from '../brand/templates/making';
import {asText, badRequest, isRecord, notFound, type Routes, type SignedExchange} from '../http/exchange';
import {receive} from '../people/receive';
import type {Account} from '../world/accounts';
import {
  addMessage,
  pageOfMessages,
  requireConversation,
  requireMessage,
  updateMessage,
} from '../world/conversations';
import type {World} from '../world/world';
import {requireSender} from './conversations';
import {fileAddress} from './files';

const BASE = '/livechat/conversation';
const DEFAULT_PAGE_SIZE = 20;
const LARGEST_PAGE = 500;

/** An answer to a template. An empty one only tells that a button was pressed that something else is for. */
const POSTBACK = 314;

/** Answers that the brand wants also after the conversation has ended. */
const LATE_ANSWERS = ['FEEDBACK_POST_BACK', 'SURVEY_POST_BACK'];

export const messageRoutes: Routes<SignedExchange> = {
  [`GET ${BASE}/fetchMessages`]: ({account, query}) => {
    // A missing, zero or unreadable size becomes 20, and 1000 is cut to 500.
    const size = Math.min(Number(query.size) || DEFAULT_PAGE_SIZE, LARGEST_PAGE);
    return pageOfMessages(requireConversation(account, query.conversationId), size, query.cursor ?? '');
  },

  [`GET ${BASE}/fetchMessage`]: ({account, query}) => {
    const {messages} = requireConversation(account, query.conversationId);
    // The search stays within the named conversation, so the id of a message in another one is not
    // found either.
    const message = messages.find(({id}) => id === query.messageId);
    if (!message) throw notFound('The conversation has no such message');
    return message;
  },

  [`POST ${BASE}/send`]: ({world, account, body}) => {
    const conversation = requireConversation(account, body.conversationId);
    const sender = requireSender(account, body.sender);
    if (!isRecord(body.messagePayload)) throw badRequest('A message needs a payload');
    const payload: MessagePayload = body.messagePayload;
    // Decides twice: an empty payload is let in only as a postback, and further down it is stored
    // without going to `receive`.
    const isSilent = isEmpty(payload);
    if (isSilent && payload.messageType !== POSTBACK) throw badRequest('The message is empty');
    // A payload without an attachment falls back to an empty type, which is not in the list, so
    // plain text is refused once the conversation is closed.
    if (conversation.closed && !LATE_ANSWERS.includes(payload.attachment?.type ?? '')) {
      throw badRequest('The conversation is closed');
    }
    // A message that is sent again because its answer got lost must not appear twice.
    const clientMessageId = asText(body.clientMessageId) || undefined;
    // The test for `clientMessageId` inside the search matters: without it, a message sent without
    // such an id would equal any stored one that has none, and would be dropped as a repeat.
    const known = conversation.messages.find(
      message => clientMessageId && message.clientMessageId === clientMessageId,
    );
    // Returning here, before `addMessage` and `receive`, gives the sender the stored message and
    // keeps it from being answered a second time.
    if (known) return known;

    const message = addMessage(world, account, conversation, {
      sender,
      clientMessageId,
      inReplyToChatMessageId: asText(body.inReplyToChatMessageId) || undefined,
      messagePayload: withAddresses(world, account, payload),
    });
    // This comes after the message was added, so that `receive` gets the stored one with its
    // addresses. What goes out under another sender is stored only.
    if (sender === account.user.userId && !isSilent) receive({world, account, conversation, message});
    return message;
  },

  [`POST ${BASE}/markSurveyOpened/:messageId`]: ({world, account, params}) => {
    const {message} = requireMessage(account, params.messageId);
    updateMessage(world, account, message, {attachment: {opened: true}});
  },

  // `feedbackForm` is a constant further down; the function reads it when a request comes, by
  // which time it is set.
  [`POST ${BASE}/message-feedback/config`]: () => feedbackForm,

  [`POST ${BASE}/message-feedback/submit-feedback`]: ({world, account, body}) => {
    const {message} = requireMessage(account, body.messageId);
    // Compared with both numbers rather than tested for truth, because 0 is a rating too. The text
    // `1` is refused.
    if (body.feedbackRating !== 0 && body.feedbackRating !== 1) throw badRequest('The rating is 0 or 1');
    updateMessage(world, account, message, {payload: {feedbackRating: body.feedbackRating}});
  },

  [`POST ${BASE}/generateVoiceNote`]: ({world, account, body}) => {
    const {conversation, message} = requireMessage(account, body.messageId);
    // The position in the conversation becomes the number in the address, which the generated
    // files route passes to `voiceNote`. The third message gets `/generated/2/voice-note.wav`, so
    // two messages do not share an address.
    return {
      audioUrl: `${world.origin}/generated/${conversation.messages.indexOf(message)}/voice-note.wav`,
    };
  },
};

/**
 * Text of nothing but spaces counts as empty, and so does an empty list of media, but any
 * attachment object counts as content.
 */
const isEmpty = ({text, attachment, events, mediaAttachments}: MessagePayload) =>
  !text?.trim() && !attachment && !events && !mediaAttachments?.length;

/** What was uploaded gets an address; the token stays beside it, so that the sender knows its own files again. */
function withAddresses(world: World, account: Account, payload: MessagePayload): MessagePayload {
  // Asks whether the field exists, not whether it is filled. An attachment with a `fileToken` that
  // names no file is therefore still media, and `fileAddress` then refuses the message.
  const isMedia = (attachment: Attachment): attachment is FileAttachment => 'fileToken' in attachment;
  // `url` stands after the spread, so an address that the client sent along is replaced. A preview
  // gets its address only if it was uploaded too, and passes the same check of the owner.
  const address = (item: FileAttachment): FileAttachment => ({
    ...item,
    url: fileAddress(world, account, item.fileToken),
    ...(item.previewFileToken
      ? {previewImageUrl: fileAddress(world, account, asText(item.previewFileToken))}
      : {}),
  });
  const {attachment, mediaAttachments} = payload;
  // The entities are worked out again from the text and replace any that came with the payload.
  // Attachments without a `fileToken` stay as they were sent.
  return {
    ...payload,
    textEntities: textPayload(payload.text ?? '').textEntities,
    ...(attachment && isMedia(attachment) ? {attachment: address(attachment)} : {}),
    ...(mediaAttachments ? {mediaAttachments: mediaAttachments.map(address)} : {}),
  };
}

/** What the client asks somebody who did not find a message helpful. */
const feedbackForm = {
  form: {
    formId: 'why-not-helpful',
    formTitle: 'What went wrong?',
    formDescription: 'It helps Wren to learn.',
    fields: [
      {
        fieldName: 'reasons',
        name: 'The answer',
        type: 'CHECKBOX_GROUP',
        picklistValues: [
          {label: 'was wrong', value: 'wrong'},
          {label: 'did not fit my question', value: 'off-topic'},
          {label: 'was hard to understand', value: 'unclear'},
        ],
      },
      {fieldName: 'comment', name: 'Anything else?', type: 'TEXT_AREA'},
      {fieldName: 'mayWrite', name: 'Somebody may write to me about it', type: 'CHECKBOX'},
    ],
  },
  cancelButton: {id: 'FEEDBACK_CANCEL', title: 'Cancel'},
  submitButton: {id: 'FEEDBACK_SUBMIT', title: 'Send'},
};
