/*
 * Answers what a signed-in client does besides sending messages: it pages through events,
 * publishes read marks and typing signals, ends its session and keeps its push devices. The
 * handlers hold no state of their own; they work on the account or session that the exchange
 * brings along.
 */
import {asText, badRequest, type Routes, type SignedExchange} from '../http/exchange';
import {markRead, requireConversation, requireMessage} from '../world/conversations';
import {pageOfEvents} from '../world/inbox';

const BASE = '/livechat/event';

export const eventRoutes: Routes<SignedExchange> = {
  [`POST ${BASE}/fetch-notifications`]: ({account, query}) => pageOfEvents(account, query.cursor ?? ''),

  [`POST ${BASE}/publish`]: ({account, body}) => {
    switch (body.type) {
      case 'MESSAGE_READ': {
        const {conversation, message} = requireMessage(account, body.messageId);
        markRead(conversation, message);
        return;
      }
      case 'START_TYPING':
      case 'STOP_TYPING':
        // The call is made for its check alone: the conversation it returns is dropped, and the
        // typing itself is neither stored nor passed on here.
        requireConversation(account, body.conversationId);
        return;
      default:
        throw badRequest(`Clients do not publish "${body.type}"`);
    }
  },

  [`POST ${BASE}/close-session`]: ({session}) => {
    session.ended = true;
    return {status: 'success'};
  },

  [`POST ${BASE}/push/register-device`]: ({account, body}) => {
    const token = asText(body.deviceToken);
    if (!token) throw badRequest('The device token is missing');
    // The token is the key, so registering a device again replaces its entry.
    account.pushDevices.set(token, body);
    return {status: 'success'};
  },

  [`POST ${BASE}/push/unregister-device`]: ({account, body}) => {
    // `delete` tells whether the token was there; an unknown one gives `failure` in an ordinary
    // answer, not an error.
    const wasRegistered = account.pushDevices.delete(asText(body.deviceToken));
    return {data: {status: wasRegistered ? 'success' : 'failure'}};
  },

  'POST /livechat/prompt/browse/event': ({body}) => {
    if (!body.eventType || body.sourceType !== 'LIVE_CHAT')
      throw badRequest('This is not an event of the messenger');
  },
};
