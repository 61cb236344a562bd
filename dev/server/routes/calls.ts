/*
 * Maps the requests for video calls and co-browsing to the functions that move a call or session
 * on. A call is found by the id that the client gave it when starting it, and the call routes that
 * change its state leave the work to `people/calls`. Co-browsing requests name the invitation in
 * `messageId`, and the id of that message is also the key of the session in `world.coBrowsings`. A
 * session may be absent there, which the functions called with it accept.
 */
import {AGENT_IDS} from '../brand/people';
import {templatePayload} from '../brand/templates/making';
import {callRecord} from '../brand/templates/records';
import {asText, badRequest, type Routes, type SignedExchange} from '../http/exchange';
import {
  acceptOffer,
  callInfo,
  connect,
  findCall,
  leave,
  rejoin,
  requireRunning,
  ringAgent,
} from '../people/calls';
import {end, isLive, reportSetUp} from '../people/coBrowsing';
import {
  addMessage,
  requireConversation,
  requireMessage,
  type StoredMessage,
  updateMessage,
} from '../world/conversations';
import {meetingIdOf} from '../world/meetings';

const CALLS = '/video-chat/conversation';
const CO_BROWSING = '/co-browse/conversation';

/** Calls ring, connect and end as far as a server has a part in them; there is no sound or picture here. */
export const callRoutes: Routes<SignedExchange> = {
  [`POST ${CALLS}/initiate/:caseId`]: ({world, account, params, body}) => {
    const conversation = requireConversation(account, params.caseId);
    // The client picks the id, and the later routes look the call up by it, so an empty one is
    // refused before anything is stored.
    const callId = asText(body.videoChatConversationId);
    if (!callId) throw badRequest('The call needs an id');
    // The agent in charge, or the first one while the bot still leads the conversation. This
    // sender only shapes the record; the message itself is sent by the user.
    const sender = conversation.agentId ?? AGENT_IDS[0];
    const record = callRecord(
      {world, account, conversation, sender},
      Boolean(body.audioOnly),
      'VIDEO_CALL_INITIATED',
      true,
    );
    // The client's id is written after the spread, so it replaces one that `callRecord` may have
    // set.
    const message = addMessage(world, account, conversation, {
      sender: account.user.userId,
      messagePayload: templatePayload('VIDEO_CHAT', {...record, videoChatConversationId: callId}),
    });
    // Needs the stored message, so it comes after `addMessage`.
    ringAgent({world, account, message});
    return callInfo({world, account, message});
  },

  [`POST ${CALLS}/accept/:callId`]: ({world, account, params}) => {
    const call = findCall(world, account, params.callId);
    // Checked before `acceptOffer`, so that a call that is not running is refused instead of
    // changed.
    requireRunning(call);
    acceptOffer(call);
    return callInfo(call);
  },
  [`POST ${CALLS}/rejoin/:callId`]: ({world, account, params}) => {
    const call = findCall(world, account, params.callId);
    requireRunning(call);
    rejoin(call);
    return callInfo(call);
  },
  [`GET ${CALLS}/fetch/conversation/:callId`]: ({world, account, params}) =>
    callInfo(findCall(world, account, params.callId)),
  [`GET ${CALLS}/participant/connected/:callId`]: ({world, account, params, query}) => {
    // The meeting id is derived from the call id, so a mismatch is refused before the call is
    // looked up or connected.
    if (query.meetingId !== meetingIdOf(params.callId)) throw badRequest('This is not the call’s meeting');
    connect(findCall(world, account, params.callId));
  },
  [`POST ${CALLS}/leave/:callId`]: ({world, account, params}) =>
    leave(findCall(world, account, params.callId)),
  // The events are not kept; a log with at least one item is simply accepted.
  [`POST ${CALLS}/log/event`]: ({items}) => {
    if (items.length === 0) throw badRequest('The log is empty');
  },

  [`POST ${CO_BROWSING}/completed`]: endCoBrowsing,
  [`POST ${CO_BROWSING}/cancelled`]: endCoBrowsing,
  // `void` drops the message that was found: the route checks that it exists and answers with no
  // content of its own.
  [`POST ${CO_BROWSING}/push`]: exchange => void requireInvitation(exchange),
  // The status goes to the session begun on acceptance. Without one, `reportSetUp` does nothing.
  [`POST ${CO_BROWSING}/push/status`]: exchange =>
    reportSetUp(exchange.world.coBrowsings.get(requireInvitation(exchange).id), exchange.body),
  [`POST ${CO_BROWSING}/event`]: exchange => void requireInvitation(exchange),
  // False both for a session that has ended or failed and for an invitation without a session.
  [`GET ${CO_BROWSING}/session/live`]: exchange =>
    isLive(exchange.world.coBrowsings.get(requireInvitation(exchange).id)),
};

const requireInvitation = ({account, query}: SignedExchange): StoredMessage =>
  requireMessage(account, query.messageId).message;

/**
 * Serves completion and cancellation alike. `end` ignores a missing or finished session, but the
 * invitation is marked as cancelled in either case.
 */
function endCoBrowsing(exchange: SignedExchange): void {
  const {world, account} = exchange;
  const invitation = requireInvitation(exchange);
  end(world.coBrowsings.get(invitation.id));
  updateMessage(world, account, invitation, {attachment: {cancelled: true}});
}
