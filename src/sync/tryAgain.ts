import {type EventChannel, eventChannel} from 'redux-saga';
import {call, delay, race, select, take} from 'redux-saga/effects';
import {isPassingFailure} from '../core/rest/requestError';
import {onOnlineAgain} from '../platform/network/onlineAgain';
import {tryAgainAfter} from './durations';
import {getConnectionStatusAction, getIsDeviceOnline, isConnectionLost} from './events/connectionStatus';

function* untilDeviceIsOnlineAgain() {
  const changes: EventChannel<true> = eventChannel(emit => onOnlineAgain(() => emit(true)));
  try {
    yield take(changes);
  } finally {
    changes.close();
  }
}

/** Each poll tells whether the server could be reached. */
function* untilServerIsReachedAgain() {
  const isReached: boolean = yield select(getIsDeviceOnline);
  if (isReached) yield take(isConnectionLost);
  yield take(getConnectionStatusAction);
}

/** One more good answer on a line that was never lost says nothing about what has failed on it. */
export function* untilLineIsBack() {
  yield race([call(untilDeviceIsOnlineAgain), call(untilServerIsReachedAgain)]);
}

/** The pause before a further try grows with each. A line that is back ends it at once. */
export function* pauseBeforeTry(tries: number) {
  yield race([delay(tryAgainAfter(tries)), call(untilLineIsBack)]);
}

/** Tries until the server has understood, also when it then refuses. */
export function* untilAnswered(request: () => Promise<unknown> | Generator) {
  for (let tries = 0; ; tries += 1) {
    try {
      const answer: unknown = yield call(request);
      return answer;
    } catch (error) {
      if (!isPassingFailure(error)) throw error;
    }
    yield* pauseBeforeTry(tries);
  }
}
