import type {LooseRecord} from '../../../src/core/records';
import {AGENT_IDS, findPerson} from '../brand/people';
import {templatePayload} from '../brand/templates/making';
import {callRecord} from '../brand/templates/records';
import {asText, badRequest, notFound, type Routes, type SignedExchange} from '../http/exchange';
import type {Account} from '../world/accounts';
import {
  addMessage,
  requireConversation,
  requireMessage,
  type StoredMessage,
  updateMessage,
} from '../world/conversations';
import {announce} from '../world/inbox';
import type {World} from '../world/world';

const CALLS = '/video-chat/conversation';
const CO_BROWSING = '/co-browse/conversation';
const AGENT_PICKS_UP = 2500;

/** Calls ring, connect and end as far as a server has a part in them; there is no sound or picture here. */
export const callRoutes: Routes<SignedExchange> = {
  [`POST ${CALLS}/initiate/:caseId`]: ({world, account, params, body}) => {
    const conversation = requireConversation(account, params.caseId);
    const callId = asText(body.videoChatConversationId);
    if (!callId) throw badRequest('The call needs an id');
    const sender = conversation.agentId ?? AGENT_IDS[0];
    const record = callRecord(
      {world, account, conversation, sender},
      Boolean(body.audioOnly),
      'VIDEO_CALL_INITIATED',
    );
    const message = addMessage(world, account, conversation, {
      sender: account.user.userId,
      messagePayload: templatePayload('VIDEO_CHAT', {
        ...record,
        videoChatConversationId: callId,
        participantInfoList: record.participantInfoList.map(participant => {
          const isCaller = participant.snId === account.user.userId;
          return {...participant, creator: isCaller, isCreator: isCaller};
        }),
      }),
    });
    world.later(AGENT_PICKS_UP, () => {
      if (stateOf(message) !== 'VIDEO_CALL_INITIATED') return;
      moveOn(world, account, message, 'VIDEO_CALL_CONNECTED');
      announce(world, account, conversation.id, sender, {
        type: 'VIDEO_CALL_OFFER_ACCEPTED',
        videoConversationId: callId,
        ...callInfo(world, account, callId),
      });
    });
    return callInfo(world, account, callId);
  },

  [`POST ${CALLS}/accept/:callId`]: ({world, account, params}) => {
    moveOn(world, account, requireCall(account, params.callId), 'VIDEO_CALL_CONNECTED');
    return callInfo(world, account, params.callId);
  },
  [`POST ${CALLS}/rejoin/:callId`]: ({world, account, params}) => {
    requireCall(account, params.callId);
    return callInfo(world, account, params.callId);
  },
  [`GET ${CALLS}/fetch/conversation/:callId`]: ({world, account, params}) => {
    requireCall(account, params.callId);
    return callInfo(world, account, params.callId);
  },
  [`GET ${CALLS}/participant/connected/:callId`]: ({account, params}) => {
    requireCall(account, params.callId);
  },
  [`POST ${CALLS}/leave/:callId`]: ({world, account, params}) => {
    const message = requireCall(account, params.callId);
    const isConnected = stateOf(message) === 'VIDEO_CALL_CONNECTED';
    moveOn(world, account, message, isConnected ? 'VIDEO_CALL_ENDED' : 'VIDEO_CALL_DECLINED');
  },
  [`POST ${CALLS}/log/event`]: ({items}) => {
    if (items.length === 0) throw badRequest('The log is empty');
  },

  [`POST ${CO_BROWSING}/completed`]: exchange => endCoBrowsing(exchange),
  [`POST ${CO_BROWSING}/cancelled`]: exchange => endCoBrowsing(exchange),
  [`POST ${CO_BROWSING}/push`]: exchange => requireInvitation(exchange),
  [`POST ${CO_BROWSING}/push/status`]: exchange => requireInvitation(exchange),
  [`POST ${CO_BROWSING}/event`]: exchange => requireInvitation(exchange),
  [`GET ${CO_BROWSING}/session/live`]: ({account, query}) => {
    const {attachment} = requireMessage(account, query.messageId).message.messagePayload;
    return !attachment?.cancelled;
  },
};

function requireInvitation({account, query}: SignedExchange): void {
  requireMessage(account, query.messageId);
}

function endCoBrowsing({world, account, query}: SignedExchange): void {
  updateMessage(world, account, requireMessage(account, query.messageId).message, {
    attachment: {cancelled: true},
  });
}

function requireCall(account: Account, callId: string): StoredMessage {
  for (const {messages} of account.conversations.values()) {
    const message = messages.findLast(
      ({messagePayload}) => messagePayload.attachment?.videoChatConversationId === callId,
    );
    if (message) return message;
  }
  throw notFound('There is no such call');
}

const currentState = (message: StoredMessage) =>
  message.messagePayload.attachment?.currentState as LooseRecord;
const stateOf = (message: StoredMessage) => currentState(message).state;

function moveOn(world: World, account: Account, message: StoredMessage, state: string): void {
  const previousStates = message.messagePayload.attachment?.previousStates as LooseRecord[];
  updateMessage(world, account, message, {
    attachment: {
      currentState: {state, createdTime: Date.now()},
      previousStates: [currentState(message), ...previousStates],
    },
  });
}

function callInfo(world: World, account: Account, callId: string) {
  const agent = findPerson(world.origin, AGENT_IDS[0]);
  const {userId, fullName, firstName} = account.user;
  return {
    conversation: {
      id: callId,
      agentWaitTime: 0,
      providerDetails: {meeting: {sessionName: callId, token: 'local', passcode: 'local'}},
      participantInfos: {
        [AGENT_IDS[0]]: {name: agent?.fullName, firstName: agent?.firstName, snType: 'QUILLMAR'},
        [userId]: {name: fullName ?? firstName ?? 'You', firstName, snType: 'QUILLMAR_LIVE_CHAT'},
      },
    },
    participant: {id: userId, participantProviderDetails: {meetingId: callId, attendee: {id: userId}}},
  };
}
