import type {VisibilityFilter} from '../types';
import {hasNoItems, isPresent} from '../utils/objects';
import {entryOf, getValueFromCurrentValueMap, isProfileCustomField, type ValueMap} from './currentValue';
import {FILTER_FIELDS as FIELDS} from './filterTables';
import {createValueFilter, type Matches} from './valueFilters';

export interface FilterAction {
  /** Whether the condition holds for the current values. */
  matches: Matches;
  /** Ends the subscriptions of this action and of all below it. */
  clear(): void;
}

export type FilterBuilder = (filter: VisibilityFilter, options?: FilterOptions) => FilterAction;

export interface FilterOptions {
  /** Builds the members of groups and dependent filters. */
  getFilterBuilder?: FilterBuilder;
  /** Called once for each filter on a known field. What it returns ends the subscription. */
  subscribe?(filter: VisibilityFilter, parentFilter?: VisibilityFilter): (() => void) | undefined;
  parentFilter?: VisibilityFilter;
}

type FieldFilter = (
  filter: VisibilityFilter,
  options: FilterOptions & {getFilterBuilder: FilterBuilder},
) => {matches: Matches; clear?(): void};

/** Asks the value filter with what `choose` makes of the current values. */
const withValues =
  (choose: (values: ValueMap, filter: VisibilityFilter, options: FilterOptions) => ValueMap): FieldFilter =>
  (filter, options) => {
    const matches = createValueFilter(filter);
    return {matches: (values, log) => matches(choose(values, filter, options), log)};
  };

const generic = withValues(values => values);

/** The rule itself can carry the value that it is tested with. */
const withDetail = (key: string, detail: 'noOfAgentsAvailable' | 'numberOfPendingCases') =>
  withValues((values, {details}) => (isPresent(details?.[detail]) ? {[key]: details?.[detail]} : values));

const businessHours = withValues((currentValueMap, filter) => {
  const current = getValueFromCurrentValueMap({currentValueMap, filter});
  return {[FIELDS.BUSINESS_HOURS]: filter.details?.timeToBusinessHours ?? current};
});

const scrollDepth = withValues((values, {field = '', details}) => {
  const depth = entryOf(values, field) as {scrollDepth?: number; scrollPercent?: number} | undefined;
  const isInPixels = details?.valueAdditional?.valueType === 'PIXEL';
  return {[field]: isInPixels ? depth?.scrollDepth : depth?.scrollPercent};
});

const isZero: FieldFilter = filter => ({
  matches: currentValueMap => getValueFromCurrentValueMap({currentValueMap, filter}) === 0,
});

/** What the user did with the intercept that a filter names first. */
function interceptOf(values: ValueMap, {field = '', values: ids}: VisibilityFilter) {
  const intercepts = (entryOf(values, field) ?? {}) as ValueMap;
  return entryOf(intercepts, String(ids?.[0])) as {actionTime?: number} | undefined;
}

const intercept: FieldFilter = (filter, options) => {
  const {field = '', details} = filter;
  const matchesId = createValueFilter(filter);
  let dependent: FilterAction | undefined;
  return {
    matches(values, log) {
      const isMatch = matchesId({[field]: interceptOf(values, filter) ? filter.values?.[0] : ''}, log);
      if (!isMatch || !details?.dependentFilter || hasNoItems(details.dependentFilter)) return isMatch;
      dependent ??= options.getFilterBuilder(details.dependentFilter, {...options, parentFilter: filter});
      return dependent.matches(values, log);
    },
    clear: () => dependent?.clear(),
  };
};

const INTERCEPT_FIELDS: (string | undefined)[] = [
  FIELDS.INTERCEPT_CLOSED_IN_SESSION_KEY,
  FIELDS.INTERCEPT_ENGAGED_IN_SESSION_KEY,
];

/** The time since the user acted on the intercept that this filter depends on. */
const dependentDuration = withValues((values, _, {parentFilter}) => {
  if (!parentFilter || !INTERCEPT_FIELDS.includes(parentFilter.field)) return values;
  const {actionTime} = interceptOf(values, parentFilter) ?? {};
  return {...values, [FIELDS.DEPENDENT_DURATION_KEY]: Date.now() - (actionTime || 0)};
});

const FIELD_FILTERS = new Map<string | undefined, FieldFilter>([
  [FIELDS.AVAILABLE_AGENTS, withDetail(FIELDS.AVAILABLE_AGENTS, 'noOfAgentsAvailable')],
  [FIELDS.AGENT_OUT_OF_CAPACITY, withDetail(FIELDS.AGENT_OUT_OF_CAPACITY, 'numberOfPendingCases')],
  [FIELDS.BUSINESS_HOURS, businessHours],
  [FIELDS.IS_CONVERSATION_OPEN, generic],
  [FIELDS.DEPENDENT_DURATION_KEY, dependentDuration],
  [FIELDS.INTERCEPT_CLOSED_IN_SESSION_KEY, intercept],
  [FIELDS.INTERCEPT_ENGAGED_IN_SESSION_KEY, intercept],
  [FIELDS.CURRENT_URL, generic],
  [FIELDS.TOTAL_TIME_SPENT, generic],
  [FIELDS.ACTIVE_TIME_SPENT, generic],
  [FIELDS.INACTIVE_TIME_SPENT, generic],
  [FIELDS.DEVICE_TYPE, generic],
  [FIELDS.USER_IP_DETAILS_COUNTRY, generic],
  [FIELDS.USER_IP_DETAILS_CITY, generic],
  [FIELDS.USER_IP_DETAILS_REGION, generic],
  [FIELDS.HORIZONTAL_PAGE_SCROLL_DEPTH, scrollDepth],
  [FIELDS.VERTICAL_PAGE_SCROLL_DEPTH, scrollDepth],
  [FIELDS.TIME_SPENT_ON_SESSION, isZero],
  [FIELDS.NUM_SNOOZE_ALLOWED, isZero],
]);

type Condition = Pick<VisibilityFilter, 'filterType' | 'values'>;

/** Fields whose values are times or counts, while the server's rules ask them for true or false. */
const CONDITIONS = new Map<string | undefined, {whenTrue: Condition; whenFalse: Condition}>([
  [
    FIELDS.BUSINESS_HOURS,
    {whenTrue: {filterType: 'LTE', values: [0]}, whenFalse: {filterType: 'GT', values: [0]}},
  ],
  [
    FIELDS.IS_CONVERSATION_OPEN,
    {whenTrue: {filterType: 'GTE', values: [1]}, whenFalse: {filterType: 'LTE', values: [0]}},
  ],
]);

function rewrite(filter: VisibilityFilter): VisibilityFilter {
  const conditions = CONDITIONS.get(filter.field);
  if (!conditions || filter.filterType !== 'IN') return filter;
  return {...filter, ...(filter.values?.[0] ? conditions.whenTrue : conditions.whenFalse)};
}

/** Nothing when the filter's field is not one of those that the engine knows. */
export function createFieldFilter(
  given: VisibilityFilter,
  options: FilterOptions & {getFilterBuilder: FilterBuilder},
): FilterAction | undefined {
  const create = FIELD_FILTERS.get(given.field) ?? (isProfileCustomField(given.field) ? generic : undefined);
  if (!create) return undefined;

  const filter = rewrite(given);
  const {matches, clear} = create(filter, options);
  const parentFilter = filter.field === FIELDS.DEPENDENT_DURATION_KEY ? options.parentFilter : undefined;
  const unsubscribe = options.subscribe?.(filter, parentFilter);
  return {
    matches,
    clear() {
      unsubscribe?.();
      clear?.();
    },
  };
}
