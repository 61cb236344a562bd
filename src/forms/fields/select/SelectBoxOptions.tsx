/*
 * Lets the user search a list of options and choose from it. Choices gather in local state that
 * starts from `value`, and reach the caller through `onChange` when Done is pressed; in a single
 * select a press on a row that is not selected reports it at once. The search text filters the
 * given options here, or goes to `onSearchTextChange`, whose owner then supplies the matching
 * ones. The measured height of the sheet decides whether header and footer stay in place or scroll
 * with the list.
 */
import {type ComponentType, type ReactNode, useCallback, useMemo, useState} from 'react';
import {truncate} from '../../../core/utils/truncate';
import {screenReader} from '../../../platform/accessibility/screenReader';
import {ErrorView} from '../../../shell/errors/ErrorView';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {useLatest, useUpdateEffect} from '../../../ui-foundation/contexts/hooks';
import {defineMessages} from '../../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {stripHtml} from '../../../ui-foundation/intl/stripHtml';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {EmptyScreen} from '../../../ui-foundation/kit/EmptyScreen';
import {ListView} from '../../../ui-foundation/kit/lists/ListView';
import {Loader} from '../../../ui-foundation/kit/motion/Loader';
import {SearchBar} from '../../../ui-foundation/kit/SearchBar';
import type {Option} from '../../model/types';
import {filterSearchOptions} from './options';
import {type OptionRowProps, SelectBoxOption} from './SelectBoxOption';
import {SheetHeader} from './SheetHeader';
import {selectStyles as styles} from './selectStyles';

/** How far options that come from elsewhere have come. */
export type LoadingState = 'loading' | 'failed' | undefined;

export interface SelectBoxOptionsProps {
  value: readonly Option[];
  options: readonly Option[];
  /**
   * Gets the whole selection, not just what changed. An empty array means that nothing is chosen.
   */
  onChange: (selection: Option[]) => void;
  onDismiss: () => void;
  isMulti?: boolean;
  renderFooter?: () => ReactNode;
  /** A sheet that the footer opens. Its keyboard moves the footer, and must not take the sheet along. */
  nextSheet?: ReactNode;
  handleScrollToBottom?: () => void;
  /** Searches elsewhere; without it the options themselves are searched. */
  onSearchTextChange?: (text: string) => void;
  loadingState?: LoadingState;
  name?: string;
  /** In place of the usual row. */
  OptionRow?: ComponentType<OptionRowProps>;
}

const messages = defineMessages({
  search: 'Search',
  noResultsFound: 'No results found',
  somethingWentWrong: 'Sorry, Something went wrong! Please try again',
});

/** The same in every language. */
const CANCEL = 'Cancel';
const LONGEST_TITLE = 20;
const VISIBLE_ROWS = 8;
/** Title, search and footer, and below them two rows. */
const LEAST_HEIGHT = 260;

export const shortenTitle = (title: string): string => truncate(title, LONGEST_TITLE);

/** In the place of options that are not there, or below those that are. */
function MissingOptions({loadingState}: {loadingState: LoadingState}) {
  const {formatMessage} = useIntl();
  if (loadingState === 'loading') return <Loader size="large" backgroundStyle={styles.list} />;
  if (loadingState === 'failed') return <ErrorView error={formatMessage(messages.somethingWentWrong)} />;
  // Reached only without a loading state. The list asks for this component only when there is one,
  // so the message does not appear below options that are shown.
  return <EmptyScreen title={formatMessage(messages.noResultsFound)} />;
}

/**
 * The sheet in which options are chosen. Nothing counts before it is done, but for the one choice of a single select.
 * Above the keyboard of a phone that is held sideways title and footer scroll along, or no option would be seen.
 */
export function SelectBoxOptions({
  value,
  options,
  onChange,
  onDismiss,
  isMulti = false,
  renderFooter,
  nextSheet,
  handleScrollToBottom,
  onSearchTextChange,
  loadingState,
  name,
  OptionRow = SelectBoxOption,
}: SelectBoxOptionsProps) {
  const {formatMessage} = useIntl();
  // A copy of `value` from the first render; later changes of the prop do not reach it. As the
  // caller's value stays untouched until `onChange`, cancelling has nothing to undo.
  const [selection, setSelection] = useState<Option[]>([...value]);
  const [searchText, setSearchText] = useState('');
  // Options that were searched elsewhere are shown as they come, because filtering them again
  // could drop hits. A country found by its dial code, for example, has only its name in the
  // label.
  const shown = useMemo(
    () => (onSearchTextChange ? options : filterSearchOptions({searchText, options})),
    [onSearchTextChange, options, searchText],
  );
  // Compared by value, since an option that was loaded again is another object with the same
  // value.
  const selectedValues = new Set(selection.map(({value}) => value));
  const hasOptions = shown.length > 0;
  // Starts at the limit and not at zero, so that the first render, before anything is measured,
  // does not count as tight.
  const [height, setHeight] = useState(LEAST_HEIGHT);
  // With options, a height of 200 is tight and one of 260 is not. Without options there is no list
  // for the header to scroll in, so it has to stay above the search bar.
  const isTight = hasOptions && height < LEAST_HEIGHT;

  // Choosing an option renders again but leaves `shown` the same, so the count is not announced
  // again.
  useUpdateEffect(
    () => screenReader.announce(formatMessage(A11Y_MESSAGES.a11y_resultsUpdated, {count: shown.length})),
    [shown],
  );

  // Read at the time of the press, so that `pressItem` can keep its identity and the memoised rows
  // are not drawn again for a new `onChange`.
  const latest = useLatest({isMulti, onChange});
  const pressItem = useCallback(
    (item: Option, isSelected: boolean) => {
      const {isMulti, onChange} = latest.current;
      // A new choice in a single select goes out at once and replaces the old one. A press on the
      // row that is already chosen goes on to the next step, which takes it out and leaves an
      // empty selection for Done to report.
      if (!isMulti && !isSelected) return onChange([item]);
      // From A and B, a press on A leaves B, and a press on C gives A, B and C. Working from the
      // pending state keeps quick presses from overwriting each other.
      setSelection(pending =>
        isSelected ? pending.filter(other => other.value !== item.value) : [...pending, item],
      );
    },
    [latest],
  );

  // Markup is stripped before the title is shortened, or the cut could fall inside a tag. Without
  // options `onDone` is undefined, so a search without hits cannot be confirmed.
  const header = (
    <SheetHeader
      title={shortenTitle(stripHtml(name))}
      cancelLabel={CANCEL}
      onCancel={onDismiss}
      onDone={hasOptions ? () => onChange(selection) : undefined}
    />
  );
  // Depends on options as the header's Done does: while none are shown, `renderFooter` is not
  // called.
  const footer = hasOptions && renderFooter && (
    <Accessibility.View style={styles.footer}>{renderFooter()}</Accessibility.View>
  );

  return (
    <Accessibility.View
      style={styles.sheet}
      onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
    >
      {!isTight && header}
      <SearchBar
        placeholder={formatMessage(messages.search)}
        debounce={false}
        style={[styles.search, isTight && styles.searchOnTop]}
        onChangeText={text => {
          // Kept here even when the search happens elsewhere, although `shown` then does not
          // depend on it.
          setSearchText(text);
          onSearchTextChange?.(text);
        }}
      />
      {hasOptions ? (
        <ListView
          style={styles.list}
          data={shown}
          extraProps={selection}
          initialNumToRender={VISIBLE_ROWS}
          keyExtractor={(item, index) => `${item.value}_${index}`}
          onEndReached={handleScrollToBottom}
          ListHeaderComponent={isTight ? header : null}
          renderFooter={() => (
            <>
              {loadingState && <MissingOptions loadingState={loadingState} />}
              {isTight && footer}
            </>
          )}
          renderRow={(item, index) => (
            <OptionRow
              item={item}
              isMulti={isMulti}
              isSelected={selectedValues.has(item.value)}
              itemIndex={index}
              totalItems={shown.length}
              onItemPress={pressItem}
            />
          )}
        />
      ) : (
        <MissingOptions loadingState={loadingState} />
      )}
      {!isTight && footer}
      {nextSheet}
    </Accessibility.View>
  );
}
