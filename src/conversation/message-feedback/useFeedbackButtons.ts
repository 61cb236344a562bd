import {useMemo} from 'react';
import type {FormButton} from '../../forms/Form';
import {useFormattedDynamicMessage} from '../../ui-foundation/intl/IntlProvider';
import {BUTTON_VARIANTS} from '../../ui-foundation/kit/buttons/buttonTypes';
import type {FeedbackConfig} from './feedbackTypes';

const looks = new Map<string | undefined, Partial<FormButton>>([
  // Nobody has to answer anything to get out.
  ['FEEDBACK_CANCEL', {variant: BUTTON_VARIANTS.TERTIARY, isDisabled: false}],
  ['FEEDBACK_SUBMIT', {}],
]);

/** The buttons below the questions after a dislike. Other ones are left out. */
export function useFeedbackButtons({cancelButton, submitButton}: FeedbackConfig): FormButton[] {
  const getText = useFormattedDynamicMessage();
  return useMemo(
    () =>
      [cancelButton, submitButton].flatMap(button => {
        const look = looks.get(button?.id);
        return look ? [{id: button?.id, title: getText(button, 'title'), ...look}] : [];
      }),
    [cancelButton, submitButton, getText],
  );
}
