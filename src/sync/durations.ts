/** How long things take, in milliseconds. */

/** From the end of one poll to the next. */
export const POLL_INTERVAL = 15000;
/** The app is in the background: then polls grow rarer, stop, and the inbox is closed. */
export const POLL_SLOWLY_AFTER = 1800000;
export const POLL_SLOWLY_FOR = 43200000;
export const CLOSE_INBOX_AFTER = 10800000;
/** Back after that long, the messenger loads its conversations anew. */
export const REFRESH_AFTER = 300000;

/** What a lost line or a broken server has refused is tried again, less and less eagerly. */
export const tryAgainAfter = (tries: number): number => Math.min(2000 * 2 ** tries, 60000);

/** A message that gets no answer holds back what was written after it no longer than that. */
export const HOLD_NEXT_MESSAGE_FOR = 5000;

/** While the user types, the server is told again. */
export const TELL_TYPING_AGAIN_AFTER = 25000;
/** An indicator ends by itself, but not before the server is told again. */
export const TYPING_TIMEOUT = 30000;
