/*
 * A text field for several lines whose text belongs to the parent: it comes in as comment, and
 * each change goes out through onChange as a string. The only state kept here is the focus, which
 * picks the border.
 */
import {useState} from 'react';
import {TextInputField} from '../../forms/fields/text/TextInputField';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

interface CommentBoxProps {
  comment: string;
  placeholder?: string;
  disabled?: boolean;
  onChange: (comment: string) => void;
}

/**
 * The entry focused must follow box in the style array to replace its hairline border. The box
 * stays 60 high when the border grows to 1, as React Native counts the border as part of the
 * height.
 */
const styles = StyleSheet.generate(({colors, styles: {input}, textTypes}) => ({
  container: {marginTop: 16},
  box: {
    ...textTypes.body_S_light,
    height: 60,
    minHeight: 60,
    borderRadius: 10,
    paddingTop: 12,
    paddingBottom: 8,
    paddingHorizontal: 12,
    color: input.default.color,
    backgroundColor: input.default.backgroundColor,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.fossil,
  },
  focused: {borderWidth: 1, borderColor: colors.primary},
}));

/**
 * Leaves out the visible label, while the field still gets its name. Being outside the component,
 * it is the same function at every render.
 */
const noLabel = () => null;

/** Room for a word beside a rating. */
export function CommentBox({comment, placeholder, disabled, onChange}: CommentBoxProps) {
  const {formatMessage} = useIntl();
  const [isFocused, setFocused] = useState(false);
  return (
    <TextInputField
      multiline
      fieldName="comment"
      name={formatMessage(A11Y_MESSAGES.a11y_enterFeedback)}
      renderLabel={noLabel}
      value={comment}
      placeholder={placeholder}
      disabled={disabled}
      onChange={(_, text) => onChange(String(text))}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      fieldContainerStyle={styles.container}
      style={[styles.box, isFocused && styles.focused]}
    />
  );
}
