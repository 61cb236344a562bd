/*
 * Runs the transport on a fake clock and notes for each shipment the seconds since the start, so
 * one list shows both when lines leave and which leave together.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {BackendLogTransport} from './BackendLogTransport';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('the first line goes out at once, later ones together every 15 seconds, and what waits at the end of the call', () => {
  const shipments: [seconds: number, lines: string[]][] = [];
  const begin = Date.now();
  const transport = new BackendLogTransport<string, string>(
    line => line,
    lines => shipments.push([(Date.now() - begin) / 1000, lines]),
  );
  for (const line of ['a', 'b', 'c']) transport.write(line);
  vi.advanceTimersByTime(16_000);
  transport.write('d');
  vi.advanceTimersByTime(15_000);
  transport.write('e');
  transport.flush();
  // The queue is empty by now, so neither this flush nor the timer due at 45 seconds adds a
  // shipment.
  transport.flush();
  vi.advanceTimersByTime(60_000);
  expect(shipments).toEqual([
    [0, ['a']],
    [15, ['b', 'c']],
    [30, ['d']],
    [31, ['e']],
  ]);
});
