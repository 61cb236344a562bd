/** The records of a chat as the server sends them. Every field may be absent; builders and accessors stand beside the code that owns them. */

export type UserId = string;
export type ConversationId = string;
export type MessageId = string;
export type LooseRecord = Record<string, unknown>;

export interface ChatUser extends LooseRecord {
  userId?: UserId;
  fullName?: string;
  firstName?: string;
  lastName?: string;
  profileImageUrl?: string;
  email?: string;
  phoneNo?: string;
  agentPersonaDetail?: {image?: string} & LooseRecord;
  loginMethod?: {type?: string} & LooseRecord;
  userType?: string;
}

export interface ChatMessage extends LooseRecord {
  id?: MessageId;
  conversationId?: ConversationId;
  clientMessageId?: string;
  sender?: UserId;
  creationTime?: number;
  messagePayload?: MessagePayload;
  additionalContext?: LooseRecord;
  inReplyToChatMessageId?: MessageId;
  deleted?: boolean;
}

export interface MessagePayload extends LooseRecord {
  messageType?: number;
  text?: string;
  textEntities?: TextEntity[];
  richText?: boolean;
  markdownText?: boolean;
  attachment?: Attachment;
  mediaAttachments?: FileAttachment[];
  quickReplies?: {quickReplies?: QuickReply[]; disableManualResponse?: boolean} & LooseRecord;
  events?: ConversationEvent[];
  previewUrls?: unknown[];
  disableManualResponse?: boolean;
  maxManualResponses?: number;
  maskingDetails?: LooseRecord;
  feedbackRating?: number;
  /** From the id of a media item to the kind of its failure; never sent. */
  mediaErrorMap?: Record<string, string>;
  additional?: {IS_AUTO_RESPONSE?: boolean} & LooseRecord;
}

export interface TextEntity extends LooseRecord {
  type?: string;
  url?: string;
}

export interface QuickReply extends LooseRecord {
  id?: string;
  type?: string;
  title?: string;
  payload?: unknown;
}

export interface ConversationEvent extends LooseRecord {
  type?: string;
  newAgentId?: UserId;
  oldAgentId?: UserId;
  queueId?: string;
}

/** A template or a single media item. What a template holds depends on its type; its view reads it with a type of its own. */
export interface Attachment extends LooseRecord {
  type?: string;
  templateType?: unknown;
  buttons?: TemplateButton[];
  cardAttachmentList?: Attachment[];
  disableManualResponse?: boolean;
  /** A form's own button, and the one that stands in its place once the form is submitted. */
  submit?: TemplateButton;
  postSubmit?: TemplateButton;
  surveyButton?: TemplateButton;
  form?: {formId?: unknown; fields?: FormField[]} & LooseRecord;
  /** The template can be answered again. */
  reSubmittable?: boolean;
  showSubmittedContent?: boolean;
  submitted?: boolean;
  clickedButtonId?: string;
}

export interface FileAttachment extends Attachment {
  id?: string;
  url?: string;
  fileToken?: string;
}

export interface TemplateButton extends LooseRecord {
  id?: string;
  type?: string;
  label?: string;
  title?: string;
  /** The text of the answer; the title when there is none. */
  postbackTitle?: string;
  /** Goes back to the server as it came. */
  payload?: unknown;
  postBackHandlerType?: string;
  makeExternalCall?: boolean;
  disablePostback?: boolean;
  params?: unknown;
  url?: string;
  phoneNumber?: string;
  surveyUrl?: string;
  trackingId?: string;
}

export interface FormField extends LooseRecord {
  id?: string;
  fieldName?: string;
  /** The label. */
  name?: string;
  type?: string;
  format?: string;
  validator?: string;
  picklistValues?: PicklistOption[];
}

export interface PicklistOption extends LooseRecord {
  value?: unknown;
  label?: string;
}

export interface ChatConversation extends LooseRecord {
  id?: ConversationId;
  appId?: string;
  conversationType?: string;
  participants?: UserId[];
  lastMessage?: ChatMessage;
  lastMessageId?: MessageId;
  lastInteractionTime?: number;
  unreadCount?: number;
  readStatusList?: {userId?: UserId; unreadCount?: number}[];
  closed?: boolean;
  deleted?: boolean;
  caseId?: string;
  caseNumber?: number;
  agentAssigned?: boolean;
  workQueueAssigned?: boolean;
  disclaimerCard?: {description?: string; disclaimerStatus?: string} & LooseRecord;
  videoCallEnabled?: boolean;
  audioCallEnabled?: boolean;
  startedByContext?: LooseRecord;
  createCase?: boolean;
  additional?: LooseRecord;
  defaultMessages?: ChatMessage[];
}

/** The server's answer to the app handshake. */
export interface HandshakeDetailsRecord extends LooseRecord {
  chatSessionToken?: string;
  chatUser?: ChatUser;
  botUsers?: ChatUser[];
  inboxServerUrl?: string;
  userInbox?: string;
  fanPublishTopic?: string;
  anonymousId?: string;
  anonymousInbox?: string;
  liveStreamServerUrl?: string;
  liveStreamInbox?: string;
  liveStreamEvent?: LooseRecord;
  proactivePromptInboxServerUrl?: string;
  proactiveUserInbox?: string;
  agentAvailabilityDetails?: {noOfAgentsAvailable?: number; numberOfPendingCases?: number};
  timeToAvailability?: unknown;
  filterStats?: {noOfOpenConversations?: number};
  userPreferences?: LooseRecord;
  coBrowsingDetails?: LooseRecord;
  userIPDetails?: {countryShort?: string; countryLong?: string; city?: string; region?: string};
}

/** What a worker settles when the sender of an action waits for its outcome. */
export interface SettlePair<Result = unknown> {
  resolve(result?: Result): void;
  reject(error?: unknown): void;
}

export interface StoreAction<Payload = unknown> {
  type: string;
  payload?: Payload;
  promise?: SettlePair;
}
