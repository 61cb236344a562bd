import {expect, test} from 'vitest';
import {getAllowedAttachmentExtensions} from './allowedExtensions';

test.each([
  [undefined, ['IMAGE', 'VIDEO'], 'JPEG,JPG,JFIF,PNG,GIF,MOV,MP4,MPG,MPEG'],
  [['PDF', 'PNG', 'PNG'], ['IMAGE'], 'PNG'],
  [['png'], ['IMAGE'], ''],
  [['DOCX', 'PDF'], ['PDF', 'DOCX'], 'DOCX,PDF'],
])('of the allowed extensions %j, %j are %s', (allowed, kinds, extensions) => {
  expect(getAllowedAttachmentExtensions(allowed, ...kinds).join()).toBe(extensions);
});
