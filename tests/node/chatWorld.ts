/*
 * Runs the development server's conversation, message, user and event routes inside the test's own
 * process, on a new world with one visitor account. `begin` puts a conversation into that account,
 * `say` and `announce` act in it for the agent, and `answer` passes a request to the matching
 * route. They all share the same world and account, so a conversation has to be begun before
 * messages can be said in it. What the world publishes goes to the caller's `publish`.
 */
import {AGENT_IDS, BOT_ID, botUsers} from '../../dev/server/brand/people';
import {textPayload} from '../../dev/server/brand/templates/making';
import {HttpError, type SignedExchange} from '../../dev/server/http/exchange';
import {makeRouter} from '../../dev/server/http/router';
import {conversationRoutes} from '../../dev/server/routes/conversations';
import {eventRoutes} from '../../dev/server/routes/events';
import {messageRoutes} from '../../dev/server/routes/messages';
import {userRoutes} from '../../dev/server/routes/users';
import {visitorAccount} from '../../dev/server/world/accounts';
import {
  addMessage,
  type Conversation,
  makeConversation,
  storeMessage,
} from '../../dev/server/world/conversations';
import {announce} from '../../dev/server/world/inbox';
import {createWorld} from '../../dev/server/world/world';
import type {Answer, Request} from './fakeChatServer';

const find = makeRouter<SignedExchange>(conversationRoutes, messageRoutes, userRoutes, eventRoutes);

/** What the local chat server knows of one user, without its network. */
export function startChatWorld(publish: (event: unknown) => void) {
  const world = createWorld({
    origin: 'https://chat.test',
    secret: '',
    // The topic is dropped, since there is just one user to publish to.
    publish: (_topic, event) => publish(event),
  });
  const account = visitorAccount(world);
  const {userId} = account.user;
  const [agentId] = AGENT_IDS;

  return {
    world,
    account,
    handshakeDetails: {
      chatUser: {userId},
      botUsers: botUsers(world.origin),
      inboxServerUrl: 'wss://chat.test/mqtt',
      userInbox: 'inbox',
    },
    /** With a history of so many messages. */
    begin(count: number): Conversation {
      // The visitor, the bot and the first agent take part; the agent is also the sender wherever
      // none is given.
      const conversation = makeConversation({participants: [userId, BOT_ID, agentId]});
      for (let number = 1; number <= count; number += 1)
        storeMessage(account, conversation, {sender: agentId, messagePayload: textPayload(`old ${number}`)});
      // The account gets the conversation only now, with its history complete: begin(2) has stored
      // 'old 1' and 'old 2' by then, and begin(0) nothing.
      account.conversations.set(conversation.id, conversation);
      return conversation;
    },
    say: (conversation: Conversation, text: string, sender: string = agentId) =>
      addMessage(world, account, conversation, {sender, messagePayload: textPayload(text)}),
    announce: ({id}: Conversation, payload: {type: string}) => announce(world, account, id, agentId, payload),
    answer({method, path, query, headers, body}: Request): Answer | undefined {
      const route = find(method, path);
      // Undefined means that no route matches, which the caller can tell from a route that answers
      // with an error.
      if (!route) return undefined;
      const items = Array.isArray(body) ? body : [];
      const exchange = {world, account, method, path, query, headers, body, items, params: route.params};
      try {
        return {data: route.handle({...exchange, answerHeaders: {}} as unknown as SignedExchange)};
      } catch (error) {
        // Only an HttpError becomes an answer with its status; anything else is thrown on, so that
        // a broken route fails the test.
        if (error instanceof HttpError) return {status: error.status};
        throw error;
      }
    },
  };
}
