/*
 * Draws the name of a field above its input, by way of FieldName, which also adds the star of a
 * mandatory one. The styles lie over one another in order, the plain label, then the focused one,
 * then the wrong one, so a field that has both the focus and an error shows the colour of the
 * error.
 */
import {memo} from 'react';
import {UNSPOKEN} from '../../ui-foundation/a11y/settings';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {stripHtml} from '../../ui-foundation/intl/stripHtml';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import type {FieldError} from '../validation/validationErrors';
import {FieldName} from './FieldName';
import {formStyles} from './formStyles';

interface InputLabelProps {
  name?: string;
  mandatory?: boolean;
  error?: FieldError;
  focused?: boolean;
}

/** The label above an input, whose own spoken text says all of it. */
export const InputLabel = memo(function InputLabel({name = '', mandatory, error, focused}: InputLabelProps) {
  return (
    <Accessibility.View
      id={`${testConstants.label}${stripHtml(name)}`}
      accessibilityConfig={UNSPOKEN}
      style={formStyles.labelBox}
    >
      <FieldName
        name={name}
        mandatory={mandatory}
        textStyle={[
          formStyles.label,
          focused && formStyles.focusedLabel,
          Boolean(error) && formStyles.wrongLabel,
        ]}
      />
    </Accessibility.View>
  );
});
