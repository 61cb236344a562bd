import {serverClock} from '../../core/rest/serverClock';

let cursor: string | undefined;

/** One cursor for every poller of the process: a later one goes on where an earlier one stopped. */
export const pollCursor = {
  start(): void {
    cursor ??= `A_${Math.floor(serverClock.now() / 1000).toString(16)}${'0'.repeat(16)}`;
  },
  get: (): string | undefined => cursor,
  advance(afterCursor: string | undefined): void {
    if (afterCursor) cursor = afterCursor;
  },
};
