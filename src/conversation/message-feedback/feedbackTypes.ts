import type {LooseRecord} from '../../core/records';
import {namesOf} from '../../core/utils/names';
import type {FormButton} from '../../forms/Form';
import type {FormField} from '../../forms/model/types';
import type {MessageAction} from '../../templates/frame/useMessageMenu';
import type {IconName} from '../../ui-foundation/icons/names';

export const FEEDBACK_ACTIONS = namesOf('LIKE', 'DISLIKE');

export const MESSAGE_FEEDBACK_SCENES = {MessageFeedback: 'MessageFeedback'} as const;

/** A like or a dislike that a message offers, in its menu and as an icon below it. */
export interface FeedbackAction extends MessageAction {
  iconConfig: {name: IconName; defaultColor: string; activeColor: string};
  /** The user has chosen it. */
  selected: boolean;
}

/** What the brand asks after a dislike. */
export interface FeedbackConfig extends LooseRecord {
  form?: {formId?: string; fields?: FormField[]; formTitle?: string; formDescription?: string} & LooseRecord;
  cancelButton?: FormButton;
  submitButton?: FormButton;
}
