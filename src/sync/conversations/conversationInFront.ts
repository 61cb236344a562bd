import type {ConversationId} from '../../core/records';
import {latestOf} from '../../core/utils/latestOf';
import {leaveBanner} from '../banners/inAppBanner';

const inFront = latestOf<ConversationId>();

/** The conversation that the user is looking at: in the scene on top, while app and page are in front. */
export const conversationInFront = {
  getId: inFront.get,
  /** Gives the function that takes it away again. */
  show(id: ConversationId): () => void {
    leaveBanner(id);
    return inFront.add(id);
  },
};
