/*
 * Checks the rules through their results: a condition is built into an action, asked against a
 * flat record of values, and the answer compared. The wildcard matcher and the search for a field
 * name are called directly. The cases go from single comparisons and patterns to fields with a
 * meaning of their own and then to groups.
 */
import {describe, expect, test, vi} from 'vitest';
import type {VisibilityFilter} from '../types';
import {matchWildcard} from './comparison';
import {createFilterAction, hasFieldNamePresentInFilter} from './filterActions';

const matches = (filter: VisibilityFilter, values: Record<string, unknown> = {}) =>
  createFilterAction(filter).matches(values, {});

/** A condition on a field that the engine does not treat specially. */
const onField = (filterType: string, ...values: unknown[]): VisibilityFilter => ({
  field: 'x',
  filterType,
  values,
});

describe('comparisons', () => {
  // Each row holds type, filter values, current value and expected answer. An undefined current
  // value satisfies NOT_EQUALS 5 but not NIN 1. EXISTS fails for the number 5 and holds for 'a',
  // since it asks whether the value has items.
  test.each([
    ['LT', [3], 2, true],
    ['LT', [3], 2.5, false],
    ['LTE', [3], 3, true],
    ['GT', [2.5], 3, false],
    ['GTE', [2], 3, true],
    ['LT', [10], '9 agents', true],
    ['LT', [10], 'nine', false],
    ['GTE', [10], 'nine', false],
    ['NOT_EQUALS', [10], 'nine', true],
    ['GT', ['b'], 'c', true],
    ['EQUALS', [true], true, false],
    ['NOT_EQUALS', [true], true, true],
    ['LTE', [], 5, true],
    ['GTE', [], 5, false],
    ['NOT_EQUALS', [5], undefined, true],
    ['LT', [5], null, false],
    ['EXISTS', [], 5, false],
    ['MISSING', [], 5, true],
    ['EXISTS', [], 'a', true],
    ['CONTAINS', ['ab'], 'a', false],
    ['IN', [1, 'a'], 'a', true],
    ['NIN', [1], 2, true],
    ['NIN', [1], undefined, false],
    ['UNKNOWN', [1], 1, false],
  ])('%s %j of %j: %s', (filterType, values, current, isMatch) => {
    expect(matches(onField(filterType, ...values), {x: current})).toBe(isMatch);
  });

  test('a membership test without values does not fail', () => {
    // The cast gets null past the type check. With nothing to compare against, IN fails and NIN
    // holds.
    expect(matches({field: 'x', filterType: 'IN', values: null as never}, {x: 1})).toBe(false);
    expect(matches({field: 'x', filterType: 'NIN'}, {x: 1})).toBe(true);
  });
});

describe('patterns', () => {
  // A pattern has to cover the whole value, and a dot stands for itself. The texts between stars
  // can't share characters: 'a*a' needs two letters, so 'a' alone fails.
  test.each([
    ['help*page', 'helppage', true],
    ['help*page', 'help/faq/page', true],
    ['help*page', 'my help page', false],
    ['a**b', 'a--b', true],
    ['help', 'Help', false],
    ['*.example', 'chatxexample', false],
    ['a*a', 'a', false],
    ['a*b*b', 'ab', false],
    ['*b*', 'a\nb', false],
    ['*', '', true],
  ])('"%s" on "%s": %s', (pattern, value, isMatch) => {
    expect(matchWildcard(pattern, value)).toBe(isMatch);
  });

  test('many stars take no time', () => {
    const start = performance.now();
    // The value has no b, so the match must fail; trying every way to spread the stars over 5000
    // letters would take far longer than the limit.
    expect(matchWildcard('*a*a*a*a*a*a*a*a*b', 'a'.repeat(5000))).toBe(false);
    expect(performance.now() - start).toBeLessThan(5_000);
  });

  test('a broken expression is skipped, the others are still tried', () => {
    const details = {valueAdditional: {isJsRegex: true}};
    // The lone parenthesis does not compile. The second expression finds 'bcd' within 'abcd', so
    // unlike a wildcard it need not cover the whole value.
    expect(matches({...onField('REGEX', '(', 'b.d'), details}, {x: 'abcd'})).toBe(true);
  });
});

describe('fields that the engine knows', () => {
  const inBusinessHours = (isOpen: boolean): VisibilityFilter => ({
    field: 'BUSINESS_HOURS',
    filterType: 'IN',
    values: [isOpen],
  });

  // 5e-324 is the smallest number above zero that can be held: it is below 1, yet not at most 0.
  // Plain objects inherit 'constructor', which must still count as missing.
  test.each([
    [inBusinessHours(true), {BUSINESS_HOURS: 0}, true],
    [inBusinessHours(true), {BUSINESS_HOURS: 5}, false],
    [inBusinessHours(false), {BUSINESS_HOURS: 5}, true],
    [{...inBusinessHours(false), details: {timeToBusinessHours: 0}}, {BUSINESS_HOURS: 5}, false],
    [{field: 'IS_CONVERSATION_OPEN', filterType: 'IN', values: [true]}, {IS_CONVERSATION_OPEN: 2}, true],
    [
      {field: 'AVAILABLE_AGENTS', filterType: 'LTE', values: [0]},
      {AVAILABLE_AGENTS: Number.MAX_VALUE},
      false,
    ],
    [{field: 'AGENT_OUT_OF_CAPACITY', filterType: 'LT', values: [1]}, {AGENT_OUT_OF_CAPACITY: 5e-324}, true],
    [
      {field: 'AGENT_OUT_OF_CAPACITY', filterType: 'LTE', values: [0]},
      {AGENT_OUT_OF_CAPACITY: 5e-324},
      false,
    ],
    [{field: 'NUM_SNOOZE_ALLOWED', filterType: 'EQUALS', values: [5]}, {NUM_SNOOZE_ALLOWED: 0}, true],
    [{field: 'PROFILE.plan', filterType: 'EQUALS', values: ['gold']}, {}, false],
    [{field: 'constructor', filterType: 'MISSING'}, {}, true],
  ])('%j with %j: %s', (filter, values, isMatch) => {
    expect(matches(filter, values)).toBe(isMatch);
  });

  test('a value can be found for each filter', () => {
    // The mock answers for one field only, so a match shows that the function under
    // PROFILE_CUSTOM_FIELD was given the filter.
    const find = vi.fn(({field}: VisibilityFilter) => (field === 'PROFILE.plan' ? 'gold' : undefined));
    const filter = {field: 'PROFILE.plan', filterType: 'EQUALS', values: ['gold']};
    expect(matches(filter, {PROFILE_CUSTOM_FIELD: find})).toBe(true);
    expect(find).toHaveBeenCalledTimes(1);
  });

  test('a duration counts from what the user did with the intercept before', () => {
    const filter: VisibilityFilter = {
      field: 'intercept.closed.in.session.key',
      filterType: 'EQUALS',
      values: ['i1'],
      details: {dependentFilter: {field: 'dependant.duration.key', filterType: 'GT', values: [60000]}},
    };
    // Times are in milliseconds: 90000 exceeds the 60000 of the dependent filter, 1000 does not.
    // Both are far enough from the limit that a slow run does not tip them.
    const closedAgo = (time: number) => ({
      'intercept.closed.in.session.key': {i1: {actionTime: Date.now() - time}},
    });
    expect(matches(filter, closedAgo(90000))).toBe(true);
    expect(matches(filter, closedAgo(1000))).toBe(false);
    expect(matches(filter)).toBe(false);
  });
});

describe('groups', () => {
  const group = (filterType: string, ...filters: VisibilityFilter[]): VisibilityFilter => ({
    filterType,
    filters,
  });

  // An empty AND holds and an empty OR does not, like every and some on an empty list. In the last
  // row x is 1, so the first member fails and the nested AND decides.
  test.each([
    [group('AND'), true],
    [group('OR'), false],
    [group('AND', onField('EQUALS', 1), onField('EQUALS', 2)), false],
    [group('OR', onField('EQUALS', 2), group('AND', onField('EQUALS', 1))), true],
  ])('%j: %s', (filter, isMatch) => {
    expect(matches(filter, {x: 1})).toBe(isMatch);
  });

  test('clearing a group ends the subscriptions below it', () => {
    const unsubscribe = vi.fn();
    // The options reach the member through the group, so clearing the group has to call what the
    // member's subscription returned.
    const action = createFilterAction(group('OR', {field: 'AVAILABLE_AGENTS'}), {
      subscribe: () => unsubscribe,
    });
    action.clear();
    expect(unsubscribe).toHaveBeenCalledTimes(1);
  });

  test('a field is found at every depth, but not below another field', () => {
    const named = {field: 'IS_CONVERSATION_OPEN'};
    expect(hasFieldNamePresentInFilter(group('AND', group('OR', named)), 'IS_CONVERSATION_OPEN')).toBe(true);
    expect(hasFieldNamePresentInFilter({field: 'x', filters: [named]}, 'IS_CONVERSATION_OPEN')).toBe(false);
    expect(hasFieldNamePresentInFilter(undefined, 'x')).toBe(false);
    // Parsing JSON gets a text in place of the list past the type check.
    expect(hasFieldNamePresentInFilter(JSON.parse('{"filters": "all"}'), 'x')).toBe(false);
  });
});
