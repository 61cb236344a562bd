/*
 * Turns a filter into a function that tests the current value of its field. The filter type picks
 * a test from a table once, when the function is built; each later call looks up the current
 * value, runs the test and logs the outcome if asked to.
 */
import {logMessage} from '../logger/debugLog';
import type {VisibilityFilter} from '../types';
import {hasNoItems} from '../utils/objects';
import {
  isMember,
  isNoMember,
  matchEqual,
  matchGreaterThan,
  matchLessThan,
  matchRegex,
  matchWildcard,
} from './comparison';
import {getValueFromCurrentValueMap, type ValueMap} from './currentValue';
import {FILTER_TYPES as TYPES} from './filterTables';

export interface LogOptions {
  logOnSuccess?: boolean;
  logOnFailure?: boolean;
}

export type Matches = (values: ValueMap, log: LogOptions) => boolean;

type Test = (current: unknown, filter: VisibilityFilter) => boolean;

/**
 * Only the first value takes part, and the arguments swap places: LT with values [3] and a current
 * 2 runs matchLessThan(3, 2). Without values the target is undefined.
 */
const onFirstValue =
  (test: (target: unknown, current: unknown) => boolean): Test =>
  (current, {values}) =>
    test(values?.[0], current);

/**
 * One matching pattern is enough. Only a literal true for isJsRegex chooses expressions over
 * wildcards.
 */
const matchesAnyPattern: Test = (current, {values, details}) => {
  const match = details?.valueAdditional?.isJsRegex === true ? matchRegex : matchWildcard;
  return (values ?? []).some(pattern => match(pattern, current));
};

const isIn: Test = (current, {values}) => isMember(values ?? [], current);

/**
 * The names serve the log alone. IN and CONTAINS share one test of whether the current value is
 * among the filter's values, so CONTAINS ['ab'] does not match 'a'.
 */
const TESTS = new Map<string | undefined, {name: string; test: Test}>([
  [TYPES.LT, {name: 'Range', test: onFirstValue(matchLessThan)}],
  [
    TYPES.LTE,
    {
      name: 'Range',
      test: onFirstValue((target, current) => matchLessThan(target, current) || matchEqual(target, current)),
    },
  ],
  [TYPES.GT, {name: 'Range', test: onFirstValue(matchGreaterThan)}],
  [
    TYPES.GTE,
    {
      name: 'Range',
      test: onFirstValue(
        (target, current) => matchGreaterThan(target, current) || matchEqual(target, current),
      ),
    },
  ],
  [TYPES.EQUALS, {name: 'Range', test: onFirstValue(matchEqual)}],
  [TYPES.NOT_EQUALS, {name: 'Range', test: onFirstValue((target, current) => !matchEqual(target, current))}],
  [TYPES.EXISTS, {name: 'Range', test: current => !hasNoItems(current)}],
  [TYPES.MISSING, {name: 'Range', test: hasNoItems}],
  [TYPES.REGEX, {name: 'Regex', test: matchesAnyPattern}],
  [TYPES.IN, {name: 'In', test: isIn}],
  [TYPES.CONTAINS, {name: 'In', test: isIn}],
  [TYPES.NIN, {name: 'NotIn', test: (current, {values}) => isNoMember(values ?? [], current)}],
]);
/**
 * A type without a test, or no type at all, never matches.
 */
const UNKNOWN_TYPE = {name: 'Range', test: () => false};

/** The test of one field's current value against the values of a filter. */
export function createValueFilter(filter: VisibilityFilter): Matches {
  const {name, test} = TESTS.get(filter.filterType) ?? UNKNOWN_TYPE;
  return (currentValueMap, {logOnSuccess, logOnFailure}) => {
    const current = getValueFromCurrentValueMap({currentValueMap, filter});
    const isMatch = test(current, filter);
    // The outcome picks its own flag, so with logOnSuccess alone a failure stays silent.
    if (isMatch ? logOnSuccess : logOnFailure) {
      logMessage(
        `${name} Filter ${isMatch ? 'succeed' : 'failed'} for ${filter.field} with value ${current}`,
      );
    }
    return isMatch;
  };
}
