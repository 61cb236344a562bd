/*
 * Draws one row of the country list inside the OptionFrame that it shares with other lists. The
 * option carries only a key, and the flag, the name and the dial code are looked up with it. The
 * label on the frame holds the name and the code, so the content inside is marked UNSPOKEN.
 */
import {memo} from 'react';
import {UNSPOKEN} from '../../../ui-foundation/a11y/settings';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {COUNTRIES_DATA} from '../../countries/countries';
import {OptionFrame, type OptionRowProps} from '../select/SelectBoxOption';
import {selectStyles} from '../select/selectStyles';
import {Flag} from './Flag';

const styles = StyleSheet.generate(({colors}) => ({
  content: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 52},
  name: {flexShrink: 1},
  dialCode: {color: colors.textSecondary},
}));

/** One country in the list: flag, name and dial code. */
export const CountryCodeOption = memo(function CountryCodeOption(props: OptionRowProps) {
  // The option's value has to be a key of COUNTRIES_DATA, as the next line takes the result apart.
  const country = COUNTRIES_DATA[String(props.item.value)];
  const {name, dialCode} = country;
  // The blank in front parts the code from the name, since both run on in one text.
  const shownCode = ` +${dialCode}`;
  return (
    <OptionFrame {...props} label={`${name}, ${dialCode}`}>
      <Accessibility.View style={styles.content} accessibilityConfig={UNSPOKEN}>
        <Flag country={country} />
        <Accessibility.Text
          style={[selectStyles.labelText, styles.name, props.isSelected && selectStyles.selectedLabel]}
        >
          {name}
          <Accessibility.Text style={styles.dialCode}>{shownCode}</Accessibility.Text>
        </Accessibility.Text>
      </Accessibility.View>
    </OptionFrame>
  );
});
