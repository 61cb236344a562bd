import type {ChangeDetails, Option} from '../../model/types';
import type {FieldProps} from '../fieldProps';
import {formStyles} from '../formStyles';
import {SelectBox, type SelectBoxProps} from './SelectBox';
import {useAddOptionFooter} from './useAddOptionFooter';

/** What a picklist field hands to the select that it chooses. */
export interface PicklistSelectProps extends FieldProps {
  isMulti: boolean;
  isCreatable: boolean;
  /** What is wrong with it, in words. */
  errorText?: string;
  onMenuOpen: () => void;
  onMenuClose: () => void;
}

type Source = Pick<
  SelectBoxProps,
  'options' | 'loadingState' | 'onSearchTextChange' | 'handleScrollToBottom' | 'onMenuOpen' | 'onMenuClose'
>;

interface PicklistBoxProps extends Source {
  field: PicklistSelectProps;
  selected: readonly Option[];
  select: (selection: readonly Option[], details?: ChangeDetails) => void;
  /** Only for a moment, so it keeps its look. */
  isWaiting?: boolean;
}

/** The select of a picklist field, wherever its options come from. */
export function PicklistBox({field, selected, select, isWaiting, ...source}: PicklistBoxProps) {
  const {name, isMulti, isCreatable, mandatory, errorText, disabled, setAccessibilityRef} = field;
  const footer = useAddOptionFooter({
    options: source.options,
    value: selected,
    onChange: select,
    isCreatable,
  });
  return (
    <SelectBox
      {...source}
      name={name}
      isMulti={isMulti}
      mandatory={mandatory}
      error={errorText}
      isDisabled={disabled || isWaiting}
      value={selected}
      onChange={select}
      {...footer}
      setAccessibilityRef={setAccessibilityRef}
      containerStyles={[disabled && formStyles.disabledInput, Boolean(errorText) && formStyles.wrongInput]}
    />
  );
}
