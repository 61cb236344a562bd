import {createListeners} from '../../../../src/platform/listeners';
import type {CoBrowseIO, CoBrowseSession} from '../../../../src/platform/providers/coBrowse';

/** One session as the vendor keeps it, also over a restart of the app. */
interface Session {
  code: string;
  state: 'pending' | 'active' | 'ended';
  remoteControl: 'on' | 'off' | 'rejected';
  isFullDevice: boolean;
}

export interface SharingQuestion {
  text: string;
  answer: (isYes: boolean) => void;
}

/** What the agent does in the window where the phone is to be seen. */
export interface AgentControls {
  /** Joins with the code that the messenger has reported to the chat server. The user is asked first. */
  join: () => Promise<void>;
  askForControl: () => void;
  end: () => void;
  /** The module refuses the next `times` calls. */
  refuse: (times?: number) => void;
  state: () => (Session & {isShared: boolean; refusals: number}) | undefined;
  /** The phone as the agent sees it now; nothing while nothing is shared. */
  look: () => HTMLElement | undefined;
  /** Of the phone's screen. */
  size: () => {width: number; height: number};
  /** A press at this place of the phone. Nothing happens without control. */
  press: (x: number, y: number) => void;
}

const KEPT = 'cobrowse-session';

const changes = createListeners<void>();
let session: Session | undefined = JSON.parse(sessionStorage.getItem(KEPT) ?? 'null') ?? undefined;
let isRunning = false;
let hasOwnControls = true;
let refusals = 0;
let question: SharingQuestion | undefined;

function change(news: Partial<Session>): void {
  if (!session) return;
  session = {...session, ...news};
  sessionStorage.setItem(KEPT, JSON.stringify(session));
  changes.emit();
}

/** The module answers in a turn of its own, or refuses. */
async function call<Result>(answer: () => Result): Promise<Result> {
  await new Promise(resolve => setTimeout(resolve));
  if (refusals > 0) {
    refusals -= 1;
    throw new Error('Refused');
  }
  return answer();
}

/** The vendor's server knows sessions by their codes alone. */
const report = (code: string, news: 'active' | 'ended') =>
  fetch(`${io.api}/${code}/${news}`, {method: 'POST'}).catch(() => {});

function end(): void {
  if (!session || session.state === 'ended') return;
  void report(session.code, 'ended');
  change({state: 'ended', remoteControl: 'off'});
  ask(undefined);
}

function ask(next: SharingQuestion | undefined): void {
  question = next;
  changes.emit();
}

const askPlainly = (text: string, onYes: () => unknown, onNo: () => unknown) =>
  ask({
    text,
    answer(isYes) {
      ask(undefined);
      void (isYes ? onYes() : onNo());
    },
  });

const handleOf = ({code}: Session): CoBrowseSession => {
  const mine = () => (session?.code === code ? session : undefined);
  const whileThere = (act: () => void) =>
    call(() => {
      if (!mine() || mine()?.state === 'ended') throw new Error('The session is over');
      act();
    });
  return {
    isEnded: () => (mine()?.state ?? 'ended') === 'ended',
    end: () => whileThere(end),
    activate: () =>
      whileThere(() => {
        change({state: 'active'});
        void report(code, 'active');
      }),
    setRemoteControl: state => whileThere(() => change({remoteControl: state})),
    setFullDevice: () => whileThere(() => change({isFullDevice: false})),
    get remote_control() {
      return mine()?.remoteControl;
    },
    get full_device() {
      return mine()?.isFullDevice;
    },
  };
};

export const io: CoBrowseIO = {
  api: undefined,
  get showSessionControls() {
    return hasOwnControls;
  },
  set showSessionControls(isShown) {
    hasOwnControls = isShown !== false;
    changes.emit();
  },
  start() {
    isRunning = true;
    changes.emit();
  },
  stop() {
    isRunning = false;
    changes.emit();
  },
  handleSessionRequest: asked =>
    askPlainly(
      'An agent would like to see this app.',
      () => asked.activate(),
      () => asked.end(),
    ),
  handleRemoteControlRequest: asked =>
    askPlainly(
      'An agent would like to press in this app.',
      () => asked.setRemoteControl('on'),
      () => asked.setRemoteControl('rejected'),
    ),
  currentSession: () => call(() => (session && session.state !== 'ended' ? handleOf(session) : null)),
  createSession: () =>
    call(() => {
      const code = String(Math.floor(100000 + Math.random() * 900000));
      session = {code, state: 'pending', remoteControl: 'off', isFullDevice: false};
      change({});
      return {
        session: {code, state: 'pending'},
        set full_device(isFullDevice: boolean) {
          if (session?.code === code) change({isFullDevice});
        },
      };
    }),
};

const isShared = () => isRunning && session?.state === 'active';

export const sharing = {
  subscribe: changes.subscribe,
  isShared,
  getQuestion: () => question,
  end,
  getSession: () => session,
  getRefusals: () => refusals,

  async join(): Promise<void> {
    const answer = await fetch('/dev/cobrowse');
    const text = await answer.text();
    if (!isRunning || !session || session.state === 'ended' || !text || JSON.parse(text) !== session.code) {
      throw new Error('No phone waits with a code that has been reported');
    }
    io.handleSessionRequest?.(handleOf(session));
  },
  askForControl(): void {
    if (isShared() && session) io.handleRemoteControlRequest?.(handleOf(session));
  },
  refuse(times = 1): void {
    refusals = times;
  },
};
