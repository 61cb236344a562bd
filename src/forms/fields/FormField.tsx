/*
 * Draws one field of a form: the view that its type calls for, and below it the message about what
 * is wrong. The view gets chosen parts of the record, then what the type adds, then what the form
 * hands in, and a later one wins over an earlier one. Nodes that the view hands up are tied to the
 * outer frame with setFieldFrame and then registered under the field's name, so the field can be
 * found again and scrolled into view together with its name and message.
 */
import {memo, useCallback, useRef} from 'react';
import {View} from 'react-native';
import {UNSPOKEN} from '../../ui-foundation/a11y/settings';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {stripHtml} from '../../ui-foundation/intl/stripHtml';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {setFieldFrame} from '../fieldInView';
import type {FormField as FieldRecord, Option} from '../model/types';
import {getErrorLabel} from '../validation/validationErrors';
import type {FieldNode, FieldProps} from './fieldProps';
import {getFormFieldComponent} from './fieldViews';
import {formStyles} from './formStyles';

interface FormFieldProps
  extends Pick<
    FieldProps,
    'value' | 'error' | 'disabled' | 'isNonInteractive' | 'fieldStyle' | 'onChange' | 'setFocusField'
  > {
  field: FieldRecord;
  options?: Option[];
  registerNode: (fieldName: string, node: FieldNode) => void;
}

/** One field with what is wrong with it. It is drawn anew only when something of its own changes. */
export const FormField = memo(function FormField({
  field,
  options,
  registerNode,
  error,
  ...props
}: FormFieldProps) {
  const intl = useIntl();
  const {fieldName, name, type, mandatory, placeholder, mask, format} = field;
  const {constraints, lookupKey, lookupType, additional} = field;
  const frame = useRef<View>(null);
  // Stays the same function while the field's name and registerNode do. As a ref, a new function
  // on each drawing would be called with null and then with the node again. On null, setFieldFrame
  // does nothing, but registerNode is still told.
  const setAccessibilityRef = useCallback(
    (node: FieldNode) => {
      setFieldFrame(node, frame);
      registerNode(fieldName, node);
    },
    [fieldName, registerNode],
  );
  const fieldView = getFormFieldComponent(field.type);
  // Stands below the hooks, which React needs to run in the same order on each drawing, even when
  // nothing is drawn.
  if (!fieldView) return null;

  const label = getErrorLabel({error, intl});
  return (
    <View ref={frame} onFocus={({target}) => setFieldFrame(target, frame)}>
      <fieldView.View
        // Whatever else a message says of a field, such as styles, stays out.
        {...{fieldName, name, type, mandatory, placeholder, mask, format}}
        {...{constraints, lookupKey, lookupType, additional}}
        {...fieldView.entry}
        {...props}
        picklistValues={options}
        error={error}
        setAccessibilityRef={setAccessibilityRef}
      />
      {label && (
        // The field says it itself.
        <Accessibility.Text
          id={`${testConstants.formError}${stripHtml(field.name)}`}
          accessibilityConfig={UNSPOKEN}
          style={formStyles.error}
        >
          {label}
        </Accessibility.Text>
      )}
    </View>
  );
});
