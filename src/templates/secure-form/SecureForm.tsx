/*
 * Shows a form, encrypts its answers on submit and raises an action that carries the encrypted
 * data together with a masked summary. Each request made is kept in a message draft along with the
 * content it was made from, so submitting the same content again sends the same data instead of
 * encrypting anew. A second, separate draft is handed to the form itself. Expiry runs beside this:
 * once the time has passed, the form is disabled, shows an error, notes the expiry with the drafts
 * and tells screen reader users.
 */
import {useCallback, useEffect, useEffectEvent, useMemo, useRef} from 'react';
import type {Text} from 'react-native';
import type {ConversationId, MessageId} from '../../core/records';
import {isSameContent} from '../../core/utils/objects';
import {Form, type FormButton} from '../../forms/Form';
import type {FieldValues, FormField, FormSubmitPayload} from '../../forms/model/types';
import {VALIDATION_ERRORS} from '../../forms/validation/validationErrors';
import {screenReader} from '../../platform/accessibility/screenReader';
import type {RaiseTemplateAction} from '../../shell/attachments/attachmentViews';
import {getVisibleForm} from '../../state/templates/visibleForm';
import {drafts, useMessageDraft} from '../../sync/sending/drafts';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {usePrevious} from '../../ui-foundation/contexts/hooks';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {useInheritFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {LockBadge} from './LockBadge';
import {createMaskedSummary, createSecureSummary} from './summaries';
import {useHasPassed} from './useHasPassed';

interface SecureFormProps {
  title?: string;
  fields: readonly FormField[];
  button?: FormButton;
  formId?: string;
  submitResponseUrl?: string;
  conversationId?: ConversationId;
  messageId?: MessageId;
  values?: FieldValues;
  publicKeyForEncryption?: string;
  /** Milliseconds since 1970; without one the form never expires. */
  expiryTimestamp?: number;
  disabled?: boolean;
  /** The last attempt has come to nothing. */
  hasFailed?: boolean;
  onAction?: RaiseTemplateAction;
  /** Without a key that can be used, nothing leaves the device. */
  onUselessKey?: () => void;
}

const styles = StyleSheet.generate(({styles: theme}) => ({
  badge: {...theme.lockIconContainer, alignSelf: 'flex-start'},
}));
const variables = StyleSheet.generateVariables(({styles: theme}) => ({lockColor: theme.lockIcon.color}));

/** A form whose answers only the brand's own server can read. */
export function SecureForm({
  title,
  fields,
  button,
  formId,
  submitResponseUrl,
  conversationId,
  messageId,
  values,
  publicKeyForEncryption,
  expiryTimestamp,
  disabled,
  hasFailed,
  onAction,
  onUselessKey,
}: SecureFormProps) {
  const {formatMessage} = useIntl();
  const isExpired = useHasPassed(expiryTimestamp);
  const draft = useMessageDraft('secureForm', {conversationId, messageId});
  // Unlike the announcement below, this also runs for a form that has already expired when it is
  // first shown.
  useEffect(() => {
    if (isExpired) drafts.note('EXPIRED', {messageId});
  }, [isExpired, messageId]);
  const wasExpired = usePrevious(isExpired);
  const expiredText = useRef<Text>(null);
  const inheritFocus = useInheritFocus();
  // As an effect event it reads the current formatMessage and inheritFocus, so neither has to be a
  // dependency that would run the effect again.
  const tellThatItExpired = useEffectEvent(() => {
    // With the focus on it, the message is read anyway.
    if (!inheritFocus(expiredText))
      screenReader.announce(formatMessage(VALIDATION_ERRORS.SECURE_FORM_EXPIRY));
  });
  // The strict comparison with false lets only a change seen while the form is shown count; a form
  // that opens expired has no previous false and is not announced.
  useEffect(() => {
    if (wasExpired === false && isExpired) tellThatItExpired();
  }, [wasExpired, isExpired]);
  // Depends on the id and the title rather than on the button object, so a new object with equal
  // contents keeps the same array.
  const buttons = useMemo(() => [{id: button?.id, title: button?.title}], [button?.id, button?.title]);

  const requests = useMessageDraft('secureRequests', {conversationId, messageId});
  const submit = useCallback(
    ({type, payload}: FormSubmitPayload) => {
      const answers = payload.values;
      // Everything that makes two requests the same. A change in any entry, such as another
      // submitResponseUrl, leads to a new encryption; anything added to the request later that
      // matters to its receiver belongs here too.
      const content = [answers, title, fields, publicKeyForEncryption, formId, submitResponseUrl];
      const sent = requests?.get() ?? [];
      // By the very same data the form's server knows a payment again that it has already.
      const earlier = sent.find(request => isSameContent(request.content, content));
      if (earlier) return onAction?.({type, payload: {values: earlier.values}});
      // Encryption takes a fresh key each time, so equal answers would give different data here.
      // That is why the search for an earlier request has to come first.
      const secureData = createSecureSummary(answers, fields, publicKeyForEncryption);
      // Leaves before anything is kept or raised, so a failed encryption leaves no request behind
      // that a later attempt could find.
      if (!secureData) return onUselessKey?.();
      // The masked summary lists only the fields that are visible with these answers.
      const {fields: shown} = getVisibleForm({fields, valuesMap: answers});
      const maskedData = JSON.stringify({title, values: createMaskedSummary(answers, shown)});
      const values = {secureData, maskedData};
      // Kept before the action is raised, so the request can already be found again if the outcome
      // of sending it stays unknown.
      requests?.keep([...sent, {content, values}]);
      onAction?.({type, payload: {values}});
    },
    [fields, title, publicKeyForEncryption, formId, submitResponseUrl, requests, onAction, onUselessKey],
  );

  const renderIcon = () => (
    <LockBadge
      color={variables.lockColor}
      style={styles.badge}
      accessibilityConfig={{
        accessible: true,
        importantForAccessibility: 'yes',
        accessibilityRole: 'image',
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_secureLock),
        accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_secureFormDescription),
      }}
    />
  );

  return (
    <Form
      isSecure
      title={title}
      renderIcon={renderIcon}
      fields={fields}
      buttons={buttons}
      formId={formId}
      draft={draft}
      values={values}
      disabled={disabled || isExpired}
      error={isExpired ? formatMessage(VALIDATION_ERRORS.SECURE_FORM_EXPIRY) : undefined}
      errorRef={expiredText}
      actionError={hasFailed ? VALIDATION_ERRORS.ACTION_FAILED_MESSAGE : undefined}
      onAction={submit}
    />
  );
}
