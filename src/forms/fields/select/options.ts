import {getParsedMessage} from '../../../ui-foundation/intl/text';
import type {Option} from '../../model/types';

/** The options whose label contains the text, whatever its case, blanks and punctuation. */
export function filterSearchOptions({
  searchText,
  options,
}: {
  searchText: string;
  options: readonly Option[];
}): readonly Option[] {
  const wanted = getParsedMessage(searchText);
  return wanted ? options.filter(({label}) => getParsedMessage(label ?? '').includes(wanted)) : options;
}

/** The options that the values stand for. One that is not known, or not yet, has no label, and stays selected. */
export function getOptionsFromValues(
  values: readonly unknown[] | undefined,
  options: readonly Option[] | undefined,
): Option[] {
  const byValue = new Map(options?.map(option => [option.value, option]));
  return (values ?? []).map(value => byValue.get(value) ?? {value, label: ''});
}

/** The selected options that a list lacks, in front of it. */
export function addSelectedOptionIntoOptionList(
  options: readonly Option[],
  selected: readonly Option[] = [],
): Option[] {
  const known = new Set(options.map(({value}) => value));
  return [...selected.filter(({value}) => !known.has(value)), ...options];
}
