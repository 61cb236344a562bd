import type {ChatMessage, ConversationId, FileAttachment, MessageId, UserId} from '../../core/records';
import {isPresent} from '../../core/utils/objects';
import {ChatMessageFactory} from '../messages/makers';
import {isIncomingMessage, isOutgoingMessage, isSentMessage} from '../messages/predicates';
import {ownValue} from '../ownValue';
import type {UsersState} from '../users/usersReducer';
import {getBotUserIds, isBot} from '../users/usersSelectors';
import {CURSOR_DIRECTIONS, CursorBuilder} from './cursor';

type Messages = readonly ChatMessage[];

export interface ConversationMessagesState {
  /** The server has older messages than the first one here. */
  hasMore: boolean;
  loaded: boolean;
  loading: boolean;
  /** The server has refused some of the newest messages for so long that nobody asks for them any more. */
  lacksNewest?: boolean;
  /** Why a page failed to load; empty or absent when none did. It stays until the list is reset, whatever loads later. */
  error?: unknown;
  /** Sent messages by time, then those still being sent, then one placeholder for each user who types. */
  items: Messages;
  failedItemIds: readonly MessageId[];
  failedItemErrors: Readonly<Record<MessageId, unknown>>;
  hasInitialItems: boolean;
  /**
   * Messages that are not in the list but of which more is known than they will bring: they have changed before they
   * came, or hold files that could not be uploaded.
   */
  setAside?: Messages;
  cursorInfo: {beforeCursor?: string; afterCursor?: string};
}

export interface MessagePage {
  results?: ChatMessage[];
  hasMore?: boolean;
}

type State = ConversationMessagesState;

export const getConversationInitialState = ({
  loaded = false,
  loading = false,
  items = [] as Messages,
  hasInitialItems = false,
} = {}): State => ({
  hasMore: false,
  loaded,
  loading,
  items,
  failedItemIds: [],
  failedItemErrors: {},
  hasInitialItems,
  cursorInfo: {},
});

/** Without what could not be sent: it waits at the end of the list for the user alone. */
export const getUnfailedItems = ({items = [], failedItemIds = []}: Partial<State> = {}): Messages =>
  items.filter(({id = ''}) => !failedItemIds.includes(id));

/** Changes one copy of the list, however many steps an action takes; a long history is copied only here. */
function edit(state: State, change: (items: ChatMessage[]) => void): State {
  const items = [...state.items];
  change(items);
  const isSame =
    items.length === state.items.length && items.every((item, index) => item === state.items[index]);
  return isSame ? state : {...state, items};
}

function removeAt(items: ChatMessage[], index: number): void {
  if (index >= 0) items.splice(index, 1);
}

export const cursorAt = (direction: string, message: ChatMessage | undefined): string | undefined =>
  message &&
  new CursorBuilder()
    .setDirection(direction)
    .setMessageCreationTime(message.creationTime)
    .setMessageId(message.id)
    .build();

function withCursors(state: State): State {
  if (state.items.length === 0) return state;
  return {
    ...state,
    cursorInfo: {
      beforeCursor: cursorAt(CURSOR_DIRECTIONS.BEFORE, state.items.find(isSentMessage)),
      afterCursor: cursorAt(CURSOR_DIRECTIONS.AFTER, state.items.findLast(isSentMessage)),
    },
  };
}

/** Equal times keep the order of arrival. */
function positionFor(message: ChatMessage, items: Messages): number {
  if (isIncomingMessage(message)) return items.length;
  const end = items.findLastIndex(item => !isIncomingMessage(item)) + 1;
  if (isOutgoingMessage(message)) return end;
  const time = message.creationTime ?? 0;
  for (let index = end - 1; index >= 0; index -= 1) {
    const itemTime = items[index].creationTime;
    if (itemTime && itemTime <= time) return index + 1;
  }
  return 0;
}

/** A message that is already there stays as it is. */
function insert(items: ChatMessage[], message: ChatMessage): void {
  if (!items.some(({id}) => id === message.id)) items.splice(positionFor(message, items), 0, message);
}

function insertAll(items: ChatMessage[], messages: Messages): void {
  const knownIds = new Set(items.map(({id}) => id));
  for (const message of messages) {
    if (!knownIds.has(message.id)) items.splice(positionFor(message, items), 0, message);
    knownIds.add(message.id);
  }
}

export function addNewMessagesToConversation(state: State, messages: Messages): State {
  if (messages.length === 0) return state;
  const added = edit(state, items => {
    if (items.length === 0) items.push(...messages);
    else if (messages.length === 1) insert(items, messages[0]);
    else insertAll(items, messages);
  });
  return withCursors({...added, hasInitialItems: true});
}

/** The server knows nothing of a file that could not be uploaded: it stays in its place, with its mark. */
function withFailedFiles(copy: ChatMessage, known: ChatMessage | undefined): ChatMessage {
  const {mediaErrorMap = {}, mediaAttachments: files = []} = known?.messagePayload ?? {};
  const hasFailed = ({id}: FileAttachment) => isPresent(ownValue(mediaErrorMap, id));
  const {messagePayload: payload} = copy;
  if (!payload || payload.mediaErrorMap || copy.deleted || !files.some(hasFailed)) return copy;
  const confirmed = [...(payload.mediaAttachments ?? [])];
  const merged = files.flatMap(file => (hasFailed(file) ? [file] : confirmed.splice(0, 1)));
  return {
    ...copy,
    messagePayload: {...payload, mediaErrorMap, mediaAttachments: [...merged, ...confirmed]},
  };
}

const findById = (items: Messages = [], message: ChatMessage) => items.find(({id}) => id === message.id);
const withoutAll = (items: Messages = [], others: Messages): Messages =>
  items.filter(item => !findById(others, item));

/** One that is still to come is set aside until then. */
export function updateMessagesInConversation(state: State, messages: Messages): State {
  const updated = edit(state, items => {
    for (const message of messages) {
      const index = items.findLastIndex(({id}) => id === message.id);
      if (index >= 0) items[index] = withFailedFiles(message, items[index]);
    }
  });
  const early = withoutAll(messages, updated.items)
    .filter(isSentMessage)
    .map(message => withFailedFiles(message, findById(state.setAside, message)));
  return early.length > 0
    ? {...updated, setAside: [...withoutAll(state.setAside, early), ...early]}
    : updated;
}

export const removeSentMessage = (state: State, messageId: MessageId | undefined): State =>
  withCursors(
    edit(state, items =>
      removeAt(
        items,
        items.findIndex(({id}) => id === messageId),
      ),
    ),
  );

const removeTransient = (items: ChatMessage[], transientId: MessageId | undefined) =>
  removeAt(
    items,
    items.findLastIndex(({id}) => id === transientId),
  );

export const removeOutgoingMessage = (state: State, transientId: MessageId | undefined): State =>
  edit(state, items => removeTransient(items, transientId));

/** The placeholders stand at the very end. */
function findPlaceholder(items: Messages, userId: UserId | undefined): number {
  for (let index = items.length - 1; index >= 0 && isIncomingMessage(items[index]); index -= 1) {
    if (items[index].sender === userId) return index;
  }
  return -1;
}

export const removeIncomingMessage = (state: State, userId: UserId | undefined): State =>
  edit(state, items => removeAt(items, findPlaceholder(items, userId)));

export function removeAllIncomingMessages(state: State): State {
  if (!state.items.some(isIncomingMessage)) return state;
  return {...state, items: state.items.filter(item => !isIncomingMessage(item))};
}

/** The copy that was shown while the message was on its way, or after it had failed. */
function removeLocalTwin(
  items: ChatMessage[],
  message: ChatMessage,
  failedItemIds: readonly MessageId[],
): void {
  const isTwin = (item: ChatMessage) =>
    item.clientMessageId === message.clientMessageId &&
    (isOutgoingMessage(item) || failedItemIds.includes(item.id ?? ''));
  removeAt(items, items.findIndex(isTwin));
}

/** Takes out what was shown of the message until the server had it. */
export const removeFailedAndTransientMessages = (state: State, message: ChatMessage): State =>
  edit(state, items => removeLocalTwin(items, message, state.failedItemIds));

export const addFailedMessageId = (state: State, transientId: MessageId, error: unknown): State => ({
  ...state,
  failedItemIds: [...state.failedItemIds, transientId],
  failedItemErrors: {...state.failedItemErrors, [transientId]: error},
});

export function removeFailedMessageId(state: State, transientId: MessageId | undefined): State {
  const failedItemIds = state.failedItemIds.filter(id => id !== transientId);
  return failedItemIds.length === state.failedItemIds.length ? state : {...state, failedItemIds};
}

export const getIncomingMessageForUser = (
  state: State,
  userId: UserId | undefined,
): ChatMessage | undefined => state.items[findPlaceholder(state.items, userId)];

export const getIncomingMessagesForUsers = (state: State, userIds: readonly UserId[]): ChatMessage[] =>
  userIds.flatMap<ChatMessage>(userId => getIncomingMessageForUser(state, userId) ?? []);

export const getLastSentMessageForUser = (
  state: State,
  userId: UserId | undefined,
): ChatMessage | undefined => state.items.findLast(item => item.sender === userId && isSentMessage(item));

/** Those whose typing indicators end with a message from this user: bots speak with one voice. */
export const getAlternateUserIds = (users: UsersState, userId: UserId): readonly UserId[] =>
  isBot(userId, users) ? getBotUserIds(users) : [userId];

const mediaCount = (message: ChatMessage) => message.messagePayload?.mediaAttachments?.length ?? 0;

/** The server's copy of a media message that is still being put together here, or lacks files that are to be sent again. */
function isEarlyEcho(items: Messages, {clientMessageId, ...message}: ChatMessage): boolean {
  const twin = clientMessageId ? items.find(item => item.clientMessageId === clientMessageId) : undefined;
  return Boolean(twin && !isSentMessage(twin) && mediaCount(twin) !== mediaCount(message));
}

const withEarlyChanges = (message: ChatMessage, {setAside}: State): ChatMessage =>
  withFailedFiles(findById(setAside, message) ?? message, message);

const isOlder = (message: ChatMessage, time = 0) => (message.creationTime ?? 0) < time;

/**
 * Its page is still to come. Before the first message here it would be the one from which older pages are asked for, and
 * what lies between would never come.
 */
function isOnOlderPage({items, loaded, hasMore}: State, message: ChatMessage): boolean {
  const first = items.find(isSentMessage);
  return loaded && hasMore && first !== undefined && isOlder(message, first.creationTime);
}

/** `alternateUserIds` are those whose typing ends with this message. */
export function receiveMessage(
  state: State,
  message: ChatMessage,
  alternateUserIds: readonly UserId[],
): State {
  if (isEarlyEcho(state.items, message)) return state;
  const isLeftToPage = isOnOlderPage(state, message);
  const received = edit(state, items => {
    removeLocalTwin(items, message, state.failedItemIds);
    for (const userId of alternateUserIds) {
      const index = findPlaceholder(items, userId);
      if (index >= 0 && isOlder(items[index], message.creationTime)) removeAt(items, index);
    }
    if (!isLeftToPage) insert(items, withEarlyChanges(message, state));
  });
  if (isLeftToPage) return received;
  return withCursors({...received, setAside: withoutAll(state.setAside, [message]), hasInitialItems: true});
}

/** The server's copy takes the place of the one that was shown while it was sent. */
export function confirmMessage(
  state: State,
  transientId: MessageId | undefined,
  message: ChatMessage,
): State {
  const confirmed = edit(state, items => {
    removeTransient(items, transientId);
    const index = items.findLastIndex(({id}) => id === message.id);
    // The server's copy can have come with a page meanwhile.
    if (index >= 0) items[index] = withFailedFiles(items[index], message);
    else insert(items, withEarlyChanges(message, state));
  });
  return withCursors({...confirmed, setAside: withoutAll(state.setAside, [message]), hasInitialItems: true});
}

export interface TypingStart {
  conversationId?: ConversationId;
  userId: UserId;
  actionTime: number;
}

export function startTyping(state: State, {conversationId, userId, actionTime}: TypingStart): State {
  const lastSent = getLastSentMessageForUser(state, userId);
  if (lastSent && !isOlder(lastSent, actionTime)) return state;
  const index = findPlaceholder(state.items, userId);
  if (index < 0) {
    const typing = ChatMessageFactory.makeIncoming();
    return addNewMessagesToConversation(state, [
      typing.makeMessage({conversationId, userId, creationTime: actionTime}),
    ]);
  }
  return edit(state, items => {
    if (isOlder(items[index], actionTime)) items[index] = {...items[index], creationTime: actionTime};
  });
}

/** What is known of the server's messages, also of those that are still to come. */
export const getKnownMessages = ({items = [], setAside = []}: Partial<State> = {}) =>
  Object.fromEntries([...setAside, ...items].map(message => [message.id, message]));

/** The message before which an older page ends can have gone, and others begin the list now. */
export function hasLostCursor({items = []}: Partial<State> = {}, cursor = ''): boolean {
  const sent = items.filter(isSentMessage);
  return (
    CursorBuilder.getDirection(cursor) === CURSOR_DIRECTIONS.BEFORE &&
    sent.length > 0 &&
    // An id can hold what separates the fields of a cursor.
    !sent.some(({id}) => cursor.endsWith(`_${id}`))
  );
}

/** Lays a page of the history, oldest message first, over what is there. */
export function mergeConversationMessages(state: State, page: MessagePage, cursor = ''): State {
  const {results, hasMore} = page;
  let merged = state;
  if (results?.length) {
    const joined = hasMore && !cursor ? withoutGap(state, results) : state;
    merged = mergePage(joined, results, cursor);
  }
  const lacksNewest = Boolean(cursor && state.lacksNewest);
  return {...withCursors(merged), loading: false, hasMore: Boolean(hasMore), loaded: true, lacksNewest};
}

/**
 * When more has come than the newest page holds, nobody would ever load what lies between. The messages before the page
 * go, and come back with the rest as the user scrolls up.
 */
function withoutGap(state: State, [first]: Messages): State {
  if (state.items.some(({id}) => id === first.id)) return state;
  const isBeforeGap = (item: ChatMessage) => isSentMessage(item) && isOlder(item, first.creationTime);
  return {
    ...state,
    items: state.items.filter(item => !isBeforeGap(item)),
    setAside: [...(state.setAside ?? []), ...withFailedMark(state.items.filter(isBeforeGap))],
  };
}

const withFailedMark = (items: Messages) => items.filter(({messagePayload}) => messagePayload?.mediaErrorMap);

function mergePage(state: State, page: Messages, cursor: string): State {
  const marked = withFailedMark([...state.items, ...(state.setAside ?? [])]);
  const results = page
    .filter(message => !isEarlyEcho(state.items, message))
    .map(message => withFailedFiles(message, findById(marked, message)));
  const {items} = edit(state, items => {
    for (const message of results) removeLocalTwin(items, message, state.failedItemIds);
  });
  const setAside = withoutAll(state.setAside, results);
  if (CursorBuilder.getDirection(cursor) === CURSOR_DIRECTIONS.BEFORE) {
    const knownIds = new Set(items.map(({id}) => id));
    return {...state, setAside, items: [...results.filter(({id}) => !knownIds.has(id)), ...items]};
  }
  const anchorId = CursorBuilder.getMessageId(cursor);
  const anchor = anchorId ? items.findLastIndex(({id}) => id === anchorId) : -1;
  const merged = [...items.slice(0, anchor + 1), ...results];
  insertAll(merged, items.slice(anchor + 1));
  return {...state, setAside, items: merged};
}
