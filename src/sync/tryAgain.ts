import {
  buffers,
  type Channel,
  channel,
  type EventChannel,
  eventChannel,
  runSaga,
  type Task,
} from 'redux-saga';
import {all, call, delay, flush, fork, join, put, race, take} from 'redux-saga/effects';
import {logError} from '../core/crash/crashReporting';
import {isDoubtfulRefusal, isNetworkError, isPassingFailure} from '../core/rest/requestError';
import {tryAgainAfter} from './durations';
import {serverLine} from './serverLine';
import {onEvery} from './workers';

export function* untilLineIsBack() {
  const changes: EventChannel<true> = eventChannel(emit => serverLine.onBack(() => emit(true)));
  try {
    const isBack: true = yield take(changes);
    return isBack;
  } finally {
    changes.close();
  }
}

/** The pause before a further try grows with each. A line that is back ends it at once, and is told. */
export function* pauseBeforeTry(tries: number) {
  const [, isBack]: [unknown, true | undefined] = yield race([
    delay(tryAgainAfter(tries)),
    call(untilLineIsBack),
  ]);
  return isBack;
}

type Request = () => Promise<unknown> | Generator;

/** Tries until the server has understood, also when it then refuses. What can't pass by itself is thrown at once. */
function* untilAnswered(request: Request, onPassingFailure?: () => void) {
  for (let tries = 0; ; tries += 1) {
    try {
      const answer: unknown = yield call(request);
      return answer;
    } catch (error) {
      if (!isPassingFailure(error)) throw error;
    }
    onPassingFailure?.();
    yield* pauseBeforeTry(tries);
  }
}

interface Question<Answer> {
  ask: () => Promise<Answer>;
  onAnswer: (answer: Answer) => void;
  /** Called each time that it fails. What is final isn't asked again. */
  onFailure: (isFinal: boolean) => void;
}

/** The same for whoever is no worker. Gives what ends it, after which nothing is called. */
export function askUntilAnswered<Answer>({ask, onAnswer, onFailure}: Question<Answer>): () => void {
  const task = runSaga({}, function* () {
    let answer: unknown;
    try {
      answer = yield* untilAnswered(ask, () => onFailure(false));
    } catch {
      onFailure(true);
      return;
    }
    onAnswer(answer as Answer);
  });
  return () => task.cancel();
}

/** After so many refusals the server means it: by then about two minutes have passed. */
const BELIEVED_REFUSALS = 8;
const refusals = new WeakMap<object, number>();
/** What has found no server that answers. */
const unheard = new WeakSet<object>();

/** Whether what has failed is to be asked for again. To be called once for each failure. */
export function mayStillCome(error: unknown, wanted: object): boolean {
  const isRefused = isDoubtfulRefusal(error);
  if (isRefused || isNetworkError(error)) unheard.add(wanted);
  else unheard.delete(wanted);
  if (!isRefused) return isPassingFailure(error);
  if (serverLine.getRefusal()) return true;
  const count = (refusals.get(wanted) ?? 0) + 1;
  refusals.set(wanted, count);
  return count < BELIEVED_REFUSALS;
}

type Handle<Item> = (items: Item[]) => Generator;

function* untilNextTry(tries: number) {
  const isBack = yield* pauseBeforeTry(tries);
  // The host is told each time that its session is refused.
  return serverLine.getRefusal() === 401 ? yield* untilLineIsBack() : isBack;
}

/** One of them is tried, and the others follow once it has been answered, or the line is back. */
function* tryOneForAll<Item extends object>(failed: Channel<Item>, handle: Handle<Item>) {
  let waiting: Item[] = [];
  let newcomers = 0;
  for (let tries = 0; ; ) {
    const {newcomer, isBack}: {newcomer?: Item; isBack?: true} = yield race({
      newcomer: take(failed),
      ...(waiting.length > 0 && {isBack: call(untilNextTry, tries)}),
    });
    // It waits for none of those that have failed for long.
    if (newcomer) {
      waiting.splice(newcomers, 0, newcomer);
      newcomers += 1;
      tries = 0;
      continue;
    }
    newcomers = 0;
    const held = isBack ? waiting.filter(item => unheard.has(item)) : [];
    const tried = held.length > 0 ? held : waiting.slice(0, 1);
    const others = waiting.filter(item => !tried.includes(item));
    const trial: Task = yield fork(handle, tried);
    // It may hang on the line that was lost.
    yield race([join(trial), call(untilLineIsBack)]);
    const failedMeanwhile: Item[] = yield flush(failed);
    if (tried.every(item => failedMeanwhile.includes(item))) {
      tries += 1;
      // Another one may be luckier.
      waiting = [...others, ...tried];
      for (const item of failedMeanwhile) if (!tried.includes(item)) failed.put(item);
    } else {
      tries = 0;
      waiting = [];
      const next = [...others, ...failedMeanwhile];
      if (next.length > 0) yield fork(handle, next);
    }
  }
}

/**
 * For many things that wait for the same. What has only just failed is soon tried again, whatever else waits; what fails
 * then, too, waits together. `handle` puts back what has failed again.
 */
export function* tryTogether<Item extends object>(missed: Channel<Item>, handle: Handle<Item>) {
  const hadFirstTry = new WeakSet<Item>();
  const failedAgain = channel<Item>(buffers.expanding());
  yield fork(tryOneForAll<Item>, failedAgain, handle);

  let fresh: Item[] = [];
  function* tryFresh() {
    yield* untilNextTry(0);
    const items = fresh;
    fresh = [];
    yield call(handle, items);
  }
  while (true) {
    const item: Item = yield take(missed);
    if (hadFirstTry.has(item)) failedAgain.put(item);
    else {
      hadFirstTry.add(item);
      fresh.push(item);
      if (fresh.length === 1) yield fork(tryFresh);
    }
  }
}

/**
 * Asks the same of many things, for each until it is answered. What is wanted of one that already waits for its answer is
 * asked for after that, and only the newest of it.
 */
export function* askForEach<Wanted extends object>(
  type: string,
  keyOf: (wanted: Wanted) => string,
  ask: (wanted: Wanted) => Promise<unknown> | Generator,
) {
  interface Question {
    newest: Wanted;
  }
  const open = new Map<string, Question>();
  const missed = channel<Question>(buffers.expanding());

  function* answer(question: Question): Generator {
    const {newest} = question;
    try {
      yield call(ask, newest);
    } catch (error) {
      if (mayStillCome(error, question)) {
        yield put(missed, question);
        return;
      }
      logError(error);
    }
    if (question.newest === newest) open.delete(keyOf(newest));
    else yield call(begin, question.newest);
  }

  function* begin(newest: Wanted) {
    const question = {newest};
    open.set(keyOf(newest), question);
    yield call(answer, question);
  }

  yield fork(tryTogether<Question>, missed, function* (questions) {
    yield all(questions.map(question => call(answer, question)));
  });
  yield onEvery<Wanted>(type, function* ({payload}) {
    const question = open.get(keyOf(payload));
    if (question) question.newest = payload;
    else yield call(begin, payload);
  });
}
