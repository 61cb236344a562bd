/*
 * Checks both summaries of a secure form against one set of fields and answers. The encrypted one
 * is opened with the vault's private key and compared word for word, and the masked one is matched
 * against a pattern of X's. Keys that cannot be used must give undefined.
 */
import forge from 'node-forge';
import {expect, test} from 'vitest';
import {createVault} from '../../../dev/server/world/vault';
import {createMaskedSummary, createSecureSummary} from './summaries';

const vault = createVault();

/**
 * Chosen for the edge cases: markup in a name, a bare < that is not markup, options missing from
 * the picklist, and a group of boxes, whose line ends are treated differently.
 */
const fields = [
  {fieldName: 'number', name: '<b>Card</b> number', type: 'CREDIT_CARD'},
  {fieldName: 'until', name: 'Until', type: 'CREDIT_CARD_EXPIRY_DATE', format: 'MM/YY'},
  {fieldName: 'code', name: 'Code < 1000', type: 'CVV'},
  {
    fieldName: 'extras',
    name: 'Extras',
    type: 'CHECKBOX_GROUP',
    picklistValues: [{value: 'a', label: 'Gift'}],
  },
  {fieldName: 'course', name: 'Course', type: 'PICKLIST', picklistValues: []},
  {
    fieldName: 'gifts',
    name: 'Gifts',
    type: 'MULTI_PICKLIST',
    picklistValues: [{value: 'a', label: 'Lamp'}],
  },
  {fieldName: 'day', name: 'Day', type: 'DATE', format: 'DD/MM/YYYY'},
  {fieldName: 'phone', name: 'Phone', type: 'PHONE'},
  {fieldName: 'note', name: 'Note', type: 'TEXT'},
];
/**
 * The option "b" and the course "felt-1" are in no picklist, and the phone is a lone "+", which
 * counts as no answer.
 */
const values = {
  number: '4111 1111 1111 1111',
  until: '12/29',
  code: '123',
  extras: ['a', 'b'],
  course: 'felt-1',
  gifts: ['a', 'b'],
  day: '01022024',
  phone: '+',
  note: '<3 "ü" ✓',
};

// The same key in two PEM notations; both have to work.
test.each([
  ['PUBLIC KEY', vault.publicKey],
  ['RSA PUBLIC KEY', forge.pki.publicKeyToRSAPublicKeyPem(forge.pki.publicKeyFromPem(vault.publicKey))],
])('the holder of the private key reads exactly what was entered (%s)', (_, publicKey) => {
  const {data = '', eKey = ''} = createSecureSummary(values, fields, publicKey) ?? {};
  // Unknown options appear by their value, 01022024 is written as 01/02/2024, and the phone is
  // left out together with its name.
  expect(vault.open(data, eKey)).toBe(
    'Card number\n4111 1111 1111 1111\n\nUntil\n12/29\n\nCode < 1000\n123\n\n' +
      'Extras\n•  Gift\n•  b\n\nCourse\nfelt-1\n\nGifts\n•  Lamp\n•  b\n\nDay\n01/02/2024\n\nNote\n<3 "ü" ✓',
  );
  // Equal input must still give different output, since each call encrypts with a fresh key.
  expect(createSecureSummary(values, fields, publicKey)).not.toEqual({data, eKey});
});

test('the conversation sees masks alone', () => {
  // Only one line break follows the mask of Extras: the list's own last line break is masked along
  // with it. Gifts is no CHECKBOX_GROUP and so keeps the empty line after it.
  expect(createMaskedSummary(values, fields)).toMatch(
    /^Card number\n(XXXX ?){4}\n\nUntil\nXX\/XX\n\nCode < 1000\nXXX\n\nExtras\nXXXXX\nCourse\nXXXXX\n\nGifts\nXXXXX\n\nDay\nXXXXX\n\nNote\nX{5,8}$/,
  );
});

// From no key at all to a well-framed one with a meaningless body: each must give undefined rather
// than throw, as SecureForm relies on that to report a useless key.
test.each([undefined, '', 'no key', '-----BEGIN PUBLIC KEY-----\nAAAA\n-----END PUBLIC KEY-----'])(
  'nothing is made for a key that cannot be used: %s',
  publicKey => {
    expect(createSecureSummary(values, fields, publicKey)).toBeUndefined();
  },
);
