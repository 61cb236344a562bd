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
import {isPassingFailure} from '../core/rest/requestError';
import {tryAgainAfter} from './durations';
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
export function* pauseBeforeTry(tries: number) {
  yield race([delay(tryAgainAfter(tries)), call(untilLineIsBack)]);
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

/**
 * For many things that wait for the same: one of them is tried, and the others follow once it has been answered, or the line
 * is back. `handle` puts back what has failed again.
 */
export function* tryTogether<Item extends object>(
  missed: Channel<Item>,
  handle: (items: Item[]) => Generator,
) {
  for (let tries = 0; ; ) {
    const first: Item = yield take(missed);
    yield* pauseBeforeTry(tries);
    const trial: Task = yield fork(handle, [first]);
    // It may hang on the line that was lost.
    yield race([join(trial), call(untilLineIsBack)]);
    const others: Item[] = yield flush(missed);
    if (others.includes(first)) {
      tries += 1;
      // Another one may be luckier.
      for (const item of [...others.filter(other => other !== first), first]) yield put(missed, item);
    } else {
      tries = 0;
      if (others.length > 0) yield fork(handle, others);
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
      if (isPassingFailure(error)) {
        yield put(missed, question);
        return;
      }
      logError(error);
    }
    if (question.newest === newest) open.delete(keyOf(newest));
    else yield call(answer, question);
  }

  yield fork(tryTogether<Question>, missed, function* (questions) {
    yield all(questions.map(question => call(answer, question)));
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
