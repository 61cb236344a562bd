import {compactObject} from '../utils/objects';

interface Session {
  appId?: string;
  userId?: string;
  /** Rises when a session ends: what it still had under way says nothing about the next one. */
  number: number;
  isOver: boolean;
}

/** These begin a session. */
const HANDSHAKE_PATHS = '/livechat/handshake/';

let session: Session = {number: 0, isOver: false};

export const restSession = {
  get: (): Readonly<Session> => session,

  /** Puts the application and the user into the headers of every later request. An absent value changes nothing. */
  update(update: {appId?: string; userId?: string}): void {
    session = {...session, ...compactObject(update)};
  },

  /** From now on requests are sent in the name of this user. */
  begin(userId: string | undefined): void {
    session = {...session, userId, isOver: false};
  },

  /** Until the next one begins nothing is sent but its handshake, and what names the session that it belongs to. */
  end(): void {
    const {appId, number} = session;
    session = {appId, number: number + 1, isOver: true};
  },

  allows: (path: string): boolean => !session.isOver || path.startsWith(HANDSHAKE_PATHS),
};
