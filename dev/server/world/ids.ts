/**
 * Ids rise with the time they were made: eight hexadecimal digits of seconds, then sixteen of a counter.
 * So an event's id is also a place in the stream of events, and the client can make one for "from now on".
 */
let made = 0;

export function nextId(time = Date.now()): string {
  made += 1;
  const seconds = Math.floor(time / 1000);
  return hex(seconds, 8) + hex(made, 16);
}

const hex = (value: number, digits: number) => value.toString(16).padStart(digits, '0');
