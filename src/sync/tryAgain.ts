import {buffers, type Channel, channel, type EventChannel, eventChannel, runSaga} from 'redux-saga';
import {all, call, delay, type Effect, flush, fork, put, race, take} from 'redux-saga/effects';
import {chatSession} from '../core/chatSession';
import {logError} from '../core/crash/crashReporting';
import {isDoubtfulRefusal, isPassingFailure} from '../core/rest/requestError';
import {POLL_INTERVAL, tryAgainAfter} from './durations';
import {serverLine} from './serverLine';
import {onEvery} from './workers';

export function* untilLineIsBack() {
  const changes: EventChannel<true> = eventChannel(emit => serverLine.onBack(() => emit(true)));
  try {
    yield take(changes);
  } finally {
    changes.close();
  }
}

/** The pause before a further try grows with each. A line that is back ends it at once. */
export function* untilNextTry(tries: number) {
  yield race([delay(tryAgainAfter(tries)), call(untilLineIsBack)]);
  // The host is told of each request that is refused with its session, and of no poll.
  if (serverLine.isDoubtful()) yield race([call(serverLine.poll), delay(POLL_INTERVAL)]);
  if (serverLine.getRefusal() === 401) yield race([call(untilLineIsBack), chatSession.get().over]);
}

interface Question<Answer> {
  ask: () => Promise<Answer>;
  onAnswer: (answer: Answer) => void;
  /** Called each time that it fails. What is final isn't asked again. */
  onFailure: (isFinal: boolean) => void;
  mayPass?: (error: unknown) => boolean;
}

/** For whoever is no worker. Gives what ends it, after which nothing is called. */
export function askUntilAnswered<Answer>({
  ask,
  onAnswer,
  onFailure,
  mayPass = isPassingFailure,
}: Question<Answer>): () => void {
  const task = runSaga({}, function* () {
    let answer: Answer | undefined;
    for (let tries = 0; ; tries += 1) {
      try {
        answer = yield call(ask);
        break;
      } catch (error) {
        const isFinal = !mayPass(error);
        onFailure(isFinal);
        if (isFinal) return;
      }
      yield* untilNextTry(tries);
    }
    onAnswer(answer as Answer);
  });
  return () => task.cancel();
}

/**
 * After so many refusals the server means it: after three minutes for the list and for a page of the history, after two for
 * anything else that waits alone, and later the more wait in turn.
 */
const BELIEVED_REFUSALS = 8;
const refusals = new WeakMap<object, number>();

/** Whether what has failed is to be asked for again. To be called once for each failure. */
export function mayStillCome(error: unknown, wanted: object): boolean {
  if (!isDoubtfulRefusal(error)) return isPassingFailure(error);
  if (error.status === 401) serverLine.doubt();
  if (serverLine.getRefusal()) return true;
  const count = (refusals.get(wanted) ?? 0) + 1;
  refusals.set(wanted, count);
  return count < BELIEVED_REFUSALS;
}

/** Tries them, and puts into `failed` what is to be tried again. */
type Handle<Item extends object> = (items: Item[], failed: Channel<Item>) => Generator;

/** Tries one after the other, the newest first and then less and less often, until one is answered. */
function* tryInTurn<Item extends object>(waiting: Item[], missed: Channel<Item>, handle: Handle<Item>) {
  for (let tries = 0; ; ) {
    const [newest]: [Item | undefined] = yield race([take(missed), call(untilNextTry, tries)]);
    if (newest) {
      waiting.push(newest);
      tries = 0;
      continue;
    }
    const failed = channel<Item>(buffers.expanding());
    yield call(handle, waiting.slice(-1), failed);
    const failedAgain: Item[] = yield flush(failed);
    waiting.pop();
    if (failedAgain.length === 0) return;
    waiting.unshift(...failedAgain);
    tries += 1;
  }
}

/** Once one of them is answered, or the line is back, all are tried. */
function* tryOneForAll<Item extends object>(missed: Channel<Item>, handle: Handle<Item>) {
  while (true) {
    const first: Item = yield take(missed);
    const waiting = [first];
    // A try may hang on the line that was lost.
    yield race([call(tryInTurn<Item>, waiting, missed, handle), call(untilLineIsBack)]);
    if (waiting.length > 0) yield fork(handle, waiting, missed);
  }
}

/**
 * For many things that wait for the same. What has only just failed is soon tried again, whatever else waits; what fails
 * then, too, waits together.
 */
export function* tryTogether<Item extends object>(missed: Channel<Item>, handle: Handle<Item>) {
  const missedAgain = channel<Item>(buffers.expanding());
  yield fork(tryOneForAll<Item>, missedAgain, handle);
  while (true) {
    const first: Item = yield take(missed);
    yield* untilNextTry(0);
    const others: Item[] = yield flush(missed);
    yield fork(handle, [first, ...others], missedAgain);
  }
}

/**
 * Asks the same of many things, for each until it is answered. What is wanted of one that already waits for its answer is
 * asked for after that, and only the newest of it. What the server means to refuse is given up.
 */
export function* askForEach<Wanted extends object>(
  type: string,
  keyOf: (wanted: Wanted) => string,
  ask: (wanted: Wanted) => Promise<unknown> | Generator,
  giveUp: (wanted: Wanted) => Effect | undefined = () => undefined,
) {
  interface Question {
    newest: Wanted;
  }
  const open = new Map<string, Question>();
  const missed = channel<Question>(buffers.expanding());

  function* answer(question: Question, failed = missed): Generator {
    const {newest} = question;
    try {
      yield call(ask, newest);
    } catch (error) {
      if (mayStillCome(error, newest)) {
        yield put(failed, question);
        return;
      }
      logError(error);
      yield giveUp(newest);
    }
    if (question.newest === newest) open.delete(keyOf(newest));
    else yield call(answer, question);
  }

  yield fork(tryTogether<Question>, missed, function* (questions, failed) {
    yield all(questions.map(question => call(answer, question, failed)));
  });
  yield onEvery<Wanted>(type, function* ({payload}) {
    const question = open.get(keyOf(payload));
    if (question) {
      question.newest = payload;
      return;
    }
    const first = {newest: payload};
    open.set(keyOf(payload), first);
    yield call(answer, first);
  });
}
