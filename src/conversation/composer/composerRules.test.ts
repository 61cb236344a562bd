/*
 * Checks the rules behind the composer as plain functions, without rendering a component. The
 * cases cover the tray's flags and sizes, when sending is off, how a placeholder is cut, which
 * attachment actions are offered, and how picked files become media items.
 */
import {expect, test} from 'vitest';
import {getMediaActions} from '../../media/picking/mediaActions';
import {cutPlaceholder} from '../../ui-foundation/kit/useScaledPlaceholder';
import {getComposerItemsPayload} from './composerItems';
import {getTrayFlags, getTrayGrid} from './trayRules';
import {isSubmitDisabled} from './useComposerSubmit';

// Each row gives the count, the limit and the two expected flags. Without a limit one item already
// stops attaching, and 11 of 10 stops sending as well.
test.each([
  [0, undefined, false, false],
  [1, undefined, true, true],
  [3, 10, true, false],
  [11, 10, false, true],
])('with %d items picked of %s allowed', (count, limit, isSendEnabled, disableAttachment) => {
  expect(getTrayFlags(count, limit)).toEqual({isSendEnabled, disableAttachment});
});

test('picked items fill the width of the tray', () => {
  expect(getTrayGrid({width: 360, isLandscape: false, isBesideMenu: true}).itemSize).toBe(112);
  expect(getTrayGrid({width: 800, isLandscape: true, isBesideMenu: true}).itemSize).toBe(73);
});

// The limit is inclusive: 3 characters of 3 pass and 4 do not. Media makes up for an empty text
// but not for one that is too long.
test.each([
  ['a text at the limit', {text: 'abc', maxCharacters: 3}, false],
  ['a text over the limit', {text: 'abcd', maxCharacters: 3}, true],
  ['nothing', {text: ''}, true],
  ['media alone', {text: '', isSendEnabled: true}, false],
  ['media with a text that is too long', {text: 'abcd', maxCharacters: 3, isSendEnabled: true}, true],
])('sending is off or on for %s', (_, input, isDisabled) => {
  expect(isSubmitDisabled(input)).toBe(isDisabled);
});

// Zero and negative widths must both give an empty string. A negative length passed straight to
// slice would count from the end and keep part of the text.
test('a placeholder is cut to the characters that fit, and before the first layout to none', () => {
  expect(cutPlaceholder('x'.repeat(50), 276, 14)).toHaveLength(39);
  expect(cutPlaceholder('Write a message', 0, 14)).toBe('');
  expect(cutPlaceholder('Write a message', -24, 14)).toBe('');
});

/**
 * Labels come out empty, which is enough because the test compares only ids.
 */
const intl = {formatMessage: () => ''};

// The ids are joined into one string, so their order is checked too. PHOTO and VIDEO are not
// offered during the call, while an empty list of types still leaves GALLERY and DOCUMENT.
test.each([
  [['JPG', 'PNG'], false, 'PHOTO GALLERY'],
  [['MP4', 'PDF'], false, 'VIDEO GALLERY DOCUMENT'],
  [undefined, false, 'PHOTO VIDEO GALLERY DOCUMENT'],
  [[], true, 'GALLERY DOCUMENT'],
])(
  'of %j during a video call (%s), %s can be attached',
  (attachmentTypes, isVideoCallInProgress, actions) => {
    const offered = getMediaActions({intl, applicationConfig: {attachmentTypes}, isVideoCallInProgress});
    expect(offered.map(({id}) => id).join(' ')).toBe(actions);
  },
);

test('a video without an address of its own is shown from its original, and any other file as a document', () => {
  const items = getComposerItemsPayload([
    {id: 'a', type: 'video/mp4', originalUrl: 'file:///film.mp4'},
    {id: 'b', type: 'application/zip', uri: 'file:///all.zip', title: 'all.zip'},
  ]);
  // Compares only the properties named here. The first item has no uri, so its source can only
  // come from originalUrl, and both ids must survive the conversion.
  expect(items).toMatchObject([
    {id: 'a', type: 'VIDEO', source: 'file:///film.mp4'},
    {id: 'b', type: 'DOCUMENT', mediaType: 'application/zip', filename: 'all.zip'},
  ]);
});
