/*
 * Checks that toUploadPart reads a local file first on iOS, instead of handing on an address that
 * leads nowhere.
 */
import {expect, test, vi} from 'vitest';
import {webSettings} from '../webSettings';
import {toUploadPart} from './fileUpload.native';

test('on an iPhone the upload of a file that has gone fails at once', async () => {
  webSettings.set({os: 'ios'});
  // Stands for a file that can't be read.
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Network request failed')));
  await expect(toUploadPart({uri: 'file:///tmp/gone.jpg'})).rejects.toThrow('Network request failed');
});
