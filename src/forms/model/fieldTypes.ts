import {FORM_FIELD_TYPES} from '../../state/templates/formSummary';

const {PICKLIST, PICKLIST_OPEN, MULTI_PICKLIST, MULTI_PICKLIST_OPEN, CHECKBOX_GROUP} = FORM_FIELD_TYPES;

type Types = ReadonlySet<string | undefined>;

/** Another field can narrow their options. */
export const FIELD_WITH_CONTROLLING_SUPPORT: Types = new Set([
  PICKLIST,
  PICKLIST_OPEN,
  MULTI_PICKLIST,
  MULTI_PICKLIST_OPEN,
]);

/** Their value is a list of option values. */
export const FIELD_WITH_PICKLIST_VALUES: Types = new Set([...FIELD_WITH_CONTROLLING_SUPPORT, CHECKBOX_GROUP]);

export const SINGLE_PICKLISTS: Types = new Set([PICKLIST, PICKLIST_OPEN]);
export const MULTI_PICKLISTS: Types = new Set([MULTI_PICKLIST, MULTI_PICKLIST_OPEN]);
export const OPEN_PICKLISTS: Types = new Set([PICKLIST_OPEN, MULTI_PICKLIST_OPEN]);

/** The value of a phone field's `format` with which the number is entered with its country. */
export const WITH_DIAL_CODE = 'WITH_DIAL_CODE';
