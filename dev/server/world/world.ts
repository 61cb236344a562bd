import {randomBytes} from 'node:crypto';
import type {LooseRecord} from '../../../src/core/records';
import type {CoBrowsing} from '../people/coBrowsing';
import type {Account} from './accounts';
import type {PreparedAnswer, RecordedRequest} from './record';
import type {Session} from './sessions';
import {createVault, type Vault} from './vault';

/** Everything that the server knows. A reset puts a new one in its place. */
export interface World {
  /** Where the server answers; every address that it hands out begins so. */
  origin: string;
  /** The key of the users' signatures, shared with the brand's own server. */
  secret: string;
  /** By chat user id. */
  accounts: Map<string, Account>;
  /** By token. */
  sessions: Map<string, Session>;
  files: Map<string, StoredFile>;
  vault: Vault;
  articleFeedback: LooseRecord[];
  requests: RecordedRequest[];
  preparedAnswers: PreparedAnswer[];
  /** Laid, one after the other, over what the next boots are given. */
  overlays: {application: LooseRecord[]; handshake: LooseRecord[]};
  /** What the phones' own push service has been given, oldest first. */
  pushes: {tokens: string[]; data: LooseRecord}[];
  /** Nobody answers the users' calls by themselves. */
  areAgentsAway: boolean;
  /** By the id of the invitation, oldest first. */
  coBrowsings: Map<string, CoBrowsing>;
  publish: (topic: string, message: unknown) => void;
  /** Runs something in a while, unless the world has ended by then. */
  later: (milliseconds: number, run: () => void) => void;
  end: () => void;
}

export interface StoredFile {
  name: string;
  type: string;
  content: Buffer;
  owner: string;
}

export interface WorldSettings {
  origin: string;
  secret: string;
  publish: World['publish'];
}

export const makeSecret = () => randomBytes(32).toString('hex');

export function createWorld({origin, secret, publish}: WorldSettings): World {
  const timers = new Set<NodeJS.Timeout>();
  return {
    origin,
    secret,
    accounts: new Map(),
    sessions: new Map(),
    files: new Map(),
    vault: createVault(),
    articleFeedback: [],
    requests: [],
    preparedAnswers: [],
    overlays: {application: [], handshake: []},
    pushes: [],
    areAgentsAway: false,
    coBrowsings: new Map(),
    publish,
    later(milliseconds, run) {
      const timer = setTimeout(() => {
        timers.delete(timer);
        run();
      }, milliseconds);
      timers.add(timer);
    },
    end() {
      for (const timer of timers) clearTimeout(timer);
      timers.clear();
    },
  };
}
