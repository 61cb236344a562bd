import {useMemo} from 'react';
import type {Attachment, ConversationId, LooseRecord, MessageId} from '../core/records';
import {hasNoItems} from '../core/utils/objects';
import {ownValue} from '../state/ownValue';
import {maskSecrets} from '../state/templates/formSummary';
import {useMessageDraft} from '../sync/sending/drafts';
import {Form, type FormButton, type FormPieces} from './Form';
import type {FieldValues, FormField, FormSubmitPayload} from './model/types';

interface FormFields {
  form?: {fields?: FormField[]; formTitle?: string} & LooseRecord;
  /** Gives the form its button when there are no `buttons`. */
  submit?: FormButton;
  buttons?: FormButton[];
  title?: string;
  submitted?: boolean;
}

interface FormAttachmentProps {
  attachment: Attachment & FormFields;
  /** What the form begins with, by the names or the ids of its fields. */
  values?: FieldValues;
  disabled?: boolean;
  conversationId?: ConversationId;
  messageId?: MessageId;
  renderContainer?: (pieces: FormPieces) => React.ReactNode;
  onAction: (submitted: FormSubmitPayload) => void;
}

const NO_FIELDS: FormField[] = [];

/** What was sent, once the message knows it. */
function sentValuesOf(attachment: Attachment | undefined): FieldValues | undefined {
  const filledForm = attachment?.filledForm as {plainFieldValues?: FieldValues} | undefined;
  const values = filledForm?.plainFieldValues;
  return hasNoItems(values) || attachment?.submitted === false ? undefined : values;
}

/** The form of a message, or of a page. */
export function FormAttachment({
  attachment,
  values,
  disabled,
  conversationId,
  messageId,
  renderContainer,
  onAction,
}: FormAttachmentProps) {
  const {form, submit, buttons, title, submitted} = attachment;
  const fields = form?.fields ?? NO_FIELDS;
  // Some servers write what a message doesn't have as an empty text or list.
  const shownButtons = useMemo(
    () =>
      buttons?.length
        ? buttons.map(({id, title, disabled}) => ({id, title, disabled: Boolean(disabled)}))
        : [{id: submit?.id, title: submit?.title}],
    [buttons, submit?.id, submit?.title],
  );
  const initialValues = useMemo(() => {
    const valueFor = ({id, fieldName}: FormField) => ownValue(values, fieldName) ?? ownValue(values, id);
    const sentValues = sentValuesOf(attachment);
    // The profile doesn't know what was sent. What can be sent again must not go out as masks.
    if (sentValues) return submitted ? maskSecrets(sentValues, fields) : sentValues;
    return submitted
      ? undefined
      : Object.fromEntries(fields.map(field => [field.fieldName, valueFor(field)]));
  }, [attachment, submitted, fields, values]);

  return (
    <Form
      fields={fields}
      buttons={shownButtons}
      title={title || form?.formTitle}
      values={initialValues}
      disabled={disabled || submitted}
      submitted={submitted}
      draft={useMessageDraft('form', {conversationId, messageId})}
      renderContainer={renderContainer}
      onAction={onAction}
    />
  );
}
