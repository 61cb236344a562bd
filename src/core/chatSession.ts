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
  /** Whose it is. A visitor who signs in is the same person. */
  person: object;
  /** Until the server has answered nothing is sent but the handshake, and what names the session that it belongs to. */
  isOpening: boolean;
}

/** These begin a session. */
const HANDSHAKE_PATHS = '/livechat/handshake/';

let finish = (): void => {};

function begin(fields: Pick<ChatSession, 'appId' | 'person' | 'isOpening'>): ChatSession {
  const over = new Promise<void>(resolve => {
    finish = resolve;
  });
  return {...fields, isOver: false, over};
}

let current = begin({person: {}, isOpening: false});

export const chatSession = {
  get: (): ChatSession => current,

  /** From now on requests name this application or, once the server has told who it is, this user. */
  updateContext({appId, userId}: {appId?: string; userId?: string}): void {
    Object.assign(current, compactObject({appId, userId}), insertIf(userId, {isOpening: false}));
  },

  end({hasUserLeft = true} = {}): void {
    current.isOver = true;
    finish();
    const {appId, person} = current;
    current = begin({appId, person: hasUserLeft ? {} : person, isOpening: true});
  },

  /** The server knows somebody else. */
  changePerson(): void {
    current.person = {};
  },

  allows: (path: string): boolean => !current.isOpening || path.startsWith(HANDSHAKE_PATHS),
};
