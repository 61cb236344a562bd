import {serverClock} from '../../core/rest/serverClock';

export interface PollCursor {
  get(): string;
  /** Answers whether it has moved. */
  advance(afterCursor: string | undefined): boolean;
}

/** Begins now. All pollers of a session share one: a later poller goes on where an earlier one has stopped. */
export function createPollCursor(): PollCursor {
  let cursor = `A_${Math.floor(serverClock.now() / 1000).toString(16)}${'0'.repeat(16)}`;
  return {
    get: () => cursor,
    advance(afterCursor) {
      const hasMoved = Boolean(afterCursor) && afterCursor !== cursor;
      if (afterCursor) cursor = afterCursor;
      return hasMoved;
    },
  };
}
