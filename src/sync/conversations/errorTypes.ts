import {namesOf} from '../../core/utils/names';
/** Names of failures that the new-conversation flow and the crash reporter share. */
export const ERROR_TYPES = namesOf('NOT_FOUND', 'UNEXPECTED_ERROR', 'NOT_ACCEPTABLE', 'LIMIT_REACHED');
