import {serverClock} from '../../core/rest/serverClock';

export interface PollCursor {
  get(): string;
  advance(afterCursor: string | undefined): void;
}

/** Begins now. All pollers of a session share one: a later poller goes on where an earlier one has stopped. */
export function createPollCursor(): PollCursor {
  let cursor = `A_${Math.floor(serverClock.now() / 1000).toString(16)}${'0'.repeat(16)}`;
  return {
    get: () => cursor,
    advance(afterCursor) {
      if (afterCursor) cursor = afterCursor;
    },
  };
}
