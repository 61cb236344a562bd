/*
 * Checks the order in which listeners are asked, even when one unsubscribes another during a
 * press.
 */
import {expect, test} from 'vitest';
import {hardwareBack, pressHardwareBack} from './hardwareBack.web';

test('a press goes to the newest listener first and ends with the one that takes it', () => {
  const asked: string[] = [];
  const listen = (name: string, answer: () => boolean) =>
    hardwareBack.subscribe(() => {
      asked.push(name);
      return answer();
    });
  listen('first', () => true);
  const stopSecond = listen('second', () => false);
  const stopThird = listen('third', () => {
    stopSecond();
    return false;
  });
  expect(pressHardwareBack()).toBe(true);
  stopThird();
  pressHardwareBack();
  // The first press asks third, which removes second, and then first; the next press finds only
  // first.
  expect(asked).toEqual(['third', 'first', 'first']);
});
