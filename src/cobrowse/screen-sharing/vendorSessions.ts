import {settleWithin} from '../../core/utils/settleWithin';
import {to} from '../../core/utils/to';
import type {CoBrowseIO} from '../../platform/providers/coBrowse';
import {
  COBROWSE_FAILED_REASON,
  type CobrowseFailure,
  type cobrowseActions,
} from '../../state/cobrowse/cobrowseActions';
import {COBROWSE_TYPE, type CobrowseState, SESSION_STATE} from '../../state/cobrowse/cobrowseReducer';
import {endVendorSession} from '../CoBrowseManager';
import {quietly} from './quietly';

interface Run {
  coBrowseIO: CoBrowseIO;
  messageId: string;
  /** Another one may have taken its place. */
  isCurrent: () => boolean;
  getSession: () => CobrowseState;
  actions: typeof cobrowseActions;
}

const LONGEST_TURN = 10_000;

let turn: Promise<void> = Promise.resolve();

/** The module has one session at a time, and so one run works on it after the other. */
export function inTurn(run: () => Promise<void>): void {
  turn = turn.then(() => settleWithin(LONGEST_TURN, run()));
}

const fail = ({messageId, actions}: Run, reason: CobrowseFailure['reason']) =>
  actions.markCobrowseSessionStartFailed({messageId, reason, type: COBROWSE_TYPE.REQUEST});

/** Makes the session that the agent joins with a code, in the place of whatever is left from before. */
export async function createVendorSession(run: Run): Promise<void> {
  const {coBrowseIO, messageId, isCurrent, getSession, actions} = run;
  const {SESSION_CREATION_FAILED} = COBROWSE_FAILED_REASON;
  const hasEnded = await quietly(() => endVendorSession(coBrowseIO));
  if (!hasEnded) fail(run, SESSION_CREATION_FAILED);
  if (!isCurrent()) return;

  const [created] = await to((async () => coBrowseIO.createSession())());
  const {session} = created ?? {};
  if (!created || !session?.code) {
    if (isCurrent()) fail(run, SESSION_CREATION_FAILED);
    return;
  }
  created.full_device = true;
  // The user may have ended it meanwhile, and then nobody may join any more.
  const known = getSession();
  if (known.messageId === messageId && known.sessionState !== SESSION_STATE.ENDED)
    actions.markCobrowseSessionStarting({otp: session.code, additionalInfo: session});
  else await quietly(() => endVendorSession(coBrowseIO));
}

/** After a restart, the module still knows the session in which the agent watches. */
export async function restoreVendorSession(run: Run): Promise<void> {
  const {coBrowseIO, isCurrent, actions} = run;
  const [session] = await to((async () => coBrowseIO.currentSession())());
  const [isOver = true] = await to((async () => !session || session.isEnded())());
  if (!isCurrent()) return;
  if (!session || isOver) {
    fail(run, COBROWSE_FAILED_REASON.RESUME_SESSION_FAILED);
    return;
  }
  actions.markCobrowseSessionStarted();
  actions.publishCobrowseReportingEvent({type: 'RESUME_SESSION'});
  if (session.remote_control === 'on') actions.acceptCobrowseRemoteControlRequest();
}
