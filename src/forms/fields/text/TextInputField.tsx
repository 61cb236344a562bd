/*
 * Draws a text field: a label, a pressable box and the input in it. The text shown comes from
 * `value` alone; an edit runs through `change`, which may reshape it, and is seen once the parent
 * passes it back. A press focuses the input after a short delay, and the focus then decides on the
 * looks and, outside iOS, on whether touches reach the input. One description for screen readers
 * is made for both, and the box gets it where `isBoxSpoken` says so.
 */
import {memo, type ReactNode, useEffect, useRef, useState} from 'react';
import type {StyleProp, TextInput, TextInputChangeEvent, TextStyle, View, ViewStyle} from 'react-native';
import {platform} from '../../../platform/platform';
import {accessibilityRoles} from '../../../ui-foundation/a11y/roles';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {useChatScrollHelpers} from '../../../ui-foundation/contexts/chatScrollHelpers';
import {useIntl, useIntlContext} from '../../../ui-foundation/intl/IntlProvider';
import {stripHtml} from '../../../ui-foundation/intl/stripHtml';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {isBoxSpoken} from '../../../ui-foundation/kit/accessible/TextInput';
import {useScaledPlaceholder} from '../../../ui-foundation/kit/useScaledPlaceholder';
import {toLatinDigits} from '../../validation/formatters';
import {getErrorLabel} from '../../validation/validationErrors';
import {useFormContext} from '../contexts';
import type {FieldProps, TextEntryProps} from '../fieldProps';
import {formStyles, formVariables, NO_RING} from '../formStyles';
import {InputLabel} from '../InputLabel';
import {describeTextField} from './spokenField';
import {useSteadyCursor} from './useSteadyCursor';

export interface TextInputFieldProps extends FieldProps, TextEntryProps {
  onFocus?: () => void;
  onBlur?: () => void;
  /** In place of the usual label. */
  renderLabel?: () => ReactNode;
  /**
   * Comes last in the input's styles, and so overrides those for errors, focus and disabled
   * fields.
   */
  style?: StyleProp<TextStyle>;
  /**
   * For the outermost view, label included; `textInputButtonStyle` is for the pressable box, and
   * `textInputContainerStyle` for the view right around the input.
   */
  fieldContainerStyle?: StyleProp<ViewStyle>;
  textInputButtonStyle?: StyleProp<ViewStyle>;
  textInputContainerStyle?: StyleProp<ViewStyle>;
}

/** The press is over by then, and the keyboard does not get in its way. */
const FOCUSES_AFTER = 100;

/**
 * With these the text goes through `toLatinDigits` before it is formatted or reported.
 */
const NUMERIC_KEYBOARDS = ['numeric', 'number-pad', 'phone-pad'];

/**
 * Memoized, so a parent that is drawn again does not redraw it as long as the props are the same
 * ones. A callback or style created in each render of the parent would undo that.
 */
export const TextInputField = memo(function TextInputField({
  name,
  fieldName,
  value,
  error,
  mandatory,
  disabled,
  isNonInteractive,
  placeholder: hint,
  format,
  formatText,
  keyboardType,
  autoComplete,
  secureTextEntry,
  multiline,
  onChange,
  onFocus,
  onBlur,
  setFocusField,
  setAccessibilityRef,
  renderLabel,
  style,
  fieldContainerStyle,
  textInputButtonStyle,
  textInputContainerStyle,
}: TextInputFieldProps) {
  const intl = useIntl();
  const {direction} = useIntlContext();
  const scrollHelpers = useChatScrollHelpers();
  const [isFocused, setFocused] = useState(false);
  const input = useRef<TextInput>(null);
  // The timer that `press` started, in a ref so that the next press or the unmounting can cancel
  // it without a render.
  const focusing = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(focusing.current), []);

  // Null and undefined become an empty text, which keeps the input controlled; a 0 stays, as "0".
  const text = String(value ?? '');
  // The selection is undefined except right after formatting has changed an edit before the end of
  // the text, so otherwise the input moves its cursor by itself.
  const {selection, noteEdit} = useSteadyCursor(text);
  const {isSecure} = useFormContext();
  // Some phones and browsers have the spelling checked by a service elsewhere.
  const isProse = !(isSecure || secureTextEntry || keyboardType || autoComplete);
  // Without a keyboard type the empty text is looked up, which is not in the list.
  const isNumeric = NUMERIC_KEYBOARDS.includes(keyboardType ?? '');
  const {placeholder, onInputLayout} = useScaledPlaceholder({
    // In a form that was sent it would pass for an answer.
    placeholder: isNonInteractive ? undefined : hint,
    multiline,
    fontSize: formVariables.inputFontSize,
  });

  const press = () => {
    // A press on the text that is being edited only moves the cursor.
    if (isFocused) return;
    // Two quick presses leave one timer, that of the second.
    clearTimeout(focusing.current);
    focusing.current = setTimeout(() => input.current?.focus(), FOCUSES_AFTER);
  };

  const change = (event: TextInputChangeEvent) => {
    scrollHelpers?.keepFieldInView();
    // Done before the formatting, so that the formatter and the parent get the same digits
    // whatever keyboard they came from.
    const typed = isNumeric ? toLatinDigits(event.nativeEvent.text) : event.nativeEvent.text;
    // Noted before the parent answers with the new text, as the hook compares the two. If "1239
    // 45" with the cursor at 4 is reshaped into "123 945", four characters are counted, the blank
    // is skipped, and the cursor goes to 5, behind the 9.
    if (formatText) noteEdit(event);
    // The formatter also gets the text from before the edit, by which it can tell a deletion from
    // an addition.
    onChange(fieldName, formatText ? formatText(typed, text, format) : typed);
  };

  // A secret text of four characters is described as "****", so its length is all that this label
  // gives away.
  const reading = {
    accessibilityRole: accessibilityRoles.none,
    accessibilityLabel: describeTextField(intl, {
      name,
      mandatory,
      error: getErrorLabel({error, intl}),
      typed: secureTextEntry ? '*'.repeat(text.length) : text,
      placeholder: platform.isIOS ? placeholder : undefined,
    }),
  };
  // One of the two nodes is reported as the target for the screen reader: the box where it is
  // spoken, otherwise the input. The input is kept in `input` either way, because `press` focuses
  // it. When a node goes away, React calls its function with null, which clears what was
  // registered.
  const registerBox = (node: View | null) => setAccessibilityRef?.(node);
  const registerInput = (node: TextInput | null) => {
    input.current = node;
    if (!isBoxSpoken()) setAccessibilityRef?.(node as unknown as View | null);
  };

  return (
    <Accessibility.View style={[{width: '100%'}, fieldContainerStyle]}>
      {renderLabel ? (
        renderLabel()
      ) : (
        <InputLabel name={name} mandatory={mandatory} error={error} focused={isFocused} />
      )}
      <Accessibility.Pressable
        ref={isBoxSpoken() ? registerBox : undefined}
        disabled={disabled}
        // Its input is what the keyboard reaches.
        tabIndex={-1}
        onPress={press}
        style={textInputButtonStyle}
        accessibilityConfig={isBoxSpoken() ? reading : {accessible: false, accessibilityRole: 'none'}}
      >
        <Accessibility.View
          // Until it is being edited, a touch belongs to the box, which also scrolls the field above the keyboard.
          style={[{pointerEvents: platform.isIOS || isFocused ? 'auto' : 'none'}, textInputContainerStyle]}
        >
          <Accessibility.TextInput
            ref={registerInput}
            id={`${testConstants.templateTextInput}${stripHtml(name)}`}
            accessibilityConfig={reading}
            value={text}
            selection={selection}
            editable={!disabled}
            keyboardType={keyboardType}
            autoComplete={autoComplete}
            autoCapitalize={keyboardType === 'email-address' ? 'none' : undefined}
            autoCorrect={isProse}
            spellCheck={isProse}
            secureTextEntry={secureTextEntry}
            multiline={multiline}
            placeholder={platform.isAndroid && text ? '' : placeholder}
            placeholderTextColor={formVariables.placeholderColor}
            onLayout={onInputLayout}
            // On iOS it takes the press for itself.
            onPress={disabled ? undefined : press}
            onChange={change}
            onFocus={() => {
              // From now on `press` does nothing, and the box lets touches through. The caller's
              // `onFocus` runs last, when the field has already been named as the focused one.
              setFocused(true);
              scrollHelpers?.keepFieldInView();
              setFocusField?.(fieldName);
              onFocus?.();
            }}
            onBlur={() => {
              // A press focuses the input again from here on. `setFocusField` is not called, so
              // leaving the field does not change what it was told.
              setFocused(false);
              onBlur?.();
            }}
            style={[
              formStyles.inputBox,
              formStyles.inputText,
              direction === 'rtl' && {textAlign: 'right'},
              isNumeric && formStyles.digits,
              Boolean(error) && formStyles.wrongInput,
              multiline && formStyles.textArea,
              disabled && formStyles.disabledInput,
              isFocused && formStyles.focusedInput,
              NO_RING,
              style,
            ]}
          />
        </Accessibility.View>
      </Accessibility.Pressable>
    </Accessibility.View>
  );
});
