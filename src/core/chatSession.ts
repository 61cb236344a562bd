import {compactObject, insertIf} from './utils/objects';

/** One stay of one user. Whoever works for longer keeps the record, and asks in the end whether it still holds. */
export interface ChatSession {
  appId?: string;
  /** In whose name requests are sent. */
  userId?: string;
  /** A logout or a change of user has begun: what was still under way is nothing to the next session. */
  isOver: boolean;
  /** Settles then. */
  over: Promise<void>;
  /** Until the server has answered nothing is sent but the handshake, and what names the session that it belongs to. */
  isOpening: boolean;
}

/** These begin a session. */
const HANDSHAKE_PATHS = '/livechat/handshake/';

let finish = (): void => {};

function begin(fields: Pick<ChatSession, 'appId' | 'isOpening'>): ChatSession {
  const over = new Promise<void>(resolve => {
    finish = resolve;
  });
  return {...fields, isOver: false, over};
}

let current = begin({isOpening: false});

export const chatSession = {
  get: (): ChatSession => current,

  /** From now on requests name this application or, once the server has told who it is, this user. */
  updateContext({appId, userId}: {appId?: string; userId?: string}): void {
    Object.assign(current, compactObject({appId, userId}), insertIf(userId, {isOpening: false}));
  },

  end(): void {
    current.isOver = true;
    finish();
    current = begin({appId: current.appId, isOpening: true});
  },

  allows: (path: string): boolean => !current.isOpening || path.startsWith(HANDSHAKE_PATHS),
};
