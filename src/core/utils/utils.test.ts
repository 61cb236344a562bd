/*
 * Checks the small helpers on which stored names, token comparison and records from outside
 * depend. Most cases feed a helper an edge value, such as an empty text, a missing reason or a
 * null inside a list, and compare the whole result. The record tests also look at what must stay
 * untouched: the inputs, the object prototype and the fields handed on to others. No state is
 * shared between the tests, so their order doesn't matter.
 */
import {describe, expect, test, vi} from 'vitest';
import {areTokensEqual, get32bitHashCode} from './hash';
import {withoutDepths} from './json';
import {compactObject, createSelectorForArgs, dropNulls, hasNoItems, mergeDeep} from './objects';
import {to} from './to';

// An empty text leaves the start value as it is: 2166136261 is 811c9dc5 in hexadecimal. A changed
// hash would no longer find values stored under the old name.
test.each([
  ['', '811c9dc5'],
  ['abc', '1a47e90b'],
])('the hash of "%s" names the same stored value as ever', (text, hash) => {
  expect(get32bitHashCode(text)).toBe(hash);
});

test.each([
  ['abc', 'abc', true],
  ['abc', 'abd', false],
  ['abc', 'abcd', false],
  ['', '', true],
  [undefined, undefined, false],
  [null, 'a', false],
])('tokens %s and %s are equal: %s', (first, second, isEqual) => {
  expect(areTokensEqual(first, second)).toBe(isEqual);
});

test('a failure is never taken for a success, even without a reason', async () => {
  const failure = new Error('no');
  // A result of 0 is falsy, yet it must come back as a success.
  expect(await to(Promise.resolve(0))).toEqual([0, undefined]);
  expect(await to(Promise.reject(failure), {step: 1})).toEqual([undefined, failure]);
  // The extra fields are laid onto the rejected error itself, not onto a copy.
  expect(failure).toHaveProperty('step', 1);
  expect((await to(Promise.reject()))[1]).toBeInstanceOf(Error);
});

describe('records', () => {
  test('only absent and null fields are left out of a compact record', () => {
    expect(compactObject({a: 0, b: null, c: '', d: undefined, e: false})).toEqual({a: 0, c: '', e: false});
  });

  test('nulls go from records and lists, but not from what is the host’s or goes back to the server', () => {
    // These nulls lie below `params` and `payload`, one even in a list, so the same `buttons`
    // serve as input and as expectation.
    const buttons = [{params: {cart: null}}, {payload: {coupon: null, items: [null, 7]}}];
    const answer = {results: [null, {text: null, unread: 0, events: [null]}], buttons};
    expect(dropNulls(answer)).toStrictEqual({results: [{unread: 0, events: []}], buttons});
    expect(dropNulls(null)).toBeUndefined();
  });

  test.each(['\u0301', '\u{1F3FD}'])('no letter keeps endless marks: %j', mark => {
    const word = `Caf${`e${mark}`.repeat(40)}`;
    // The word's last letter already has one mark, so 29 more make up the 30 that are kept.
    expect(dropNulls([{title: `${word}${mark.repeat(40_000)}!`}])).toEqual([
      {title: `${word}${mark.repeat(29)}!`},
    ]);
  });

  test('what is nested too deeply is left out, and nothing beside it', () => {
    const nested = `${'{"payload":['.repeat(8000)}1${']}'.repeat(8000)}`;
    // The brackets and the escaped quote in `b` belong to a text; counting them would upset the
    // depth.
    const text = `{"results":[{"a":${nested},"b":"]}\\""},{"c":[1]}]}`;
    const expected = {results: [{a: expect.anything(), b: ']}"'}, {c: [1]}]};
    expect(dropNulls(JSON.parse(text))).toEqual(expected);
    // The engine of a phone reads no more than some hundred levels.
    expect(dropNulls(JSON.parse(withoutDepths(text)))).toEqual(expected);
    expect(withoutDepths(text).length).toBeLessThan(2000);
  });

  test.each([[undefined], [null], [5], [true], [''], [[]], [{}]])('%j is empty', value => {
    expect(hasNoItems(value)).toBe(true);
  });

  test('a layer from outside cannot reach the prototype, and no layer is changed', () => {
    const base = {colors: {primary: 'red', text: 'black'}, sizes: [1, 2]};
    // JSON.parse makes `__proto__` a field of its own, whereas an object literal would set the
    // prototype.
    const layer = JSON.parse('{"__proto__": {"isAdmin": true}, "colors": {"primary": "blue"}, "sizes": [3]}');
    expect(mergeDeep(base, layer, {colors: {text: undefined}})).toEqual({
      colors: {primary: 'blue', text: 'black'},
      sizes: [3],
    });
    expect({}).not.toHaveProperty('isAdmin');
    expect(base.colors.primary).toBe('red');
  });

  test('a derivation runs again only when one of its counted arguments has changed', () => {
    const derive = vi.fn((first: object, second: number) => ({first, second}));
    const select = createSelectorForArgs(2, derive);
    const key = {};
    expect(select(key, 1, 'ignored')).toBe(select(key, 1, 'other'));
    expect(select(key, 2)).toEqual({first: key, second: 2});
    // Three calls, two derivations: the third argument isn't counted, and only the change from 1
    // to 2 matters.
    expect(derive).toHaveBeenCalledTimes(2);
  });
});
