// @vitest-environment jsdom
import {cleanup, fireEvent, render, screen} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {setSettingsInUse} from '../../core/settingsInUse';
import {buildGlobalStyles} from '../theme/buildGlobalStyles';
import {fitImage, linkStyle} from './elements';
import {RichText} from './RichText';
import {applyThemeTokensToHtml} from './themeTokens';

beforeEach(() => buildGlobalStyles());
// The theme tokens set by the last test would otherwise stay in use for whatever runs after it.
afterEach(() => {
  cleanup();
  setSettingsInUse(undefined);
});

const draw = (richText: string) =>
  render(<RichText richText={richText} textStyle={{fontSize: 14}} />).container;

test.each([
  ['a script', '<script>alert(1)</script>after', 'after'],
  ['a frame', '<iframe src="https://a"></iframe>after', 'after'],
  ['a comment', 'before<!-- <b>x</b> --> after', 'before after'],
  ['an unknown tag, but not its text', '<blink onclick="alert(1)">text</blink>', 'text'],
])('leaves out %s', (_, html, text) => {
  const drawn = draw(html);
  expect(drawn.textContent).toBe(text);
  // The text alone would not show a tag or attribute that got through, so the markup is searched
  // as well.
  expect(drawn.innerHTML).not.toMatch(/script|iframe|alert|onclick/);
});

// Sixty nested elements are made; deeper tags share the children of the last one, so their text
// lands there. The script still gets a list of its own that no node holds, and its text is lost
// with it.
test('what stands in too many tags loses some of them, but none of its text', () => {
  const drawn = draw(`${'<b>'.repeat(20_000)}one <i>two</i><script>alert(1)</script> three`);
  expect(drawn.textContent).toBe('one two three');
});

// `position`, `top` and `background` have no reader in `parseInlineStyle`, so they are dropped,
// while `color` passes.
test('styles can neither leave their place nor load anything', () => {
  const drawn = draw('<span style="position:fixed;top:0;background:url(https://a);color:#ff0000">x</span>');
  expect(drawn.innerHTML).not.toMatch(/fixed|url\(/);
  expect(getComputedStyle(screen.getByText('x')).color).toBe('rgb(255, 0, 0)');
});

// The entity in the second address decodes to a line break inside the scheme's name, so a plain
// search for the scheme would miss it. That link is clicked first, and the list of opened
// addresses must still hold the good one alone.
test('a link is opened by us, and an address that runs code is not', async () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  draw('<a href="https://example.com">good</a> <a href=" java&#10;script:alert(1)">bad</a>');
  expect(screen.getByText('bad').closest('[href]')).toBeNull();
  fireEvent.click(screen.getByText('bad'));
  fireEvent.click(screen.getByText('good'));
  await vi.waitFor(() => expect(open).toHaveBeenCalled());
  expect(open.mock.calls.map(([url]) => url)).toEqual(['https://example.com']);
});

// `ListElement` counts only elements other than `br`, so line breaks between items use up no
// number. With `start="2"` the items get 2 + 0 and 2 + 1.
test('items are numbered however the list is written', () => {
  expect(draw('<ol>\n<li>a</li>\r\n<li>b</li>\n</ol>').textContent).toBe('1)a2)b');
  cleanup();
  expect(draw('<ol><li>a</li></ol><p>b</p><ol start="2"><li>c</li><li>d</li></ol>').textContent).toBe(
    '1)ab2)c3)d',
  );
});

// The first letter decides: Arabic in a left-to-right layout turns the row. The two steps up lead
// from the text over the item's content to that row.
test.each([
  ['English', 'row'],
  ['العربية', 'row-reverse'],
])('the bullet of %s stands where its line begins', (text, direction) => {
  draw(`<ul><li>${text}</li></ul>`);
  const row = screen.getByText(text).parentElement?.parentElement as Element;
  expect(getComputedStyle(row).flexDirection).toBe(direction);
});

test('a line break between texts is kept, one beside a block is not', () => {
  expect(draw('one\ntwo').textContent).toBe('one\ntwo');
  cleanup();
  expect(draw('<p>one</p>\n<p>two</p>\n').textContent).toBe('onetwo');
});

// The blank between the words is the empty line itself. `font` has its `color` rewritten as a
// style declaration, placed before the tag's own `style` so that the latter wins.
test('empty lines and colours are kept, however an editor writes them', () => {
  expect(draw('one<div><br></div><div>two</div>').textContent).toBe('one two');
  cleanup();
  draw('<font color="#ff0000">red</font>');
  expect(getComputedStyle(screen.getByText('red')).color).toBe('rgb(255, 0, 0)');
});

// The renderer of `b` finds `em` among its parents, picks the combined face and removes
// `fontWeight`.
test('bold text within italics has the bold italic face, and no weight on top of it', () => {
  draw('<em>a <b>b</b></em>');
  const {fontFamily, fontWeight} = getComputedStyle(screen.getByText('b'));
  expect(fontFamily).toContain('Roboto-BoldItalic');
  expect(fontWeight).not.toBe('bold');
});

// `getByText` throws when nothing matches, so finding the address in place of the link's text is
// the whole check.
test("a caller's renderer wins over the usual one", () => {
  render(<RichText richText="<a href='x'>y</a>" renderers={{a: ({element}) => element.attributes.href}} />);
  screen.getByText('x');
});

// 560 is cut to 280 but the ratio stays 560 / 280 = 2. `auto` has no leading number, which gives a
// full-width square, and 10 / 100000 is raised to 0.1.
test.each([
  [560, 280, {width: 280, maxWidth: '100%', aspectRatio: 2}],
  ['200px', '100', {width: 200, maxWidth: '100%', aspectRatio: 2}],
  ['auto', 100, {width: '100%', aspectRatio: 1}],
  [10, 100000, {width: 10, maxWidth: '100%', aspectRatio: 0.1}],
])('an image of %s by %s', (width, height, size) => expect(fitImage(width, height)).toEqual(size));

// The black of the surrounding text never counts. A link's own colour also colours its line, but a
// line's own colour leaves the text blue.
test.each([
  [{}, 'blue', 'blue'],
  [{color: 'red'}, 'red', 'red'],
  [{backgroundColor: 'red'}, 'blue', 'blue'],
  [{textDecorationColor: 'red'}, 'blue', 'red'],
])('a link with %o', (own, color, textDecorationColor) => {
  expect(linkStyle({color: 'black'}, own, 'blue')).toMatchObject({color, textDecorationColor});
});

// A missing token gives the fallback, which loses just one of its two leading blanks, or nothing
// if there is none. A line break inside the brackets leaves the text as it was.
test.each([
  ['var(--qlr-lc-ui-01, #000)', 'DEFAULT', '#FFFFFF'],
  ['var(--qlr-lc-ui-01, #000)', 'DARK', '#111111'],
  ['var(--qlr-lc-ui-02,  #000)', 'DEFAULT', ' #000'],
  ['var(--qlr-lc-constructor)', 'DEFAULT', ''],
  ['var(--qlr-lc-ui-01\n)', 'DEFAULT', 'var(--qlr-lc-ui-01\n)'],
])('%s in %s mode', (html, mode, text) => {
  const tokens = {'--ui-01': '#FFFFFF', dark: {'--ui-01': '#111111'}};
  setSettingsInUse({chatClientSettings: {}, applicationConfig: {otherConfigs: {theme: {tokens}}}});
  expect(applyThemeTokensToHtml(html, mode)).toBe(text);
});
