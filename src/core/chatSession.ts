import {compactObject, insertIf} from './utils/objects';

/** One stay of one user. Whoever works for longer keeps the record, and asks in the end whether it still holds. */
export interface ChatSession {
  appId?: string;
  /** In whose name requests are sent. */
  userId?: string;
  /** A logout or a change of user has begun: what was still under way is nothing to the next session. */
  isOver: boolean;
  /** Until the server has answered nothing is sent but the handshake, and what names the session that it belongs to. */
  isOpening: boolean;
  /** The logout that has led here, as long as that runs. */
  logout?: Promise<void>;
}

/** These begin a session. */
const HANDSHAKE_PATHS = '/livechat/handshake/';

let current: ChatSession = {isOver: false, isOpening: false};

export const chatSession = {
  get: (): ChatSession => current,

  /** From now on requests name this application or, once the server has told who it is, this user. */
  updateContext({appId, userId}: {appId?: string; userId?: string}): void {
    Object.assign(current, compactObject({appId, userId}), insertIf(userId, {isOpening: false}));
  },

  end(): void {
    current.isOver = true;
    current = {appId: current.appId, isOver: false, isOpening: true};
  },

  allows: (path: string): boolean => !current.isOpening || path.startsWith(HANDSHAKE_PATHS),
};
