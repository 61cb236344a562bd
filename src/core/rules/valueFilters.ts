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

export interface LogOptions {
  logOnSuccess?: boolean;
  logOnFailure?: boolean;
}

export type Matches = (values: ValueMap, log: LogOptions) => boolean;

type Test = (current: unknown, filter: VisibilityFilter) => boolean;

const onFirstValue =
  (test: (target: unknown, current: unknown) => boolean): Test =>
  (current, {values}) =>
    test(values?.[0], current);

const matchesPattern: Test = (current, {values, details}) => {
  const match = details?.valueAdditional?.isJsRegex === true ? matchRegex : matchWildcard;
  return (values ?? []).some(pattern => match(pattern, current));
};

const isIn: Test = (current, {values}) => isMember(values ?? [], current);

const TESTS = new Map<string | undefined, {name: string; test: Test}>([
  ['LT', {name: 'Range', test: onFirstValue(matchLessThan)}],
  [
    'LTE',
    {
      name: 'Range',
      test: onFirstValue((target, current) => matchLessThan(target, current) || matchEqual(target, current)),
    },
  ],
  ['GT', {name: 'Range', test: onFirstValue(matchGreaterThan)}],
  [
    'GTE',
    {
      name: 'Range',
      test: onFirstValue(
        (target, current) => matchGreaterThan(target, current) || matchEqual(target, current),
      ),
    },
  ],
  ['EQUALS', {name: 'Range', test: onFirstValue(matchEqual)}],
  ['NOT_EQUALS', {name: 'Range', test: onFirstValue((target, current) => !matchEqual(target, current))}],
  ['EXISTS', {name: 'Range', test: current => !hasNoItems(current)}],
  ['MISSING', {name: 'Range', test: hasNoItems}],
  ['REGEX', {name: 'Regex', test: matchesPattern}],
  ['IN', {name: 'In', test: isIn}],
  ['CONTAINS', {name: 'In', test: isIn}],
  ['NIN', {name: 'NotIn', test: (current, {values}) => isNoMember(values ?? [], current)}],
]);
const UNKNOWN_TYPE = {name: 'Range', test: () => false};

/** The test of one field's current value against the values of a filter. */
export function createValueFilter(filter: VisibilityFilter): Matches {
  const {name, test} = TESTS.get(filter.filterType) ?? UNKNOWN_TYPE;
  return (currentValueMap, {logOnSuccess, logOnFailure}) => {
    const current = getValueFromCurrentValueMap({currentValueMap, filter});
    const isMatch = test(current, filter);
    if (isMatch ? logOnSuccess : logOnFailure) {
      logMessage(
        `${name} Filter ${isMatch ? 'succeed' : 'failed'} for ${filter.field} with value ${current}`,
      );
    }
    return isMatch;
  };
}
