/*
 * Ties the type of each listed action to the payload it carries. `ActionPayloads` is the one map
 * to edit; `ActionOf` turns an entry into an action, and `ChatAction` joins all entries into a
 * union that a `switch` on `type` can narrow. The interfaces before the map are the payload parts
 * that entries share or that other modules import. All of it exists only for the type checker and
 * leaves nothing at run time.
 */
import type {
  Attachment,
  ChatConversation,
  ChatMessage,
  ChatUser,
  ConversationId,
  HandshakeDetailsRecord,
  LooseRecord,
  MessageId,
  SettlePair,
  StoreAction,
  UserId,
} from '../../core/records';
import type {ApplicationConfigRecord} from '../../core/types';
import type {ChatInitialisation} from '../../ui-foundation/contexts/ChatInitialisationContext';
import type {MessagePage} from '../conversations/messageList';
import type {RootState} from '../rootState';
import type {GeoLocation} from '../templates/mediaAttachments';
import type {QuickReplyPostback, TemplatePostback} from '../templates/postbackOptions';
import type {CONNECTION_TYPES} from './types';

/**
 * Joined with `&` to payloads that must name their conversation. Such a join can't be loosened:
 * adding an optional `conversationId` to it still leaves the id required.
 */
interface InConversation {
  conversationId: ConversationId;
}

/** Who sends, and where. */
export interface Sending {
  /**
   * Either field may be missing, and the payloads built on `Sending` inherit that, so a reader has
   * to deal with an undefined conversation or sender.
   */
  conversationId?: ConversationId;
  sender?: UserId;
}

interface MessageInConversation extends InConversation {
  chatMessage: ChatMessage;
}

/** A conversation as the server answered, with whom it is to be shown. */
interface ConversationAnswer {
  /**
   * One conversation, not a list. New conversations, existing ones and cases are all answered in
   * this form, so a change here reaches three entries of the map.
   */
  conversationResponse: ChatConversation;
  botUserIds?: readonly UserId[];
  chatUserId?: UserId;
}

/**
 * No field is required, so a reader must allow for an answer without `results` as well as for an
 * empty list.
 */
export interface ConversationCollection {
  results?: ChatConversation[];
  hasMore?: boolean;
  totalCount?: number;
  noOfOpenConversations?: number;
}

/**
 * An update names only what it has to tell. `false` and undefined are different values in the
 * flags, so a plain truth test loses the difference between "not closed" and "nothing said about
 * it".
 */
export interface ConversationsUpdate {
  conversationId?: ConversationId;
  includeAll?: boolean;
  closed?: boolean;
  deleted?: boolean;
  caseNumber?: number;
  caseId?: string;
  participants?: readonly UserId[];
  agentAssigned?: boolean;
  workQueueAssigned?: boolean;
  sender?: UserId;
  surveyUrl?: string;
}

export interface StoreReset {
  cleanupType?: string;
  /** The tree before the reset. */
  oldState?: RootState;
}

/** The files as the picker handed them over, to be uploaded and sent as one message. */
export interface MediaSend extends Sending {
  /**
   * Loose records and not `Attachment`, since these are still the picker's files and haven't been
   * uploaded.
   */
  attachments?: LooseRecord[];
  maximumContentLength?: number;
  /** The template that the media answer. */
  postback?: TemplatePostback;
  text?: string;
  /** Set when a failed message is sent again. */
  transientId?: MessageId;
  clientMessageId?: string;
}

/** A press of a template's button. */
export interface AttachmentActionParams extends LooseRecord {
  /**
   * Optional like the fields after it: a press is described only as far as its template can, so
   * check each one before use.
   */
  attachment?: Attachment;
  actionId?: string;
  /**
   * Has to be narrowed before use, because the type promises nothing about its form.
   */
  values?: unknown;
  additional?: LooseRecord;
  messageId?: MessageId;
  actionTypes?: string[];
}

/** What each action carries. Types that carry nothing, or that nobody reads, are not listed. */
export interface ActionPayloads {
  '@@init': {
    applicationConfig?: ApplicationConfigRecord;
    handshakeDetails?: HandshakeDetailsRecord;
    clientContext?: LooseRecord;
  };
  /**
   * The payload itself may be undefined, so a reducer has to test it before it reads `oldState`.
   */
  CLEAR_STORE_NATIVE: StoreReset | undefined;
  NEW_CONVERSATION_INITIATION_WITH_PARAMS: InConversation & {
    chatInitialisationContext?: ChatInitialisation;
    createCase?: boolean;
  };
  /**
   * Spelt out instead of using `InConversation`, because both the id and the whole payload may be
   * missing here.
   */
  START_AUTH_TRANSITION: {conversationId?: ConversationId} | undefined;
  RESET_AUTH_TRANSITION: undefined;
  PUSH_ACTIVE_CONVERSATION_ID: InConversation;
  /**
   * Carries no id, unlike the push, so what is to go has to be worked out from the state.
   */
  POP_ACTIVE_CONVERSATION_ID: undefined;
  MEDIA_SEND: MediaSend;

  '@chat/CONNECTION_STATUS': {status: keyof typeof CONNECTION_TYPES};
  '@chat/LOCK_CONVERSATIONS': {waitTime?: number; reason?: string};
  '@chat/UNLOCK_CONVERSATIONS': LooseRecord;
  '@analyticsEvents/ENQUEUE_ANALYTICS_EVENT': LooseRecord;
  '@analyticsEvents/DEQUEUE_ANALYTICS_EVENT': LooseRecord;

  /** Whoever is asked for although they are known may have changed. */
  '@user/LOOK_UP': {senders: readonly Sending[]; areKnown: boolean};
  '@user/RESOLVED': {users: readonly ChatUser[]};
  '@user/CHAT_USER_ID_UPDATED': {userId?: UserId};
  '@user/UPDATE_USER': {user?: ChatUser};
  '@user/AGENT_START_TYPING': InConversation & {userId: UserId; actionTime: number};
  '@user/AGENT_STOP_TYPING': InConversation & {userId: UserId};

  '@chat/MESSAGE_RECEIVED': MessageInConversation & {alternateUserIds?: readonly UserId[]};
  '@chat/MESSAGE_UPDATED': MessageInConversation;
  '@chat/MESSAGE_REMOVED': InConversation & {chatMessageId: MessageId};
  '@chat/MESSAGE_SEND_TRANSIENT': MessageInConversation;
  '@chat/MESSAGE_SEND_SUCCESS': MessageInConversation & {transientId?: MessageId};
  '@chat/MESSAGE_SEND_FAILURE': InConversation & {
    /**
     * Required here but optional on success: a failure carries no `chatMessage`, so this id is
     * what points to the message that failed.
     */
    transientId: MessageId;
    postbackParentMessageId?: MessageId;
    error?: unknown;
  };
  '@chat/REMOVE_FAILED_MESSAGE_ID': InConversation & {transientId?: MessageId};
  '@chat/NOTIFICATION_RECEIVED': InConversation & {count?: number};
  '@chat/NOTIFICATIONS_RECEIVED': readonly (InConversation & {count: number})[];
  '@chat/NOTIFICATION_READ': InConversation & {lastReadMessageId?: MessageId};

  '@conversation/COLLECTION_LOAD': {shouldFetchNumberOfOpenConversation?: boolean};
  '@conversation/COLLECTION_LOADED': {
    /**
     * Has the same name as the field in `ConversationAnswer` but another form: here the
     * conversations are in `results`, and the counts stand beside them.
     */
    conversationResponse: ConversationCollection;
    botUserIds?: readonly UserId[];
    chatUserId?: UserId;
  };
  '@conversation/COLLECTION_LOAD_FAILED': {error: unknown} | undefined;
  '@conversation/NEW_CONVERSATION_ADD': InConversation & {
    messages?: readonly ChatMessage[];
    conversationContext?: LooseRecord;
    hasInitialItems?: boolean;
    createCase?: boolean;
    additional?: LooseRecord;
  };
  '@conversation/NEW_CONVERSATION_INITIATED': ConversationAnswer & {transientConversationId?: ConversationId};
  '@conversation/CONVERSATION_LOAD': InConversation & {cursor?: string; size?: number};
  '@conversation/CONVERSATION_LOADED': InConversation & {
    conversationMessagesResponse: MessagePage;
    cursor?: string;
  };
  '@conversation/CONVERSATION_LOAD_FAILED': InConversation & {error?: unknown};
  '@conversation/NEWEST_MESSAGES_LOAD': InConversation;
  '@conversation/NEWEST_MESSAGES_MISSED': InConversation;
  '@conversation/CONVERSATIONS_UPDATED': ConversationsUpdate;
  '@conversation/CLIENT_CONTEXT_UPDATE': {context?: LooseRecord};
  '@conversation/EXISTING_CONVERSATION_ADD': InConversation & {caseId?: string};
  '@conversation/EXISTING_CONVERSATION_ADDED': ConversationAnswer & {caseId?: string};
  '@conversation/EXISTING_CONVERSATION_ADD_FAILED': InConversation;
  '@conversation/EXISTING_CASE_ADD': InConversation & {caseId: string; context?: LooseRecord};
  '@conversation/EXISTING_CASE_ADDED': ConversationAnswer & {caseId?: string};
  '@conversation/EXISTING_CASE_ADD_FAILED': InConversation;
  '@conversation/UPDATE_TOTAL_OPEN_CONVERSATIONS_COUNT': {openConversationCount: number};
  '@conversation/DISCLAIMER_STATUS_CHANGED': InConversation & {disclaimerStatus?: string};
  '@conversation/CALL_ENABLE_TOGGLE': InConversation & {
    /**
     * Each kind of call can be switched without mentioning the other, so undefined has to be told
     * apart from `false`.
     */
    videoCallEnabled?: boolean;
    audioCallEnabled?: boolean;
  };

  '@conversation/TEXT_SEND': Sending & {text?: string; maskingDetails?: LooseRecord};
  '@conversation/LOCATION_SEND': Sending & {location?: GeoLocation};
  '@conversation/QUICK_REPLY_SEND': Sending & {postback: QuickReplyPostback};
  '@conversation/TEMPLATE_POSTBACK_SEND': Sending & {postback: TemplatePostback};
  '@conversation/MESSAGE_RESEND': MessageInConversation;
  '@conversation/ATTACHMENT_ACTION_TRIGGERED': Sending & {
    /**
     * The record must be there, although each field named in it may be missing.
     */
    actionParams: AttachmentActionParams;
    appContext?: LooseRecord;
  };
  '@conversation/SURVEY_OPENED': InConversation & {messageId?: MessageId; attachment?: Attachment};
}

/**
 * `ActionOf<'MEDIA_SEND'>`, for example, has exactly that string as its type and `MediaSend` as
 * its payload.
 */
export type ActionOf<Type extends keyof ActionPayloads> = StoreAction<ActionPayloads[Type]> & {
  type: Type;
  /**
   * Not optional, even where the map says `undefined`: an object literal of such an action still
   * has to write `payload: undefined`.
   */
  payload: ActionPayloads[Type];
  /**
   * For actions whose outcome is awaited through `bindActionToPromise`. Whoever handles one has to
   * call `resolve` or `reject`, or the caller's promise stays pending.
   */
  promise?: SettlePair;
};

/** Reducers read an action as this union, so that its type tells them what it carries. */
export type ChatAction = {[Type in keyof ActionPayloads]: ActionOf<Type>}[keyof ActionPayloads];
