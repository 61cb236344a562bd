import type {KeyboardTypeOptions, StyleProp, TextInputProps, View, ViewStyle} from 'react-native';
import type {ChangeField, FormField, Option} from '../model/types';
import type {FormatText} from '../validation/formatters';
import type {FieldError} from '../validation/validationErrors';

/** What a screen reader is led to, and what is scrolled into view. */
export type FieldNode = View | null;

/** What the form hands to the view of each field, beside everything that the field's record says. */
export interface FieldProps extends FormField {
  /** In the shape that goes with the type; absent when the field has no value. */
  value?: unknown;
  /** The options as other fields have narrowed them. */
  picklistValues?: Option[];
  /** What was wrong with it when the form was last sent. */
  error?: FieldError;
  disabled?: boolean;
  /** The form was sent. */
  isNonInteractive?: boolean;
  /** Further styles for all fields of this type, from the form's owner. */
  fieldStyle?: Readonly<Record<string, StyleProp<ViewStyle>>>;
  /** Takes the whole new value. */
  onChange: ChangeField;
  setAccessibilityRef?: (node: FieldNode) => void;
  /** Its text input has taken the focus. */
  setFocusField?: (fieldName: string) => void;
}

/** What a type of field adds to a text input. */
export interface TextEntryProps {
  formatText?: FormatText;
  keyboardType?: KeyboardTypeOptions;
  autoComplete?: TextInputProps['autoComplete'];
  secureTextEntry?: boolean;
  multiline?: boolean;
}
