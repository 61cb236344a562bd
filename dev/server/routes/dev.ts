import {endlessConversation} from '../brand/history';
import {AGENT_IDS, BOT_ID} from '../brand/people';
import {findKind, messageKinds} from '../brand/templates/kinds';
import {type MakePayload, textPayload} from '../brand/templates/making';
import {asText, badRequest, type Exchange, isRecord, notFound, type Routes} from '../http/exchange';
import {callMoves, isCallRecord} from '../people/calls';
import {findJoinable, stopAgentScreen} from '../people/coBrowsing';
import {say, startTyping} from '../people/say';
import {type Account, findAccount, signedInAccount} from '../world/accounts';
import {latestConversation, requireConversation, requireMessage, updateMessage} from '../world/conversations';
import {deliver} from '../world/inbox';
import {signUserId} from '../world/sessions';
import type {World} from '../world/world';

/** What the running server itself does for a test. */
export interface ServerControls {
  setBrokerRunning: (running: boolean) => void;
  reset: () => void;
}

/** The handles by which a test, or the page's panel, looks behind the scenes and pulls the strings. */
export const devRoutes = (controls: ServerControls): Routes<Exchange> => ({
  'GET /dev/requests': ({world}) => world.requests,

  /** With `times: 0` it takes back what was asked for the path before. */
  'POST /dev/respond': ({world, body}) => {
    if (!body.path) throw badRequest('Say which path is meant');
    if (body.times === 0) {
      world.preparedAnswers = world.preparedAnswers.filter(({path}) => path !== body.path);
      return;
    }
    world.preparedAnswers.push({
      method: asText(body.method) || undefined,
      path: asText(body.path),
      status: typeof body.status === 'number' ? body.status : undefined,
      headers: isRecord(body.headers) ? (body.headers as Record<string, string>) : undefined,
      body: body.body,
      delay: Number(body.delay ?? 0),
      arrivesLate: body.arrivesLate === true,
      times: Number(body.times ?? 1),
    });
  },

  'POST /dev/event': ({world, body}) => {
    if (!isRecord(body.event)) throw badRequest('The event is missing');
    const accounts = body.userId ? [requireAccount(world, body.userId)] : world.accounts.values();
    for (const account of accounts) deliver(world, account, body.event);
  },

  'POST /dev/config': ({world, body}) => {
    if (isRecord(body.application)) world.overlays.application.push(body.application);
    if (isRecord(body.handshake)) world.overlays.handshake.push(body.handshake);
  },

  'GET /dev/signature': ({world, query}) => signUserId(world, query.userId ?? ''),

  'POST /dev/broker': ({body}) => controls.setBrokerRunning(body.up !== false),

  'POST /dev/reset': () => controls.reset(),

  /** The names of all kinds of messages, in groups. */
  'GET /dev/say': () =>
    Object.fromEntries(Object.entries(messageKinds).map(([group, kinds]) => [group, Object.keys(kinds)])),

  /**
   * `{userId, conversationId, kind, text, as}`: the bot, or an agent (`as: "agent"`), sends a message of that kind, or
   * the text; `kind: "typing"` only begins to type. Without `userId` to whoever was last here, without `conversationId`
   * in their latest conversation.
   */
  'POST /dev/say': ({world, body}) => {
    const account = requireAccount(world, body.userId ?? lastUserId(world));
    const conversation = body.conversationId
      ? requireConversation(account, body.conversationId)
      : latestConversation(account, ({closed}) => !closed);
    const sender = body.as === 'agent' ? (conversation.agentId ?? AGENT_IDS[0]) : BOT_ID;
    const context = {world, account, conversation, sender};
    if (body.kind === 'typing') {
      startTyping(context);
      return;
    }
    const make = body.text ? () => textPayload(asText(body.text)) : requireKind(body.kind);
    return say(context, make);
  },

  /**
   * `{userId, messageId, attachment}`: changes the fields of a template, as another device or the agent does. Without
   * `messageId` the newest template of whoever was last here.
   */
  'POST /dev/change': ({world, body}) => {
    const account = requireAccount(world, body.userId ?? lastUserId(world));
    if (!isRecord(body.attachment)) throw badRequest('Say which fields of the attachment change');
    const message = body.messageId
      ? requireMessage(account, body.messageId).message
      : latestConversation(account).messages.findLast(
          ({messagePayload, sender}) => messagePayload.attachment && sender !== account.user.userId,
        );
    if (!message) throw notFound('The latest conversation has no template');
    updateMessage(world, account, message, {attachment: body.attachment});
    return message;
  },

  /**
   * `{do, userId}`: "ring" and "ring audio" have an agent call the user; "answer", "decline", "miss", "hangUp" and "drop"
   * happen to the user's latest call. After "away" no agent answers by themselves.
   */
  'POST /dev/call': ({world, body}) => {
    const account = requireAccount(world, body.userId ?? lastUserId(world));
    const move = asText(body.do);
    if (move === 'away') {
      world.areAgentsAway = true;
      return;
    }
    if (move.startsWith('ring')) {
      const conversation = latestConversation(account, ({closed}) => !closed);
      const sender = conversation.agentId ?? AGENT_IDS[0];
      const make = requireKind(move === 'ring' ? 'incoming call' : 'incoming audio call');
      return say({world, account, conversation, sender}, make);
    }
    const [message] = [...account.conversations.values()]
      .flatMap(({messages}) => messages.filter(isCallRecord))
      .toSorted((one, other) => other.creationTime - one.creationTime);
    const run = Object.hasOwn(callMoves, move) ? callMoves[move] : undefined;
    if (!run || !message) throw badRequest(message ? `Nobody can "${move}"` : 'There is no call');
    run({world, account, message});
  },

  /** The code with which an agent can join the user's session now; nothing without one. */
  'GET /dev/cobrowse': ({world}) => findJoinable(world)?.code,

  /** `{do: "stop"}`: the agent stops showing their own screen. */
  'POST /dev/cobrowse': ({world, body}) => {
    if (body.do !== 'stop') throw badRequest(`Nobody can "${body.do}"`);
    stopAgentScreen(world);
  },

  /** What has been pushed to a phone since it asked last. */
  'GET /dev/pushes': ({world, query}) => {
    const given = world.pushes.slice(Number(query.after ?? 0));
    const pushes = given.filter(({tokens}) => tokens.includes(query.token ?? ''));
    return {after: world.pushes.length, pushes: pushes.map(({data}) => data)};
  },

  /**
   * `{userId, messages, kinds}`: gives a signed-in user one more conversation, with so many messages: small talk, or
   * messages of these kinds in turn.
   */
  'POST /dev/history': ({world, body}) => {
    const account = findAccount(world, asText(body.userId)) ?? signedInAccount(world, asText(body.userId));
    const conversation = endlessConversation(account.user.userId, Number(body.messages ?? 1000));
    const kinds = (Array.isArray(body.kinds) ? body.kinds : []).map(requireKind);
    for (const [index, message] of (kinds.length > 0 ? conversation.messages : []).entries()) {
      message.sender = BOT_ID;
      message.messagePayload = kinds[index % kinds.length]({world, account, conversation, sender: BOT_ID});
    }
    account.conversations.set(conversation.id, conversation);
    return {conversationId: conversation.id};
  },
});

function requireKind(name: unknown): MakePayload {
  const make = findKind(asText(name));
  if (!make) throw badRequest(`There is no kind "${name}"; GET /dev/say lists them all`);
  return make;
}

function requireAccount(world: World, userId: unknown): Account {
  const account = findAccount(world, asText(userId));
  if (!account) throw notFound(`Nobody called "${userId}" has been here since the start`);
  return account;
}

const lastUserId = ({requests}: World) =>
  requests.findLast(({headers}) => headers['x-user-id'])?.headers['x-user-id'];
