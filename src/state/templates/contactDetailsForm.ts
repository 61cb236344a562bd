/*
 * Builds the contact details form's attachment and reads the form and its fields back, undefined
 * where missing.
 */
import type {Attachment as AttachmentRecord} from '../../core/records';
import {Attachment} from '../messages/attachment';

/** The form that asks visitors who they are. */
export class ContactDetailsFormBuilder extends Attachment {
  constructor(attachment?: AttachmentRecord) {
    // Type follows the spread, so a given record can't change it, though it can override
    // templateType.
    super({templateType: true, ...attachment, type: 'CONTACT_DETAILS_FORM'});
  }

  static getForm(attachment: AttachmentRecord | undefined) {
    return attachment?.form;
  }
}

export const FormFieldsAccessor = {
  getFields: (form: AttachmentRecord['form']) => form?.fields,
};
