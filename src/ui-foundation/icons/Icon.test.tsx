// @vitest-environment jsdom
import {cleanup, render} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import type {LooseRecord} from '../../core/records';
import {setSettingsInUse} from '../../core/settingsInUse';
import {Icon} from './Icon';
import {addDefaultIconSetGetter} from './iconSets';
import livechaticons from './livechaticons.json';
import {DEFAULT_ICON_NAMES, ICON_NAMES, type IconName} from './names';

// The settings in use are shared module state, so they are cleared after a test; otherwise the
// pictures set by one test would turn up in the icons of the next.
afterEach(() => {
  cleanup();
  setSettingsInUse(undefined);
  vi.restoreAllMocks();
});

/**
 * Call it before the render: an icon reads the brand's pictures once, when it mounts.
 */
const useBrandIcons = (icons: LooseRecord) =>
  setSettingsInUse({chatClientSettings: {}, applicationConfig: {otherConfigs: {settings: {icons}}}});

const outline = (name: string) => livechaticons.glyphs.find(({css}) => css === name)?.svg.path;
const drawn = (name: IconName) => render(<Icon name={name} />).container;

// Names without a glyph, such as QLR_LIKE, have no entry in DEFAULT_ICON_NAMES and so are not
// demanded here.
test('every icon of the messenger that has a glyph finds it in the font', () => {
  const glyphs = livechaticons.glyphs.map(({css}) => css);
  expect(glyphs).toEqual(expect.arrayContaining(Object.values(DEFAULT_ICON_NAMES)));
});

test("one picture of the brand replaces all chevrons, while a glyph's own name always gives the glyph", () => {
  useBrandIcons({chevron: 'https://a/chevron.png', close: 'https://a/close.png'});
  for (const name of [ICON_NAMES.CLASSIC_CHEVRON_LEFT, ICON_NAMES.MODERN_CHEVRON_RIGHT]) {
    expect(drawn(name).innerHTML).toContain('https://a/chevron.png');
  }
  // The name here is that of the glyph, not QLR_CLOSE, so the table of brand keys has no entry for
  // it and the configured picture is passed over.
  expect(drawn('close').querySelector('path')?.getAttribute('d')).toBe(outline('close'));
});

test('an address that is no text leaves the glyph', () => {
  useBrandIcons({close: {url: 'https://a/close.png'}});
  expect(drawn(ICON_NAMES.CLOSE).querySelector('path')?.getAttribute('d')).toBe(outline('close'));
});

test('a host app that cannot draw icon fonts is told so, and the rest of the messenger still appears', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const tell = vi.spyOn(console, 'error').mockImplementation(() => {});
  const missing = new Error('Please add a package');
  addDefaultIconSetGetter('BRAND', () => {
    throw missing;
  });
  render([1, 2].map(key => <Icon key={key} iconSet="BRAND" name="close" />));
  // A getter that throws leaves no set behind, so the second icon cannot rely on a stored one; the
  // error is still reported once for both.
  expect(tell.mock.calls).toEqual([[missing]]);
});

test('an icon that the font lacks leaves its place empty and says so', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  // QLR_LIKE has no glyph entry, so the name itself is looked up in the font, and that is why the
  // warning shows it unchanged.
  expect(drawn(ICON_NAMES.LIKE).querySelector('path')).toBeNull();
  expect(warn).toHaveBeenCalledWith(
    '@quillmarjs/native-components:: Icon Missing: ---> ',
    'LIVE_CHAT',
    ': ---> ',
    'QLR_LIKE',
  );
});
