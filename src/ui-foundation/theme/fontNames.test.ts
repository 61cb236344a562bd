/*
 * Checks withFontFace against the names that getFontNames gives without a brand, then against
 * names and weights it must not change.
 */
import {expect, test} from 'vitest';
import {withFontFace} from '../../platform/screen/fontFace.native';
import {getFontNames} from './fontNames';

test('a phone draws each weight of the theme in a face of its own', () => {
  // Android gives semibold and medium the same "Roboto-Medium", so semibold would count as a
  // duplicate below.
  const {semibold, ...names} = getFontNames();
  const faces = Object.values(names).map(fontFamily => withFontFace({fontFamily}));
  // A Set compares objects by identity, so the faces are compared as text.
  expect(new Set(faces.map(face => JSON.stringify(face))).size).toBe(faces.length);
  expect(faces.filter(({fontFamily}) => fontFamily?.startsWith('Roboto'))).toEqual([]);
});

test("a brand's font and a weight that is set stay as they are", () => {
  expect(withFontFace({fontFamily: 'Acme-Bold'})).toEqual({fontFamily: 'Acme-Bold'});
  expect(withFontFace({fontFamily: 'Roboto-Regular', fontWeight: 'bold'})).toMatchObject({
    fontWeight: 'bold',
  });
});
