import type {RestRequestContext} from '../../core/rest/httpClient';
import {getSessionContext} from '../../core/rest/restClient';
import {lastUser} from '../../core/storage/lastUser';
import {makeSecret} from '../../core/storage/secret';
import {to} from '../../core/utils/to';
import {askUntilAnswered} from '../tryAgain';

/** Three days, in milliseconds. Whoever has left leaves a token behind for no longer. */
const GIVE_UP_AFTER = 3 * 24 * 60 * 60 * 1000;

/** A registration that the server has still to forget, and in whose name. */
export interface Withdrawal {
  token: string;
  session: RestRequestContext;
  until: number;
}

/** Fails when the server couldn't be asked. */
type Send = (token: string, session: RestRequestContext) => Promise<unknown>;

/** Whoever asks for it now is the present user. */
async function currentSession(): Promise<RestRequestContext> {
  const [context, user] = await Promise.all([getSessionContext(), lastUser.get()]);
  return {...user, ...context, session: undefined};
}

/**
 * Until the server has heard that somebody has left, it goes on sending their messages to this device. So it is told until
 * it answers, also after a restart.
 */
export function createWithdrawals(key: string, send: Send) {
  const kept = makeSecret(key);
  let left: readonly Withdrawal[] = [];
  let stored: Promise<readonly Withdrawal[]> | undefined;
  let repeated: Promise<void> | undefined;
  const sending = new WeakMap<Withdrawal, Promise<unknown>>();

  async function read(): Promise<readonly Withdrawal[]> {
    const [list] = await to(kept.get());
    left = Array.isArray(list) ? list : [];
    return left;
  }
  const readOnce = () => {
    stored ??= read();
    return stored;
  };
  const keep = async (withdrawals: readonly Withdrawal[]) => {
    left = withdrawals;
    await to(left.length > 0 ? kept.set(left) : kept.forget());
  };

  const tell = (withdrawal: Withdrawal, firstTry?: Send): Promise<void> =>
    new Promise(resolve => {
      const {token, session, until} = withdrawal;
      const tryAgain = async () => {
        if (!left.includes(withdrawal)) return;
        // The app may have been closed all the while.
        const isLastTry = Date.now() >= until;
        const sent = send(token, session);
        sending.set(withdrawal, to(sent));
        await (isLastTry ? to(sent) : sent);
      };
      let next = firstTry ? () => firstTry(token, session) : tryAgain;
      const forget = () => keep(left.filter(other => other !== withdrawal)).then(resolve);
      askUntilAnswered({
        ask: () => {
          const ask = next;
          next = tryAgain;
          return ask();
        },
        onAnswer: forget,
        // A refusal can pass, too: the next start of the app tries again.
        onFailure: () => resolve(),
      });
    });

  return {
    /** Writes it down: the app may be closed before the server can be told. */
    async note(token: string, leaver?: RestRequestContext): Promise<Withdrawal> {
      const [session] = await Promise.all([leaver ?? currentSession(), readOnce()]);
      const withdrawal = {token, session, until: Date.now() + GIVE_UP_AFTER};
      await keep([...left, withdrawal]);
      return withdrawal;
    },
    /** Settles after the first try, which may tell the host how it went. */
    tell,
    /** Whether somebody who has left may still be the one who gets what is sent to this token. */
    async isLeft(token: string): Promise<boolean> {
      await readOnce();
      return left.some(withdrawal => withdrawal.token === token);
    },
    /** Somebody who is back wants their messages here. What is on its way to the server must not come after that. */
    async dropFor({appId, userId}: RestRequestContext): Promise<void> {
      await readOnce();
      const dropped = left.filter(({session}) => session.userId === userId && session.appId === appId);
      if (dropped.length === 0) return;
      await keep(left.filter(one => !dropped.includes(one)));
      await Promise.all(dropped.map(one => sending.get(one)));
    },
    /** Goes on with what was left when the app was closed. */
    repeat(): Promise<void> {
      repeated ??= readOnce().then(withdrawals => {
        for (const one of withdrawals) void tell(one);
      });
      return repeated;
    },
  };
}
