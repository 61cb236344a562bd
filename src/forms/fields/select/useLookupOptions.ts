/*
 * Keeps the options of one field as the server gives them, page by page, in one list for browsing
 * and one for the current search. The actions are memoized and work on `current`, their own copy
 * of the lists, which `update` mirrors into React state for drawing. Loading goes through
 * `onPaginate`, which drops an answer once a later request was made. A selection made while the
 * menu is open is reported as partial, and reported again when the menu closes.
 */
import {useMemo, useState} from 'react';
import {restClient} from '../../../core/rest/restClient';
import {
  asText,
  getUniqueElementsFromArray,
  isPlainRecord,
  isSameContent,
  recordsIn,
} from '../../../core/utils/objects';
import {to} from '../../../core/utils/to';
import {ownValue} from '../../../state/ownValue';
import {useLatest} from '../../../ui-foundation/contexts/hooks';
import {describeForm} from '../../model/filledForm';
import type {ChangeDetails, FieldValues, Option} from '../../model/types';
import {useFieldsStateContext, useFormContext} from '../contexts';
import {addSelectedOptionIntoOptionList} from './options';
import type {LoadingState} from './SelectBoxOptions';

const PAGE_SIZE = 20;

/** Options from the server, as far as they were asked for. */
interface OptionList {
  options: readonly Option[];
  state: LoadingState;
  /**
   * True from the first answer on, even an empty one, and kept when a later page fails.
   */
  isLoaded: boolean;
  /**
   * The page that is loaded when none is named: one behind the page answered last.
   */
  nextPage: number;
  hasMore: boolean;
}

const EMPTY_LIST: OptionList = {
  options: [],
  state: undefined,
  isLoaded: false,
  nextPage: 0,
  hasMore: false,
};

interface Lists {
  /** Without a search. */
  browsed: OptionList;
  /**
   * Emptied when the search text changes, when an option is added and when the menu closes.
   */
  found: OptionList;
  searchText: string;
}

/**
 * What decides whether two requests are the same. The values of the form belong to it because they
 * are sent along, so after a change the same page is asked for again.
 */
interface Request {
  page: number;
  selected: readonly Option[];
  values: FieldValues;
  query: string;
}

interface LookupOptions {
  fieldName: string;
  onChange: (values: unknown[], details: ChangeDetails) => void;
}

const nameOfActiveList = ({searchText}: Lists) => (searchText ? 'found' : 'browsed');

interface OptionsPage {
  options: Option[];
  hasMore: boolean;
}

/**
 * An answer that is no record throws, and reaches `onPaginate` as an error. A row without a name
 * shows its id.
 */
async function fetchPage(body: object): Promise<OptionsPage> {
  const {data} = await restClient.post('/livechat/conversation/lookup', body);
  if (!isPlainRecord(data)) throw new Error('The answer with the options is no record');
  const {result, hasMore} = data;
  return {
    options: recordsIn(result).map(({id, name}) => ({value: asText(id), label: String(name ?? id)})),
    hasMore: Boolean(hasMore),
  };
}

/** The options of a field that the server looks up: page by page, searched by the server, as the rest of the form allows. */
export function useLookupOptions({fieldName, onChange}: LookupOptions) {
  const identity = useFormContext();
  const {valuesMap, additionalMap} = useFieldsStateContext();
  const [isSilentLoading, setSilentLoading] = useState(false);
  const [lists, setLists] = useState<Lists>({browsed: EMPTY_LIST, found: EMPTY_LIST, searchText: ''});
  const latest = useLatest({identity, valuesMap, additionalMap, fieldName, onChange});

  const actions = useMemo(() => {
    // The actions outlive the render that made them, so the `lists` of that render would be out of
    // date in here.
    let current: Lists = {browsed: EMPTY_LIST, found: EMPTY_LIST, searchText: ''};
    let latestRequest: Request | undefined;
    let isOpen = false;
    let isReportDue = false;

    const update = (change: Partial<Lists>) => {
      current = {...current, ...change};
      setLists(current);
    };
    const updateList = (name: 'browsed' | 'found', change: Partial<OptionList>) =>
      update({[name]: {...current[name], ...change}});

    // The values come from the request, so that what is sent is what was compared with the request
    // before.
    const ask = ({page, query, values}: Request) => {
      const {identity, additionalMap, fieldName} = latest.current;
      const {lookupType} = identity.fields.find(field => field.fieldName === fieldName) ?? {};
      const about = describeForm(identity, values, additionalMap);
      return to(fetchPage({lookupType, extraParams: {page, size: PAGE_SIZE, query, fieldName, ...about}}));
    };

    /** Loads a page, the next one when none is named. What was asked for last is not asked for twice. */
    const onPaginate = async (page?: number, selectedOptions: readonly Option[] = []) => {
      // Settled before the wait, so the answer goes to the list that asked, even if the menu is
      // closed meanwhile.
      const name = nameOfActiveList(current);
      // A value that is not known yet has an empty label, and would be a blank row.
      const selected = selectedOptions.filter(({label}) => label);
      const request: Request = {
        page: page ?? current[name].nextPage,
        selected,
        values: latest.current.valuesMap,
        query: current.searchText,
      };
      if (isSameContent(request, latestRequest)) return;
      latestRequest = request;
      updateList(name, {
        state: 'loading',
        options: addSelectedOptionIntoOptionList(current[name].options, selected),
      });

      const [answer, error] = await ask(request);
      // A later request has taken its place, and its answer may be here already.
      if (latestRequest !== request) return;
      if (error) {
        // Forgotten, or else the check above would take another try for a repeat and do nothing.
        latestRequest = undefined;
        updateList(name, {state: 'failed'});
        return;
      }
      // Page 0 starts the list anew, later ones go behind it: 20 options and a full page 1 make
      // 40, if none is there twice.
      const before = request.page > 0 ? current[name].options : [];
      const options = addSelectedOptionIntoOptionList([...before, ...answer.options], selected);
      updateList(name, {
        options: getUniqueElementsFromArray(options, ({value}) => value),
        state: undefined,
        isLoaded: true,
        hasMore: answer.hasMore,
        nextPage: request.page + 1,
      });
    };

    const resetSearch = () => update({found: EMPTY_LIST, searchText: ''});

    return {
      onPaginate,
      /** What is there stays as it is until the answer comes. */
      async onSilentLoad(page?: number, selected?: readonly Option[]) {
        setSilentLoading(true);
        await onPaginate(page, selected);
        setSilentLoading(false);
      },
      onInputChange(searchText: string) {
        // Without this the results of the former text would stand under the new one while its
        // first page loads.
        resetSearch();
        update({searchText});
        onPaginate(0);
      },
      onChange(selection: readonly Option[], {action, addedOption}: ChangeDetails = {}) {
        const values = selection.map(({value}) => value);
        // The search ends, so that the list on show is the one with the new option on top.
        if (action === 'add-option' && addedOption) {
          updateList('browsed', {options: [addedOption, ...current.browsed.options]});
          resetSearch();
        }
        const {valuesMap, fieldName, onChange} = latest.current;
        // Adding an option without a change of the selection ends here. A field without a value
        // counts as an empty selection.
        if (isSameContent(values, ownValue(valuesMap, fieldName) ?? [])) return;
        isReportDue ||= isOpen;
        onChange(values, {selectedValues: selection, action, isPartialUpdate: isOpen});
      },
      onMenuOpen(selected: readonly Option[]) {
        isOpen = true;
        // Options that were loaded are shown again without asking, unless the last try failed.
        if (!current.browsed.isLoaded || current.browsed.state === 'failed') onPaginate(0, selected);
      },
      /** All that was chosen in the open list is checked at once. */
      onMenuClose() {
        isOpen = false;
        resetSearch();
        if (!isReportDue) return;
        isReportDue = false;
        // Read anew, since the form holds the outcome of all the partial changes. This report goes
        // without `isPartialUpdate`.
        const {valuesMap, additionalMap, fieldName, onChange} = latest.current;
        const selectedValues = ownValue(additionalMap, fieldName)?.selectedValues ?? [];
        onChange((ownValue(valuesMap, fieldName) as unknown[] | undefined) ?? [], {selectedValues});
      },
    };
  }, [latest]);

  return {...actions, isSilentLoading, list: lists[nameOfActiveList(lists)]};
}
