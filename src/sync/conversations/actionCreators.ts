/*
 * Builds the store actions for conversations, so that senders need to know neither type strings
 * nor payload shapes. Some creators give the action itself. Others give a function that takes a
 * settle pair and returns the action, for senders who wait for the outcome. Nothing happens here
 * beyond building: an action takes effect only once it is dispatched. Creators that take a pressed
 * button look it up in its attachment and throw if it isn't there.
 */
import type {
  Attachment,
  ChatMessage,
  ConversationId,
  LooseRecord,
  MessageId,
  SettlePair,
  StoreAction,
  UserId,
} from '../../core/records';
import type {ActionPayloads} from '../../state/actions/payloads';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {EXTERNAL_ACTION_TYPES, getActionDetails, getActionTypes} from '../../state/templates/buttonActions';

export const DEFAULT_PAGE_SIZE = 20;

/** An action whose outcome its sender waits for: the worker that handles it settles the pair. */
export type TwoStepAction<Payload = unknown> = (promise?: SettlePair) => StoreAction<Payload>;

/**
 * One conversation or, with `includeAll`, all of them. The workers for closing and deleting look
 * at `includeAll` first, so an id beside it doesn't narrow the request.
 */
export interface ConversationSelection {
  conversationId?: ConversationId;
  includeAll?: boolean;
}

/**
 * `actionId` is looked up among the buttons of this very attachment, so the two have to belong
 * together.
 */
interface ButtonPress {
  attachment?: Attachment;
  actionId?: string;
}

/**
 * `values` travel on as the event's `actionPayload`.
 */
interface ExternalAction {
  action: ButtonPress & {values?: unknown};
  conversationId?: ConversationId;
}

interface PublishedItem {
  id?: string;
  conversationId?: ConversationId;
  messageId?: MessageId;
}

/**
 * For actions whose sender doesn't wait: there is no pair to settle.
 */
const action = <Payload>(type: string, payload: Payload) => ({type, payload});

/**
 * The payload is fixed in the first call and the pair comes in the second. Called without a pair,
 * it still gives a valid action, with `promise` undefined.
 */
const awaited =
  <Payload>(type: string, payload: Payload): TwoStepAction<Payload> =>
  promise => ({type, payload, promise});

/**
 * Throws instead of giving undefined, so that callers can read a field of the button without a
 * check of their own.
 */
function pressedButton({actionId, attachment}: ButtonPress) {
  const button = getActionDetails(actionId, attachment);
  if (!button) throw new Error(`No button "${actionId}" in the attachment`);
  return button;
}

/**
 * Two types are nested here: the outer one is for the store, the inner one names the event itself.
 */
const externalEvent = (type: string, payload: LooseRecord) =>
  action(TYPES.EXTERNAL_EVENT_SEND, {type, payload});

/**
 * The conversation goes out as `contextId`. The `actionId` that goes out is the button's `params`,
 * not the id that was pressed.
 */
const externalAction = (type: string, {action: press, conversationId}: ExternalAction) =>
  externalEvent(type, {
    contextId: conversationId,
    actionId: pressedButton(press).params,
    actionPayload: press.values,
  });

/**
 * The message id changes its name to `qlrMsgId` on the way, and the conversation's to `contextId`.
 */
const publishedItem = (type: string, {id, conversationId, messageId}: PublishedItem) =>
  externalEvent(type, {id, contextId: conversationId, qlrMsgId: messageId});

export const conversationActions = {
  fetchAllConversations: (shouldFetchNumberOfOpenConversation = false) =>
    action(TYPES.COLLECTION_LOAD, {shouldFetchNumberOfOpenConversation}),

  // A size of 0 counts as not given, which is why `||` stands here and no default in the
  // signature: both 0 and undefined become 20.
  fetchConversation: (
    conversationId: ConversationId,
    {cursor, size}: {cursor?: string; size?: number} = {},
  ) => awaited(TYPES.CONVERSATION_LOAD, {conversationId, cursor, size: size || DEFAULT_PAGE_SIZE}),

  /** Until the server gives them. */
  fetchNewestMessages: (conversationId: ConversationId) =>
    action(TYPES.NEWEST_MESSAGES_LOAD, {conversationId}),
  /** They are asked for when the conversation is opened the next time. */
  missNewestMessages: (conversationId: ConversationId) =>
    action(TYPES.NEWEST_MESSAGES_MISSED, {conversationId}),

  fetchFaq: (conversationId: ConversationId, query: string, faqAttachment?: Attachment) =>
    awaited(TYPES.FAQ_LOAD, {conversationId, query, faqAttachment}),

  deleteConversations: ({conversationId, includeAll}: ConversationSelection) =>
    awaited(TYPES.CONVERSATIONS_DELETE, {conversationId, includeAll}),
  closeConversations: ({conversationId, includeAll}: ConversationSelection) =>
    awaited(TYPES.CONVERSATIONS_CLOSE, {conversationId, includeAll}),
  // Reports a change that has been made, whereas the two creators above ask for one. The workers
  // put it after the server's answer, with `closed` or `deleted` set.
  existingConversationsUpdated: (payload: LooseRecord) => action(TYPES.CONVERSATIONS_UPDATED, payload),
  saveConversationTranscript: (conversationId: ConversationId) =>
    awaited(TYPES.CONVERSATION_SAVE, {conversationId}),
  fetchOpenConversationCount: () => action(TYPES.FETCH_OPEN_CONVERSATION_COUNT, {}),

  initConversation: (conversationId: ConversationId, appContext?: LooseRecord) =>
    awaited(TYPES.NEW_CONVERSATION_INITIATE, {conversationId, appContext}),
  addExistingConversation: (conversationId: ConversationId) =>
    action(TYPES.EXISTING_CONVERSATION_ADD, {conversationId}),
  /** The case comes first. */
  addExistingCase: (caseId: string, conversationId: ConversationId, context?: LooseRecord) =>
    action(TYPES.EXISTING_CASE_ADD, {conversationId, caseId, context}),
  changeDisclaimerStatus: (conversationId: ConversationId, disclaimerStatus: string) =>
    awaited(TYPES.DISCLAIMER_STATUS_CHANGE, {conversationId, disclaimerStatus}),

  // The conversation is read from the message, so the two can't disagree. In `reSendMessage` the
  // caller gives both and has to keep them in line.
  pushOutgoingMessage: (chatMessage: ChatMessage) =>
    action(TYPES.MESSAGE_SEND_TRANSIENT, {chatMessage, conversationId: chatMessage.conversationId}),
  sendText: (message: ActionPayloads['@conversation/TEXT_SEND']) => action(TYPES.TEXT_SEND, message),
  sendLocation: (message: ActionPayloads['@conversation/LOCATION_SEND'] = {}) =>
    action(TYPES.LOCATION_SEND, message),
  sendQuickReply: (answer: ActionPayloads['@conversation/QUICK_REPLY_SEND']) =>
    action(TYPES.QUICK_REPLY_SEND, answer),
  sendTemplatePostback: (answer: ActionPayloads['@conversation/TEMPLATE_POSTBACK_SEND']) =>
    awaited(TYPES.TEMPLATE_POSTBACK_SEND, answer),
  reSendMessage: (conversationId: ConversationId, chatMessage: ChatMessage) =>
    action(TYPES.MESSAGE_RESEND, {conversationId, chatMessage}),

  // Works on a copy of the params, so the caller's object stays as it was. `actionTypes` comes
  // last and replaces a list that the caller may have put in.
  triggerAttachmentAction: ({
    actionParams,
    ...context
  }: ActionPayloads['@conversation/ATTACHMENT_ACTION_TRIGGERED']) =>
    awaited<ActionPayloads['@conversation/ATTACHMENT_ACTION_TRIGGERED']>(TYPES.ATTACHMENT_ACTION_TRIGGERED, {
      ...context,
      actionParams: {...actionParams, actionTypes: getActionTypes(actionParams)},
    }),
  // The button is looked up only when the returned function is called, so an unknown id throws
  // there and not in `openUrl` itself.
  openUrl:
    (press: ButtonPress): TwoStepAction<{url?: string}> =>
    promise => ({type: TYPES.OPEN_URL, payload: {url: pressedButton(press).url}, promise}),
  // Looks its button up late as well, as `openUrl` does.
  makePhoneCall:
    (press: ButtonPress): TwoStepAction<{phoneNumber?: string}> =>
    promise => ({type: TYPES.DIAL, payload: {phoneNumber: pressedButton(press).phoneNumber}, promise}),

  openSurvey: (survey: {surveyUrl?: string; shouldReplace?: boolean; conversationId?: ConversationId}) =>
    action(TYPES.SURVEY_OPEN, survey),
  surveySubmitted: (messageId?: MessageId) => action(TYPES.SURVEY_SUBMITTED, {messageId}),
  surveyCanceled: (messageId?: MessageId) => action(TYPES.SURVEY_CANCELED, {messageId}),
  surveyFailed: (messageId?: MessageId) => action(TYPES.SURVEY_SUBMIT_FAILED, {messageId}),

  /** `alternateUserIds` are those whose typing indicators the message ends. */
  receiveMessage: (chatMessage: ChatMessage, alternateUserIds: readonly UserId[]) =>
    action(TYPES.MESSAGE_RECEIVED, {
      chatMessage,
      conversationId: chatMessage.conversationId,
      alternateUserIds,
    }),
  // Carries how far the user has read. `readWorker` builds the server's event from the message id,
  // and uses the conversation's id to find its unread count.
  markNotificationRead: (conversationId: ConversationId, lastReadMessageId?: MessageId) =>
    action(TYPES.NOTIFICATION_READ, {conversationId, lastReadMessageId}),
  removeMessage: (conversationId: ConversationId, chatMessageId: MessageId) =>
    action(TYPES.MESSAGE_REMOVED, {chatMessageId, conversationId}),

  // Takes the event as it is, while the creators below build theirs with a fixed type.
  sendExternalEvent: (payload: {type?: string; payload?: LooseRecord}) =>
    action(TYPES.EXTERNAL_EVENT_SEND, payload),
  // Here the button is looked up while the action is built, so an unknown id throws at once.
  sendExternalActionStart: (press: ExternalAction) =>
    externalAction(EXTERNAL_ACTION_TYPES.EXTERNAL_ACTION_START, press),
  sendExternalActionStop: (press: ExternalAction) =>
    externalAction(EXTERNAL_ACTION_TYPES.EXTERNAL_ACTION_STOP, press),
  sendExternalMessagePublished: (item: PublishedItem) =>
    publishedItem(EXTERNAL_ACTION_TYPES.EXTERNAL_MSG_PUBLISHED, item),
  sendExternalProgressPublished: (item: PublishedItem) =>
    publishedItem(EXTERNAL_ACTION_TYPES.EXTERNAL_PROGRESS_PUBLISHED, item),
};
