/*
 * Draws a form from its fields and buttons, and on a press checks the fields that show and hands
 * the values to the owner. What is entered lives in the state from `useFormState`, and each render
 * works out from it which fields show and which buttons are open. A press reads the latest render
 * through a ref and either sets errors, after which the first wrong field with a node is shown, or
 * calls `onAction`. The same pieces go to the built-in layout or to the owner's `renderContainer`.
 */
import {
  memo,
  type ReactNode,
  type Ref,
  type RefObject,
  useCallback,
  useEffect,
  useEffectEvent,
  useMemo,
  useRef,
  useState,
} from 'react';
import {type StyleProp, type Text, View, type ViewStyle} from 'react-native';
import type {TemplateButton as ButtonRecord} from '../core/records';
import {ErrorView} from '../shell/errors/ErrorView';
import {ownValue} from '../state/ownValue';
import {getVisibleForm} from '../state/templates/visibleForm';
import type {DraftPlace, FormDraft} from '../sync/sending/drafts';
import {testConstants} from '../ui-foundation/a11y/testIds';
import {useLatest, usePrevious} from '../ui-foundation/contexts/hooks';
import {useKeyboardVisibility} from '../ui-foundation/contexts/keyboard';
import {RichText, type RichTextProps} from '../ui-foundation/html/RichText';
import {useIntl} from '../ui-foundation/intl/IntlProvider';
import {stripHtml} from '../ui-foundation/intl/stripHtml';
import {Accessibility} from '../ui-foundation/kit/accessible/Accessibility';
import {useSetAccessibilityFocus} from '../ui-foundation/kit/accessible/accessibilityFocus';
import type {PressRecord} from '../ui-foundation/kit/accessible/types';
import {TemplateButton} from '../ui-foundation/kit/buttons/TemplateButton';
import {FieldsStateContextProvider, FormContextProvider} from './fields/contexts';
import {FormField} from './fields/FormField';
import type {FieldNode} from './fields/fieldProps';
import {getFormFieldComponent} from './fields/fieldViews';
import {formStyles, formVariables} from './fields/formStyles';
import {useShowField} from './fields/useShowField';
import {readFields} from './model/readFields';
import {getAdaptedCurrentValues, getHiddenValue} from './model/submittedValues';
import {
  type FormField as FieldRecord,
  type FieldValues,
  type FormSubmitPayload,
  VALIDATION_STATUS,
} from './model/types';
import {useFormState} from './model/useFormState';
import {isFieldEmpty} from './validation/emptiness';
import {type FieldErrors, validateFields} from './validation/fieldChecks';
import {type ErrorDescriptor, getErrorLabel} from './validation/validationErrors';

export type FormButton = ButtonRecord & {
  disabled?: boolean;
  /** Wins over the state of the form: a way out stays open. */
  isDisabled?: boolean;
};

/** By type of field: further styles for all fields of it. */
type FieldStyles = Readonly<Record<string, Readonly<Record<string, StyleProp<ViewStyle>>>>>;

/** The pieces of a form, for an owner that lays them out itself. */
export interface FormPieces {
  renderTitle(props?: Partial<RichTextProps>): ReactNode;
  renderFields(options?: {fieldStyles?: FieldStyles}): ReactNode;
  renderButtons(): ReactNode;
  /** Those that show. */
  fields: readonly FieldRecord[];
  fieldsRefs: RefObject<Record<string, FieldNode>>;
}

export interface FormProps {
  fields: readonly FieldRecord[];
  buttons: readonly FormButton[];
  /** HTML. */
  title?: string;
  /**
   * Without it a press does nothing at all: not even the fields are checked.
   */
  onAction?: (submitted: FormSubmitPayload) => void;
  values?: FieldValues;
  formId?: string;
  /** What is entered is for another server: the chat server never gets it. */
  isSecure?: boolean;
  /** With it, what was entered is there again when the form comes back. */
  draft?: DraftPlace<FormDraft>;
  disabled?: boolean;
  /**
   * Makes the fields non-interactive and draws the buttons as selected, but doesn't close those:
   * `disabled` is needed for that as well.
   */
  submitted?: boolean;
  /** Stands in the place of the whole form. */
  error?: string;
  errorRef?: Ref<Text>;
  /** Why the last press came to nothing. */
  actionError?: ErrorDescriptor;
  /** At the end of the title's row. */
  renderIcon?: () => ReactNode;
  /**
   * Replaces the built-in layout, and `renderIcon` is then not called. The action error still
   * comes after what it returns.
   */
  renderContainer?: (pieces: FormPieces) => ReactNode;
}

/** Fields to fill in, and buttons that send them once they hold what they should. */
export const Form = memo(function Form(props: FormProps) {
  const {error, errorRef} = props;
  return error ? <ErrorView error={error} accessibilityAutoFocusRef={errorRef} /> : <FormView {...props} />;
});

function FormView({
  fields: givenFields,
  buttons,
  title,
  onAction,
  values,
  formId,
  isSecure,
  draft,
  disabled,
  submitted,
  actionError,
  renderIcon,
  renderContainer,
}: FormProps) {
  const intl = useIntl();
  // Leaves out entries that are null, have no name, or are of a type without a component, so they
  // are neither drawn nor checked. A new array is read anew even if it holds the same fields, so
  // an owner does well to keep the same one between renders.
  const knownFields = useMemo(
    () => readFields(givenFields.filter(field => field?.fieldName && getFormFieldComponent(field.type))),
    [givenFields],
  );
  const {identity, state, change} = useFormState({
    formId,
    fields: knownFields,
    isSecure,
    draft,
    initialValues: values,
    isFormSubmitted: submitted,
  });
  const {fields} = identity;
  // Set by a press alone: an edit leaves the errors as they are until the next press.
  const [errors, setErrors] = useState<FieldErrors>(new Map());
  const nodes = useRef<Record<string, FieldNode>>({});
  const registerNode = useCallback((fieldName: string, node: FieldNode) => {
    nodes.current[fieldName] = node;
  }, []);
  useShowFirstWrongField(errors, nodes);
  const setFocusField = useFocusAfterKeyboard(nodes);

  const visibleForm = getVisibleForm({fields, valuesMap: state.valuesMap});
  const visibleFields = useSameFields(visibleForm.fields);
  // Lets `submit` stay the same function while values change, and still read those of the latest
  // render when a button is pressed.
  const latest = useLatest({fields, values, visibleForm, state, onAction});
  const submit = useCallback(
    ({data}: PressRecord<{buttonId?: string}>) => {
      const {fields, values, visibleForm, state, onAction} = latest.current;
      if (!onAction) return;
      // Only fields that show are checked, so a required one that is hidden can't hold the form
      // back.
      const found = validateFields(visibleForm.fields, visibleForm.valuesMap);
      setErrors(found);
      if (found.size > 0) return;
      // Each known field first gets its hidden value, and the values of the visible form are then
      // laid over them. If those hold b alone, a goes out with its hidden value and b as it was
      // entered. Spread the other way round, hidden values would replace what was entered.
      const hiddenValues = fields.map(field => [field.fieldName, getHiddenValue(field, state, values)]);
      const entered = {...Object.fromEntries(hiddenValues), ...visibleForm.valuesMap};
      onAction({
        type: data?.buttonId,
        payload: {
          values: getAdaptedCurrentValues(fields, entered),
          additional: state.additionalMap,
        },
      });
    },
    [latest],
  );

  // `every` is true of an empty list, so a form in which no field shows counts as empty too, and
  // its buttons are closed unless they set `isDisabled` to false. One filled field is enough to
  // count as filled: the rest is left to the checks on a press.
  const isEmpty = visibleFields.every(field =>
    isFieldEmpty(field, ownValue(state.valuesMap, field.fieldName)),
  );
  const isWaiting = state.initialising || state.asyncValidationStatus === VALIDATION_STATUS.VALIDATING;

  const pieces: FormPieces = {
    fields: visibleFields,
    fieldsRefs: nodes,
    renderTitle: props => <RichText richText={title} textStyle={formStyles.title} {...props} />,
    renderFields: ({fieldStyles} = {}) =>
      visibleFields.map(field => (
        <FormField
          key={field.fieldName}
          field={field}
          value={ownValue(state.valuesMap, field.fieldName)}
          options={ownValue(state.optionsMap, field.fieldName)}
          error={errors.get(field.fieldName)}
          disabled={disabled}
          isNonInteractive={submitted}
          fieldStyle={ownValue(fieldStyles, field.type)}
          onChange={change}
          registerNode={registerNode}
          setFocusField={setFocusField}
        />
      )),
    // A button's own size and variant win over the form's, being spread after them, while
    // `selected`, `isDisabled` and `onPress` come later and stay with the form. With `??` an
    // `isDisabled` of false counts: such a button is open in an empty form, where one that leaves
    // it out is closed.
    renderButtons: () =>
      buttons.map((button, index) => (
        <TemplateButton
          // biome-ignore lint/suspicious/noArrayIndexKey: a form's buttons never change places, and may share an id
          key={`${button.id}_${index}`}
          size={formVariables.button.size}
          variant={formVariables.button.variant}
          {...button}
          selected={submitted}
          isDisabled={button.isDisabled ?? (button.disabled || disabled || isEmpty || isWaiting)}
          onPress={submit}
        />
      )),
  };

  const failure = actionError && (
    <Accessibility.Text style={[formStyles.error, formStyles.actionError]}>
      {getErrorLabel({error: {descriptor: actionError}, intl})}
    </Accessibility.Text>
  );

  return (
    <FormContextProvider value={identity}>
      <FieldsStateContextProvider value={state}>
        {renderContainer ? (
          <>
            {renderContainer(pieces)}
            {failure}
          </>
        ) : (
          <FormLayout pieces={pieces} title={title} icon={renderIcon?.()}>
            {failure}
          </FormLayout>
        )}
      </FieldsStateContextProvider>
    </FormContextProvider>
  );
}

interface FormLayoutProps {
  pieces: FormPieces;
  title?: string;
  icon?: ReactNode;
  children?: ReactNode;
}

/**
 * The header is left out when there is neither title nor icon. `children`, here the action error,
 * comes below the buttons.
 */
function FormLayout({pieces, title, icon, children}: FormLayoutProps) {
  return (
    <View style={[formStyles.form, Boolean(icon) && formStyles.formWithIcon]}>
      {Boolean(title || icon) && (
        <View style={[formStyles.header, Boolean(icon) && formStyles.headerWithIcon]}>
          {Boolean(title) && (
            <Accessibility.View
              id={testConstants.formTitle}
              accessibilityConfig={{accessible: true, accessibilityLabel: stripHtml(title)}}
              style={[formStyles.titleBox, Boolean(icon) && formStyles.titleBoxWithIcon]}
            >
              {pieces.renderTitle()}
            </Accessibility.View>
          )}
          {icon}
        </View>
      )}
      <View style={formStyles.fields}>{pieces.renderFields()}</View>
      <View style={formStyles.buttons}>{pieces.renderButtons()}</View>
      {children}
    </View>
  );
}

/** The same list as long as it holds the same fields. */
function useSameFields(fields: readonly FieldRecord[]): readonly FieldRecord[] {
  const last = useRef(fields);
  // Compared by identity and place: a new array with the same records gives back the old array,
  // while another order, or one record made anew, counts as a change.
  const isSame =
    fields.length === last.current.length && fields.every((field, index) => field === last.current[index]);
  if (!isSame) last.current = fields;
  return last.current;
}

/** Some fields say only once they are drawn as wrong what is to be shown of them. */
function useShowFirstWrongField(errors: FieldErrors, nodes: RefObject<Record<string, FieldNode>>) {
  // As an effect event it needn't be a dependency, so a new function alone doesn't show the field
  // again.
  const showField = useEffectEvent(useShowField());
  useEffect(() => {
    // Goes by the order of the errors. Where a is wrong but has no node, and b has one, b is
    // shown; when none has, no timer starts.
    const firstWrong = [...errors.keys()].find(fieldName => nodes.current[fieldName]);
    // The press is over by then, and what it does to the focus.
    const timer = firstWrong && setTimeout(() => showField(nodes.current[firstWrong]));
    // Also stops a timer whose errors have been replaced, or whose form is gone, before it runs.
    return () => clearTimeout(timer);
  }, [errors, nodes]);
}

/**
 * A screen reader is left nowhere when the on-screen keyboard goes: it is led back to the field that was being edited.
 * Who types on a real keyboard moves on by themselves.
 */
function useFocusAfterKeyboard(nodes: RefObject<Record<string, FieldNode>>) {
  const setAccessibilityFocus = useSetAccessibilityFocus();
  // A name and not a node: the node is looked up when the keyboard goes. Nothing here clears it
  // afterwards.
  const focusedField = useRef('');
  const {isKeyboardVisible} = useKeyboardVisibility();
  const wasKeyboardVisible = usePrevious(isKeyboardVisible);

  useEffect(() => {
    // Only the change from shown to gone counts, so a keyboard that never showed moves nothing.
    if (wasKeyboardVisible && !isKeyboardVisible) setAccessibilityFocus(nodes.current[focusedField.current]);
  }, [wasKeyboardVisible, isKeyboardVisible, nodes, setAccessibilityFocus]);
  return useCallback((fieldName: string) => {
    focusedField.current = fieldName;
  }, []);
}
