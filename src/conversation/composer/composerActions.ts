/** What a brand can put beside the text input. */
export const COMPOSER_ACTIONS = {LOCATION: 'LOCATION', EMOJI: 'EMOJI'} as const;

/** How a user can judge a message. */
export const FEEDBACK_ACTIONS = {LIKE: 'LIKE', DISLIKE: 'DISLIKE'} as const;
