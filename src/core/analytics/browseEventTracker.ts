import {restClient} from '../rest/restClient';
import {compactObject, insertIf} from '../utils/objects';
import type {Tracker} from './events';

/** Posts every action to the chat server. Nobody waits for it, and a failed post is not repeated. */
export const browseEventTracker = {
  getTracker: (): Tracker => ({
    trackEvent({page, conversationId, device, timeZone, action, label, sourceSubType, additional}) {
      const event = {
        ...insertIf(page, {page}),
        ...insertIf(conversationId, {conversationId}),
        device,
        timeZone,
        eventType: action?.label,
        eventId: label,
        sourceType: 'LIVE_CHAT',
        sourceSubType,
        ...additional,
      };
      restClient.post('/livechat/prompt/browse/event', compactObject(event)).catch(() => {});
    },
  }),
};
