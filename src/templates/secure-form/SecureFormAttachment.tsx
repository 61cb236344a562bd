/*
 * Connects the secure form to the message that carries it and to the store. The attachment
 * supplies the fields, the key and the expiry, while the status kept under the message's id
 * decides whether the form is locked or shows a failure. A key that cannot be used takes the same
 * path as other failures: it sets the status to FAILED, which comes back through the selector as
 * hasFailed.
 */
import {useCallback} from 'react';
import {useSelector} from 'react-redux';
import type {FormButton} from '../../forms/Form';
import type {FormField} from '../../forms/model/types';
import {VALIDATION_ERRORS} from '../../forms/validation/validationErrors';
import {screenReader} from '../../platform/accessibility/screenReader';
import type {InteractiveTemplateProps} from '../../shell/attachments/attachmentViews';
import {ownValue} from '../../state/ownValue';
import {getSecureFormsState, type RootState} from '../../state/rootState';
import {changeSecureFormStatus, SECURE_FORM_STATUS} from '../../state/templates/secureFormsReducer';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {useUpdateEffect} from '../../ui-foundation/contexts/hooks';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {SecureForm} from './SecureForm';

interface SecureFormFields {
  form?: {fields?: FormField[]; formTitle?: string; formId?: string};
  submit?: FormButton;
  submitResponseUrl?: string;
  publicKeyForEncryption?: string;
  expiryTimestamp?: number;
  shouldFreeze?: boolean;
}

/**
 * One shared array, because a new one on each render would change the fields prop and with it the
 * memoised submit callback of SecureForm.
 */
const NO_FIELDS: FormField[] = [];

/** The secure form of a message. */
export function SecureFormAttachment(template: InteractiveTemplateProps<SecureFormFields>) {
  const {attachment, conversationId, messageId = '', values, disabled, onAction} = template;
  const {form, submit, submitResponseUrl, publicKeyForEncryption, expiryTimestamp, shouldFreeze} = attachment;
  // Undefined as long as no status is stored for this message; the form is then neither locked by
  // sending nor marked as failed.
  const status = useSelector((state: RootState) => ownValue(getSecureFormsState(state), messageId));
  const dispatch = useStoreDispatch();
  const reportUselessKey = useCallback(
    () => dispatch(changeSecureFormStatus({messageId, status: SECURE_FORM_STATUS.FAILED})),
    [dispatch, messageId],
  );

  const {formatMessage} = useIntl();
  const hasFailed = status === SECURE_FORM_STATUS.FAILED;
  // Depends on hasFailed alone, so a new formatMessage does not repeat the announcement.
  useUpdateEffect(() => {
    if (hasFailed) screenReader.announce(formatMessage(VALIDATION_ERRORS.ACTION_FAILED_MESSAGE));
  }, [hasFailed]);

  // The form is locked while its status is SENDING, but not when it is FAILED, so the user can
  // submit again and SecureForm can reuse the request it kept.
  return (
    <SecureForm
      title={form?.formTitle}
      fields={form?.fields ?? NO_FIELDS}
      button={submit}
      formId={form?.formId}
      submitResponseUrl={submitResponseUrl}
      conversationId={conversationId}
      messageId={messageId}
      values={values}
      publicKeyForEncryption={publicKeyForEncryption}
      expiryTimestamp={expiryTimestamp}
      disabled={disabled || Boolean(shouldFreeze) || status === SECURE_FORM_STATUS.SENDING}
      hasFailed={hasFailed}
      onAction={onAction}
      onUselessKey={reportUselessKey}
    />
  );
}
