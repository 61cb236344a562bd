/*
 * Checks how a brand's list narrows the extensions on offer, and which single files it then takes.
 */
import {expect, test} from 'vitest';
import {getAllowedAttachmentExtensions, isFileAllowed} from './allowedExtensions';

// The result follows the order of the brand's list, not of the kinds asked for, as the last row
// shows; without a list the kinds set the order.
test.each([
  [undefined, ['IMAGE', 'VIDEO'], 'JPEG,JPG,JFIF,PNG,GIF,MOV,MP4,MPG,MPEG'],
  [['PDF', 'PNG', 'PNG'], ['IMAGE'], 'PNG'],
  [['png', '.Gif'], ['IMAGE'], 'PNG,GIF'],
  [['image', 'PDF'], ['IMAGE'], 'JPEG,JPG,JFIF,PNG,GIF'],
  [['DOCX', 'PDF'], ['PDF', 'DOCX'], 'DOCX,PDF'],
])('of the allowed extensions %j, %j are %s', (allowed, kinds, extensions) => {
  expect(getAllowedAttachmentExtensions(allowed, ...kinds).join()).toBe(extensions);
});

// For photos the type outweighs the name: image/jpeg passes for JPG though the name ends in heic.
// With an empty type, IMG_1.MOV counts as a video by its extension, so a brand that takes MP4
// takes it.
test.each([
  [['PNG', 'PDF'], {type: 'image/gif', fileName: 'a.gif'}, false],
  [['JPG'], {type: 'image/jpeg', fileName: 'converted.heic'}, true],
  [['MP4'], {type: 'video/quicktime', fileName: 'IMG_1.MOV'}, true],
  [['MP4'], {type: '', fileName: 'IMG_1.MOV'}, true],
  [['MP3'], {type: 'application/octet-stream', fileName: 'Memo.amr'}, true],
  [['MP4'], {type: 'audio/mpeg', fileName: 'a.mp3'}, false],
  [['AUDIO'], {type: 'audio/ogg', fileName: 'Voice message.opus'}, true],
  [['AUDIO'], {fileName: 'New Recording.m4a'}, true],
  [['pdf'], {type: 'application/pdf', uri: 'content://documents/31', fileName: 'Letter'}, true],
  [['PDF'], {type: '', fileName: 'virus.exe'}, false],
  [[], {type: 'image/webp'}, true],
])('whether a brand that allows %j takes %j: %s', (allowed, file, isAllowed) => {
  expect(isFileAllowed(allowed, file)).toBe(isAllowed);
});
