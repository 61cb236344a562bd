/*
 * Lists the names of the messenger's scopes and landing screens.
 */
import {namesOf} from './utils/names';

export const MESSENGER_SCOPES = namesOf('CONVERSATION', 'ALL');

export const LANDING_SCREENS = namesOf(
  'NEW_CONVERSATION',
  'LAST_CONVERSATION',
  'EXISTING_CONVERSATION',
  'KNOWLEDGE_BASE_LIST',
);
