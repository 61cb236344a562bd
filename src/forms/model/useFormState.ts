import {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {hasNoItems, isSameContent} from '../../core/utils/objects';
import {ownValue} from '../../state/ownValue';
import type {DraftPlace, FormDraft} from '../../sync/sending/drafts';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {isFieldEmpty} from '../validation/emptiness';
import {askAboutForm} from './askAboutForm';
import {narrowControlledFields} from './controlledFields';
import {FIELD_WITH_CONTROLLING_SUPPORT} from './fieldTypes';
import {describeForm, type FormIdentity} from './filledForm';
import {getInitialState} from './initialState';
import {
  applyCheck,
  applyLabels,
  applyPartialChange,
  failCheck,
  failLabels,
  type LabelledForm,
  startCheck,
} from './serverCheck';
import {
  type ChangeDetails,
  type ChangeField,
  type FieldValues,
  type FormField,
  type FormState,
  VALIDATION_STATUS,
} from './types';

interface Content extends LabelledForm {
  initialValues?: FieldValues;
}

declare module '../../sync/sending/drafts' {
  /** With the form that it was entered into. */
  interface FormDraft {
    fields: readonly FormField[];
    state: FormState;
  }
}

export interface FormStateOptions extends FormIdentity {
  initialValues?: FieldValues;
  isFormSubmitted?: boolean;
  /** With it, what was entered outlives the view. */
  draft?: DraftPlace<FormDraft>;
}

/** Of a secure form, the server gets to know what was chosen from its own lists, and nothing that was typed. */
const withoutLookup = (field: FormField): FormField =>
  FIELD_WITH_CONTROLLING_SUPPORT.has(field.type) ? field : {...field, lookupType: undefined};

/** The same record or list until its content changes. */
function useSameContent<Value>(value: Value): Value {
  const kept = useRef(value);
  if (!isSameContent(kept.current, value)) kept.current = value;
  return kept.current;
}

function stateFor({fields, initialValues, isSubmitted}: Content, draft: FormDraft | undefined): FormState {
  // What was entered here may not be what was sent: another device can have sent the form.
  if (isSubmitted) return getInitialState({fields, initialValues, isSubmitted, previous: draft?.state});
  const isSameForm = draft && isSameContent([draft.fields, draft.initialValues], [fields, initialValues]);
  return isSameForm ? draft.state : getInitialState({fields, initialValues, previous: draft?.state});
}

function applyChange(
  state: FormState,
  fields: readonly FormField[],
  field: FormField,
  value: unknown,
  details: ChangeDetails = {},
): FormState {
  const {fieldName, type} = field;
  const {action, addedOption} = details;
  const options = ownValue(state.optionsMap, fieldName) ?? [];
  const next: FormState = {
    ...state,
    valuesMap: {...state.valuesMap, [fieldName]: value},
    additionalMap: {...state.additionalMap, [fieldName]: details},
    ...(action === 'add-option' &&
      addedOption && {optionsMap: {...state.optionsMap, [fieldName]: [addedOption, ...options]}}),
  };
  return FIELD_WITH_CONTROLLING_SUPPORT.has(type) ? narrowControlledFields(next, fields, fieldName) : next;
}

/** A dial code that a phone field begins with is not the user's. */
function markTouched(state: FormState, field: FormField, value: unknown): FormState {
  const {touchedFieldNames: touched, valuesMap} = state;
  const isUntouched = isFieldEmpty(field, value) && isFieldEmpty(field, ownValue(valuesMap, field.fieldName));
  return isUntouched || touched.includes(field.fieldName)
    ? state
    : {...state, touchedFieldNames: [...touched, field.fieldName]};
}

/** Holds what the user enters, and keeps it in step with the fields that depend on others or on the server. */
export function useFormState({
  isFormSubmitted: isSubmitted = false,
  formId,
  fields: givenFields,
  initialValues: givenValues,
  isSecure,
  draft: place,
}: FormStateOptions): {identity: FormIdentity; state: FormState; change: ChangeField} {
  const fields = useSameContent(isSecure ? givenFields.map(withoutLookup) : givenFields);
  const initialValues = useSameContent(givenValues);
  const identity = useMemo<FormIdentity>(() => ({formId, fields, isSecure}), [formId, fields, isSecure]);
  const given = useMemo<Content>(
    () => ({fields, initialValues, isSubmitted}),
    [fields, initialValues, isSubmitted],
  );
  const content = useLatest(given);

  const draft = useRef<FormDraft>(undefined);
  const [state, setState] = useState(() => {
    draft.current = place?.get();
    return stateFor(content.current, draft.current);
  });
  const latest = useRef(state);

  const update = useCallback(
    (change: (state: FormState) => FormState) => {
      latest.current = change(latest.current);
      if (!content.current.isSubmitted) {
        const {fields, initialValues} = content.current;
        draft.current = {fields, initialValues, state: latest.current};
        place?.keep(draft.current);
      }
      setState(latest.current);
    },
    [content, place],
  );

  // Before the new fields are drawn: a phone field changes its value as soon as it shows.
  const [known, setKnown] = useState(given);
  if (known !== given) {
    setKnown(given);
    // A newer copy of a message that was sent may not bring its values along.
    const isStillSent = known.isSubmitted && isSubmitted && hasNoItems(initialValues);
    update(current => (isStillSent ? current : stateFor(given, draft.current)));
  }

  useEffect(() => {
    if (!latest.current.initialising) return;
    return askAboutForm({
      path: 'form/keys',
      getBody: () => describeForm(identity, latest.current.valuesMap),
      onAnswer: labels => update(current => applyLabels(current, given, labels)),
      onFailure: isFinal => update(current => failLabels(current, given, isFinal)),
    });
  }, [given, identity, update]);

  const endCheck = useRef(() => {});
  const sendCheck = useCallback(
    (field: FormField, details: ChangeDetails | undefined) => {
      const {fieldName, lookupType, lookupKey} = field;
      let sentValues: FieldValues = {};
      const getBody = () => {
        const {extraParams, valuesMap, additionalMap} = latest.current;
        sentValues = valuesMap;
        const about = describeForm(identity, valuesMap, {...additionalMap, [fieldName]: details});
        return {lookupType, extraParams: {...extraParams, lookupKey, ...about, changedFieldName: fieldName}};
      };
      const describeCheck = () => ({fieldName, sentValues, fields: identity.fields, isSecure});
      endCheck.current();
      endCheck.current = askAboutForm({
        path: 'validate',
        getBody,
        onAnswer: answer => update(current => applyCheck(current, describeCheck(), answer)),
        onFailure: isFinal => update(current => failCheck(current, describeCheck(), isFinal)),
      });
    },
    [identity, isSecure, update],
  );

  // The answer to a check may have come while the form was off the screen.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a form that comes back has to ask again
  useEffect(() => {
    const {asyncValidationStatus, lastAsyncValidatedFieldName, additionalMap} = latest.current;
    const field = fields.find(({fieldName}) => fieldName === lastAsyncValidatedFieldName);
    if (field && asyncValidationStatus !== VALIDATION_STATUS.VALIDATED) {
      sendCheck(field, ownValue(additionalMap, field.fieldName));
    }
    return () => endCheck.current();
  }, []);

  const change = useCallback<ChangeField>(
    (fieldName, value, details) => {
      const field = identity.fields.find(candidate => candidate.fieldName === fieldName);
      if (!field) return;
      update(current => {
        const touched = markTouched(current, field, value);
        if (!field.lookupType) return applyChange(touched, identity.fields, field, value, details);
        const changed = {fieldName, value, details};
        return details?.isPartialUpdate ? applyPartialChange(touched, changed) : startCheck(touched, changed);
      });
      if (field.lookupType && !details?.isPartialUpdate) sendCheck(field, details);
    },
    [identity, sendCheck, update],
  );

  return {identity, state, change};
}
