import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {messagesViewStyles as styles} from '../messagesViewStyles';

/** Counts down to the limit, and on below it. */
export function CharactersLeft({text, maxCharacters}: {text: string; maxCharacters?: number}) {
  const {formatMessage} = useIntl();
  if (typeof maxCharacters !== 'number') return null;
  const remaining = maxCharacters - text.length;
  const isWithinLimit = remaining >= 0;
  const label = isWithinLimit
    ? A11Y_MESSAGES.a11y_remainingCharactersPositive
    : A11Y_MESSAGES.a11y_remainingCharactersNegative;
  return (
    <Accessibility.View
      id={testConstants.remainingCharacters}
      accessibilityConfig={{
        accessible: true,
        accessibilityLabel: formatMessage(label, {length: Math.abs(remaining)}),
      }}
    >
      <Accessibility.Text
        id={testConstants.remainingCharacters}
        numberOfLines={1}
        style={isWithinLimit ? styles.positiveCount : styles.negativeCount}
      >
        {remaining}
      </Accessibility.Text>
    </Accessibility.View>
  );
}
