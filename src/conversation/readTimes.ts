/** So long a user looks at new messages until they count as read. */
export const READ_AFTER = 1500;
/** Long enough to be noticed, and then the unread divider is out of the way. */
export const DIVIDER_GOES_AFTER = 15_000;
