/*
 * Checks the queue by itself, without sagas: events are appended in one order, resolved in
 * another, and what each resolve releases is compared.
 */
import {expect, test} from 'vitest';
import {OrderedQueue} from './orderedQueue';

/** Resolves the events in the given order and tells what is released after each. */
function releases(arriving: string[], resolving: string[]): string[][] {
  const queue = new OrderedQueue<string, string>();
  // Slots are found by event name, so the names within a case must differ.
  const slots = new Map(arriving.map(event => [event, queue.append(event)]));
  return resolving.map(event => {
    const slot = slots.get(event);
    return slot ? queue.resolve(slot).map(released => released.event) : [];
  });
}

// In the last case b and d release nothing, a releases a and b but stops at the open c, and c then
// frees itself and d.
test.each([
  ['each in its turn', ['a', 'b'], ['a', 'b'], [['a'], ['b']]],
  ['those behind a slow one wait for it', ['a', 'b', 'c'], ['c', 'b', 'a'], [[], [], ['a', 'b', 'c']]],
  [
    'the run ends at the next open one',
    ['a', 'b', 'c', 'd'],
    ['b', 'd', 'a', 'c'],
    [[], [], ['a', 'b'], ['c', 'd']],
  ],
])('events leave the queue in the order of their arrival: %s', (_, arriving, resolving, released) => {
  expect(releases(arriving, resolving)).toEqual(released);
});

test('an event that arrives later waits behind an open one of before', () => {
  const queue = new OrderedQueue<string, string>();
  const first = queue.append('first');
  const second = queue.append('second');
  // The data stays in the slot meanwhile and comes out with the next release.
  expect(queue.resolve(second, 'data')).toEqual([]);
  expect(queue.resolve(first).map(({data}) => data)).toEqual([undefined, 'data']);
});
