/*
 * Finds the template that a user's message refers to and writes the outcome of the answer into it.
 * `answeredTemplate` does the finding and `settle` the writing, while `secondState` decides from
 * both attachments which fields change, if any do. Contact details go one step further: they also
 * update the account's user, and a `CHAT_USER_UPDATED` event tells of it.
 */
import type {Attachment, LooseRecord} from '../../../src/core/records';
import {asText, isRecord} from '../http/exchange';
import type {Account} from '../world/accounts';
import {type Conversation, type StoredMessage, updateMessage} from '../world/conversations';
import {announce} from '../world/inbox';
import type {World} from '../world/world';

/** The template that the user's message answers, when it answers one. */
export function answeredTemplate(
  conversation: Conversation,
  answer: StoredMessage,
): StoredMessage | undefined {
  // A message without an attachment, or whose attachment has no `messageId`, answers nothing. An
  // unknown id gives undefined as well.
  const {messageId} = answer.messagePayload.attachment ?? {};
  return messageId ? conversation.messages.find(({id}) => id === messageId) : undefined;
}

/** Brings a template into its second state: submitted, rated, decided. */
export function settle(world: World, account: Account, template: StoredMessage, answer: StoredMessage): void {
  const attachment = template.messagePayload.attachment;
  const reply = answer.messagePayload.attachment;
  // Stays falsy when either message has no attachment or the template has no second state; then
  // neither the template nor the profile is touched.
  const change = attachment && reply && secondState(attachment, reply);
  if (!change) return;
  updateMessage(world, account, template, {attachment: change});
  if (reply.type === 'CONTACT_DETAILS_POST_BACK') keepContactDetails(world, account, template, reply);
}

/**
 * The type of the reply decides first; the template's own type matters only for replies without a
 * case here, such as pressed buttons.
 */
function secondState(template: Attachment, reply: Attachment): LooseRecord | undefined {
  switch (reply.type) {
    case 'CONTACT_DETAILS_POST_BACK':
    case 'FORM_POST_BACK':
      return {submitted: true, filledForm: reply.filledForm};
    case 'SECURE_FORM_POST_BACK':
      return {submitted: true};
    case 'FEEDBACK_POST_BACK':
      return {submitted: true, feedbackRating: reply.feedbackRating, feedbackComment: reply.feedbackComment};
    default:
      if (template.type === 'SURVEY') return {submitted: true, opened: true};
      // A template that may be answered again, or whose type is not in `ANSWERED_ONCE`, stays as
      // it is.
      if (template.reSubmittable || !template.type || !ANSWERED_ONCE.has(template.type)) return undefined;
      // The pressed button is recorded only if the template asks to show what was submitted.
      return {submitted: true, ...(template.showSubmittedContent ? {clickedButtonId: reply.buttonId} : {})};
  }
}

/**
 * Templates that count as submitted after one press of a button, unless they are `reSubmittable`.
 */
const ANSWERED_ONCE = new Set(['CARD', 'CAROUSEL', 'RICH_TEXT_CAROUSEL', 'CO_BROWSE_INVITE']);

/** What somebody tells of themselves in a form belongs to their profile from then on. */
function keepContactDetails(
  world: World,
  account: Account,
  template: StoredMessage,
  reply: Attachment,
): void {
  // The form comes from the client, so its shape is checked at each level. Without a first name
  // nothing is kept, not even an email address. With one, an empty email or phone number leaves
  // the earlier value in place.
  const values = isRecord(reply.filledForm) ? reply.filledForm.plainFieldValues : undefined;
  if (!isRecord(values) || !values.FIRST_NAME) return;
  Object.assign(account.user, {
    firstName: asText(values.FIRST_NAME),
    email: asText(values.EMAIL) || account.user.email,
    // A phone field that was left alone says "+".
    phoneNo: asText(values.PHONE_NO).replace(/^\+$/, '') || account.user.phoneNo,
  });
  const {userId} = account.user;
  announce(world, account, template.conversationId, userId, {type: 'CHAT_USER_UPDATED', chatUserId: userId});
}
