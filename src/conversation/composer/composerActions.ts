import {namesOf} from '../../core/utils/names';
/** What a brand can put beside the text input. */
export const COMPOSER_ACTIONS = namesOf('LOCATION', 'EMOJI');

/** How a user can judge a message. */
export const FEEDBACK_ACTIONS = namesOf('LIKE', 'DISLIKE');
