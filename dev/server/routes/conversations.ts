/*
 * Lets a signed-in user list, start, close and delete conversations, and read or change details
 * such as the context, the disclaimer and the place in the queue. Each handler looks only into the
 * account of the exchange, mostly through `requireConversation`. Starting one checks the limit
 * first, then stores the conversation and its opening messages. Closing and deleting go through
 * `close` and `remove`, which skip what is already done, so the routes for all conversations can
 * simply run over everything. Deleted conversations stay in the map with a mark, and the list
 * filters them out.
 */
import {BOT_ID} from '../brand/people';
import {textPayload} from '../brand/templates/making';
import {
  asText,
  badRequest,
  HttpError,
  isRecord,
  notFound,
  type Routes,
  type SignedExchange,
} from '../http/exchange';
import type {Account} from '../world/accounts';
import {
  type Conversation,
  conversationRecord,
  countOpen,
  findByCase,
  latestConversation,
  makeConversation,
  requireConversation,
  storeMessage,
  updateConversation,
} from '../world/conversations';
import {lay} from '../world/overlay';
import type {World} from '../world/world';
import {currentApplication} from './handshake';

const BASE = '/livechat/conversation';
/**
 * The promised wait grows by a minute and a half for each place in the queue.
 */
const MILLISECONDS_PER_PERSON_IN_QUEUE = 90_000;

export const conversationRoutes: Routes<SignedExchange> = {
  [`GET ${BASE}/fetch`]: ({account, query}) => {
    const results = [...account.conversations.values()]
      .filter(({deleted}) => !deleted)
      .map(conversation => conversationRecord(account, conversation));
    // All results come in one page, so there is never more to fetch. Query values are text, hence
    // the comparison with 'true'; otherwise the number of open conversations stays undefined.
    return {
      results,
      totalCount: results.length,
      hasMore: false,
      noOfOpenConversations: query.fetchNumberOfOpenConversations === 'true' ? countOpen(account) : undefined,
    };
  },

  [`GET ${BASE}/fetch/:id`]: ({account, params}) =>
    conversationRecord(account, requireConversation(account, params.id)),

  [`GET ${BASE}/fetch/case/:caseId`]: ({account, params}) => {
    // An id with other characters than letters, digits and underscores is a bad request; a
    // well-formed one without a conversation is not found.
    if (!/^\w+$/.test(params.caseId)) throw badRequest('This is not the id of a case');
    const conversation = findByCase(account, params.caseId);
    if (!conversation) throw notFound('There is no conversation for this case yet');
    return conversationRecord(account, conversation);
  },

  [`POST ${BASE}/new`]: ({world, account, body}) => {
    // Runs before the new conversation exists, so only the earlier ones count towards the limit.
    requireRoom(world, account);
    // Counted before the new conversation is added: with 3 in the map the number is 20,503. A
    // `caseId` from the client also leads to a number, but stays the id itself; otherwise the
    // number as text becomes the id.
    const caseNumber = body.createCase || body.caseId ? 20_500 + account.conversations.size : undefined;
    const conversation = makeConversation({
      participants: [account.user.userId, BOT_ID],
      caseNumber,
      caseId: asText(body.caseId) || caseNumber?.toString(),
      context: isRecord(body.startedByContext) ? body.startedByContext : undefined,
    });
    account.conversations.set(conversation.id, conversation);

    // Entries that are not records are dropped. If nothing remains, the bot opens the conversation
    // with its greeting.
    const opening = Array.isArray(body.chatMessages) ? body.chatMessages.filter(isRecord) : [];
    for (const {sender, messagePayload} of opening) {
      if (!isRecord(messagePayload)) throw badRequest('A message needs a payload');
      // The client may send words of the bot as well as the user's own, but `requireSender`
      // refuses other names.
      storeMessage(account, conversation, {sender: requireSender(account, sender), messagePayload});
    }
    if (opening.length === 0) {
      storeMessage(account, conversation, {
        sender: BOT_ID,
        messagePayload: textPayload('Hello again! What is it about?'),
      });
    }
    // Set after the opening is stored: the response itself carries these messages, so none of them
    // should count as unread.
    conversation.unread = 0;
    return {...conversationRecord(account, conversation), defaultMessages: conversation.messages};
  },

  [`POST ${BASE}/closeConversation`]: ({world, account, query}) => {
    close(world, account, requireConversation(account, query.conversationId));
    return {};
  },
  [`POST ${BASE}/closeAll`]: ({world, account}) => {
    // Conversations that are already closed or deleted pass through `close` unchanged, so no
    // second update goes out for them.
    for (const conversation of account.conversations.values()) close(world, account, conversation);
    return {};
  },
  [`POST ${BASE}/delete`]: ({world, account, query}) => {
    remove(world, account, requireConversation(account, query.conversationId));
    return {};
  },
  [`POST ${BASE}/deleteAll`]: ({world, account}) => {
    for (const conversation of account.conversations.values()) remove(world, account, conversation);
    return {};
  },

  [`GET ${BASE}/fetchNumberOfOpenConversations`]: ({account}) => countOpen(account),
  [`POST ${BASE}/fetchNumberOfOpenConversations`]: ({account}) => countOpen(account),

  [`POST ${BASE}/fetch-wait-time-and-queue-position`]: ({account, query}) => {
    const {queuedAt} = requireConversation(account, query.conversationId);
    // Nobody is waiting: the user has not asked for a person, an agent has come, or the
    // conversation was closed.
    if (!queuedAt) return {waitTime: 0, queuePosition: 0};
    // One place forward every 2 seconds, but never past the first. At 0 ms the position is 3 and
    // the wait 270,000; at 2000 ms it is 2 and 180,000; from 4000 ms it stays at 1 and 90,000
    // until an agent joins.
    const queuePosition = Math.max(1, 3 - Math.floor((Date.now() - queuedAt) / 2000));
    return {waitTime: queuePosition * MILLISECONDS_PER_PERSON_IN_QUEUE, queuePosition};
  },

  [`POST ${BASE}/updateDisclaimer/:id`]: ({account, params, query}) => {
    const conversation = requireConversation(account, params.id);
    // The spread keeps the other fields of the card, and also works when there is no card yet.
    conversation.disclaimerCard = {...conversation.disclaimerCard, disclaimerStatus: query.disclaimerStatus};
  },

  [`POST ${BASE}/updateConversationDetails`]: ({account, query, body}) => {
    if (!isRecord(body.context)) throw badRequest('The context is missing');
    // Without an id the details belong to the latest conversation.
    const conversation = query.conversationId
      ? requireConversation(account, query.conversationId)
      : latestConversation(account);
    // The new context is laid over the old one, with an empty record as the base when there was
    // none.
    conversation.context = lay(conversation.context ?? {}, body.context);
  },

  [`GET ${BASE}/downloadChatTranscript`]: ({account, query}) => {
    const {messages} = requireConversation(account, query.conversationId);
    // Messages without text, such as events, are left out. Each remaining one becomes a line of
    // ISO time, sender and text, with "You" for the user.
    return messages
      .filter(({messagePayload}) => messagePayload.text)
      .map(({creationTime, sender, messagePayload}) =>
        [
          new Date(creationTime).toISOString(),
          sender === account.user.userId ? 'You' : sender,
          messagePayload.text,
        ].join(' '),
      )
      .join('\n');
  },
};

/** As a sender the server takes the user of the token, and the bot for what the client made in its name. */
export function requireSender(account: Account, sender: unknown): string {
  // The comparison also narrows the unknown value to a string, so what is returned is one of these
  // two ids.
  if (sender === account.user.userId || sender === BOT_ID) return sender;
  throw new HttpError(403, 'Nobody may write in the name of somebody else');
}

function requireRoom(world: World, account: Account): void {
  const limit = currentApplication(world).otherConfigs?.allScreens?.maximumOpenConversations?.limit;
  // A missing limit or one of 0 means that there is none. With a limit of 3, a user with 2 open
  // conversations may start another, and one with 3 gets a 406.
  if (limit && countOpen(account) >= limit) {
    throw new HttpError(406, 'There are too many open conversations');
  }
}

function close(world: World, account: Account, conversation: Conversation): void {
  if (conversation.closed || conversation.deleted) return;
  // Takes the user out of the queue, so that the wait route answers with zeros again. An agent
  // still on the way finds the conversation closed and does not join.
  conversation.queuedAt = undefined;
  updateConversation(world, account, conversation, account.user.userId, {closed: true});
}

function remove(world: World, account: Account, conversation: Conversation): void {
  // A closed conversation can still be deleted; only a second deletion is skipped.
  if (conversation.deleted) return;
  updateConversation(world, account, conversation, account.user.userId, {deleted: true});
}
