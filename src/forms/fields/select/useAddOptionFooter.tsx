/*
 * Gives a list of options a button below it, and a second sheet in which the user types an option
 * of their own. The button shows that sheet through a ref, the text lives in the hook's state, and
 * both "Done" and the submit key run `add`. The list is not changed here: whoever owns `options`
 * takes the new one from the details of `onChange`.
 */
import {useRef, useState} from 'react';
import {BottomSheet} from '../../../shell/sheets/BottomSheet';
import {defineMessages} from '../../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import type {BottomSheetHandle} from '../../../ui-foundation/kit/overlays/BaseBottomSheet';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import type {ChangeDetails, Option} from '../../model/types';
import {formStyles, NO_RING} from '../formStyles';
import {describeTextField} from '../text/spokenField';
import type {SelectBoxOptionsProps} from './SelectBoxOptions';
import {SheetHeader} from './SheetHeader';
import {selectStyles} from './selectStyles';

interface AddOptionFooter {
  options: readonly Option[];
  /** The selected options, which stay as they are. */
  value: readonly Option[];
  /**
   * For an added option the selection is passed on unchanged, and the option itself is in
   * `details.addedOption`; adding does not select it.
   */
  onChange: (selection: readonly Option[], details: ChangeDetails) => void;
  isCreatable?: boolean;
}

const messages = defineMessages({addOption: 'Add Option', cancelCta: 'Cancel'});

const SHEET_HEIGHT = 200;

const styles = StyleSheet.generate(() => ({
  button: {width: '50%', minHeight: 44, alignItems: 'flex-end', justifyContent: 'center'},
  input: {height: 60, marginHorizontal: 12, width: 'auto'},
}));

/** Below the options, what lets the user add one of their own; nothing where only the given ones count. */
export function useAddOptionFooter({
  options,
  value,
  onChange,
  isCreatable,
}: AddOptionFooter): Pick<SelectBoxOptionsProps, 'renderFooter' | 'nextSheet'> {
  const {formatMessage} = useIntl();
  const sheet = useRef<BottomSheetHandle>(null);
  const [text, setText] = useState('');
  // Stands below the hooks, since React needs the same ones to run in each render, even if
  // `isCreatable` changes.
  if (!isCreatable) return {};

  const name = formatMessage(messages.addOption);
  const add = () => {
    const label = text.trim();
    // Blank text and a value that is already there add nothing, yet the sheet is hidden all the
    // same. Beside an option "Red", the text " Red " is trimmed and found, while "red" counts as
    // new.
    if (label && !options.some(option => option.value === label)) {
      // The label serves as the value too. By `manuallyCreated` the option is recognized when a
      // controlling field narrows the list, and kept.
      const addedOption = {label, value: label, manuallyCreated: true};
      onChange(value, {action: 'add-option', addedOption});
    }
    sheet.current?.hide();
  };

  return {
    renderFooter: () => (
      <Accessibility.Button onPress={() => sheet.current?.show()} style={styles.button}>
        <Accessibility.Text style={selectStyles.headerButton}>{name}</Accessibility.Text>
      </Accessibility.Button>
    ),
    nextSheet: (
      <BottomSheet ref={sheet} height={SHEET_HEIGHT} holdsInput>
        <SheetHeader
          title={name}
          cancelLabel={formatMessage(messages.cancelCta)}
          onCancel={() => sheet.current?.hide()}
          onDone={add}
        />
        <Accessibility.TextInput
          autoFocus
          value={text}
          onChangeText={setText}
          onSubmitEditing={add}
          accessibilityConfig={{accessibilityLabel: describeTextField({formatMessage}, {name, typed: text})}}
          style={[formStyles.inputBox, formStyles.inputText, styles.input, NO_RING]}
        />
      </BottomSheet>
    ),
  };
}
