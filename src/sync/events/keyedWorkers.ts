import {buffers, type Channel, channel, type TakeableChannel} from 'redux-saga';
import {fork, put, take} from 'redux-saga/effects';
import {guarded} from '../workers';

/**
 * Gives each key a worker of its own with a place for one waiting event, which a newer one replaces. The workers end
 * with this one.
 */
export function* keyedWorkers<Event extends object>(
  source: TakeableChannel<Event>,
  keyOf: (event: Event) => string,
  worker: (events: Channel<Event>) => Generator,
) {
  const channels = new Map<string, Channel<Event>>();
  while (true) {
    const event: Event = yield take(source);
    const key = keyOf(event);
    let events = channels.get(key);
    if (!events) {
      events = channel<Event>(buffers.sliding(1));
      channels.set(key, events);
      yield fork(guarded(worker), events);
    }
    yield put(events, event);
  }
}
