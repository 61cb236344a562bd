import type {ConversationId} from '../../core/records';
import {leaveBanner} from '../banners/inAppBanner';

let inFront: {id: ConversationId} | undefined;

/** The conversation that the user is looking at: in the scene on top, while app and page are in front. */
export const conversationInFront = {
  getId: (): ConversationId | undefined => inFront?.id,
  /** Gives the function that takes it away again. */
  show(id: ConversationId): () => void {
    const shown = {id};
    inFront = shown;
    leaveBanner(id);
    return () => {
      if (inFront === shown) inFront = undefined;
    };
  },
};
