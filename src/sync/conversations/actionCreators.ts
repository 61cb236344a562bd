import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import type {
  Attachment,
  ChatMessage,
  ConversationId,
  LooseRecord,
  MessageId,
  SettlePair,
  StoreAction,
  UserId,
} from '../../state/records';
import {EXTERNAL_ACTION_TYPES, getActionDetails, getActionTypes} from '../../state/templates/buttonActions';

const DEFAULT_PAGE_SIZE = 20;

/** An action whose outcome its sender waits for: the worker that handles it settles the pair. */
export type TwoStepAction<Payload = unknown> = (promise?: SettlePair) => StoreAction<Payload>;

export interface ConversationSelection {
  conversationId?: ConversationId;
  includeAll?: boolean;
}

export interface SendParams {
  conversationId?: ConversationId;
  sender?: UserId;
}

/** What a template view knows of a pressed button. */
export interface ActionParams extends LooseRecord {
  attachment?: Attachment;
  actionId?: string;
  values?: unknown;
  additional?: LooseRecord;
  messageId?: MessageId;
}

export interface AttachmentActionPayload extends SendParams {
  actionParams: ActionParams & {actionTypes?: string[]};
  appContext?: LooseRecord;
}

interface ButtonPress {
  attachment?: Attachment;
  actionId?: string;
}

interface ExternalAction {
  action: ButtonPress & {values?: unknown};
  conversationId?: ConversationId;
}

interface PublishedItem {
  id?: string;
  conversationId?: ConversationId;
  messageId?: MessageId;
}

const action = <Payload>(type: string, payload: Payload) => ({type, payload});

const awaited =
  <Payload>(type: string, payload: Payload): TwoStepAction<Payload> =>
  promise => ({type, payload, promise});

function pressedButton({actionId, attachment}: ButtonPress) {
  const button = getActionDetails(actionId, attachment);
  if (!button) throw new Error(`No button "${actionId}" in the attachment`);
  return button;
}

const externalEvent = (type: string, payload: LooseRecord) =>
  action(TYPES.EXTERNAL_EVENT_SEND, {type, payload});

const externalAction = (type: string, {action: press, conversationId}: ExternalAction) =>
  externalEvent(type, {
    contextId: conversationId,
    actionId: pressedButton(press).params,
    actionPayload: press.values,
  });

const publishedItem = (type: string, {id, conversationId, messageId}: PublishedItem) =>
  externalEvent(type, {id, contextId: conversationId, qlrMsgId: messageId});

export const conversationActions = {
  fetchAllConversations: (shouldFetchNumberOfOpenConversation = false) =>
    action(TYPES.COLLECTION_LOAD, {shouldFetchNumberOfOpenConversation}),

  fetchConversation: (
    conversationId: ConversationId,
    {cursor, size}: {cursor?: string; size?: number} = {},
  ) => awaited(TYPES.CONVERSATION_LOAD, {conversationId, cursor, size: size || DEFAULT_PAGE_SIZE}),

  fetchFaq: (conversationId: ConversationId, query: string, faqAttachment?: Attachment) =>
    awaited(TYPES.FAQ_LOAD, {conversationId, query, faqAttachment}),

  deleteConversations: ({conversationId, includeAll}: ConversationSelection) =>
    awaited(TYPES.CONVERSATIONS_DELETE, {conversationId, includeAll}),
  closeConversations: ({conversationId, includeAll}: ConversationSelection) =>
    awaited(TYPES.CONVERSATIONS_CLOSE, {conversationId, includeAll}),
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

  pushOutgoingMessage: (chatMessage: ChatMessage) =>
    action(TYPES.MESSAGE_SEND_TRANSIENT, {chatMessage, conversationId: chatMessage.conversationId}),
  sendText: ({
    text,
    conversationId,
    sender,
    maskingDetails,
  }: SendParams & {text?: string; maskingDetails?: LooseRecord}) =>
    action(TYPES.TEXT_SEND, {text, conversationId, sender, maskingDetails}),
  sendLocation: ({location, conversationId, sender}: SendParams & {location?: LooseRecord} = {}) =>
    action(TYPES.LOCATION_SEND, {location, conversationId, sender}),
  sendQuickReply: ({postback, conversationId, sender}: SendParams & {postback?: LooseRecord}) =>
    action(TYPES.QUICK_REPLY_SEND, {postback, conversationId, sender}),
  sendTemplatePostback: ({postback, conversationId, sender}: SendParams & {postback?: LooseRecord}) =>
    awaited(TYPES.TEMPLATE_POSTBACK_SEND, {postback, conversationId, sender}),
  reSendMessage: (conversationId: ConversationId, chatMessage: ChatMessage) =>
    action(TYPES.MESSAGE_RESEND, {conversationId, chatMessage}),

  triggerAttachmentAction: ({
    actionParams,
    conversationId,
    sender,
    appContext,
  }: SendParams & {actionParams: ActionParams; appContext?: LooseRecord}) =>
    awaited<AttachmentActionPayload>(TYPES.ATTACHMENT_ACTION_TRIGGERED, {
      actionParams: {...actionParams, actionTypes: getActionTypes(actionParams)},
      conversationId,
      sender,
      appContext,
    }),
  openUrl:
    (press: ButtonPress): TwoStepAction<{url?: string}> =>
    promise => ({type: TYPES.OPEN_URL, payload: {url: pressedButton(press).url}, promise}),
  makePhoneCall:
    (press: ButtonPress): TwoStepAction<{phoneNumber?: string}> =>
    promise => ({type: TYPES.DIAL, payload: {phoneNumber: pressedButton(press).phoneNumber}, promise}),

  openSurvey: ({
    surveyUrl,
    shouldReplace,
    conversationId,
  }: {
    surveyUrl?: string;
    shouldReplace?: boolean;
    conversationId?: ConversationId;
  }) => action(TYPES.SURVEY_OPEN, {surveyUrl, shouldReplace, conversationId}),
  surveySubmitted: () => action(TYPES.SURVEY_SUBMITTED, {}),
  surveyCanceled: () => action(TYPES.SURVEY_CANCELED, {}),
  surveyFailed: () => action(TYPES.SURVEY_SUBMIT_FAILED, {}),

  /** `alternateUserIds` are those whose typing indicators the message ends. */
  receiveMessage: (chatMessage: ChatMessage, alternateUserIds: readonly UserId[]) =>
    action(TYPES.MESSAGE_RECEIVED, {
      chatMessage,
      conversationId: chatMessage.conversationId,
      alternateUserIds,
    }),
  markNotificationRead: (conversationId: ConversationId, lastReadMessageId?: MessageId) =>
    action(TYPES.NOTIFICATION_READ, {conversationId, lastReadMessageId}),
  removeMessage: (conversationId: ConversationId, chatMessageId: MessageId) =>
    action(TYPES.MESSAGE_REMOVED, {chatMessageId, conversationId}),

  sendExternalEvent: (payload: {type?: string; payload?: LooseRecord}) =>
    action(TYPES.EXTERNAL_EVENT_SEND, payload),
  sendExternalActionStart: (press: ExternalAction) =>
    externalAction(EXTERNAL_ACTION_TYPES.EXTERNAL_ACTION_START, press),
  sendExternalActionStop: (press: ExternalAction) =>
    externalAction(EXTERNAL_ACTION_TYPES.EXTERNAL_ACTION_STOP, press),
  sendExternalMessagePublished: (item: PublishedItem) =>
    publishedItem(EXTERNAL_ACTION_TYPES.EXTERNAL_MSG_PUBLISHED, item),
  sendExternalProgressPublished: (item: PublishedItem) =>
    publishedItem(EXTERNAL_ACTION_TYPES.EXTERNAL_PROGRESS_PUBLISHED, item),
};
