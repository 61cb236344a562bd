/*
 * Runs the cache against a file manager held in memory, so that what a call leaves behind can be
 * read from a map of path to size. Each test begins with a new store whose downloads give a size
 * of 7, and those about failures put in their own. The tables at the end compare the results of
 * `cacheFileOf` directly.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {cacheFileOf} from './cachePath';
import {ImageCacheProvider, type ImageFileManager} from './ImageCacheProvider';

const URL = 'https://cdn.example.com/a/photo.PNG';

function memoryFiles(download: (url: string) => Promise<number>) {
  const files = new Map<string, number>();
  const manager = {
    getCacheDirectory: () => '/cache',
    async getFileInfo({filePath}) {
      const size = files.get(filePath);
      // A missing file is told by a rejection, so a lookup fails here before it gets to the size.
      if (size === undefined) throw new Error('missing');
      return {type: 'file', size};
    },
    checkOrCreateDirectory: async () => {},
    downloadFile: vi.fn(async ({url, filePath}) => {
      // The file exists before its download ends, as a partial one would. A rejected `download`
      // therefore leaves it there unless the cache deletes it.
      files.set(filePath, 1);
      files.set(filePath, await download(url));
    }),
    cacheFile: async ({filePath}) => files.set(filePath, 5),
    deleteFile: async ({filePath}) => files.delete(filePath),
    deleteDirectory: async () => files.clear(),
  } satisfies ImageFileManager;
  return {files, manager};
}

let store: ReturnType<typeof memoryFiles>;
beforeEach(() => {
  store = memoryFiles(async () => 7);
  ImageCacheProvider.setFileManager(store.manager);
});

test('views that ask at the same time share one download, and later ones take the copy', async () => {
  const paths = await Promise.all([ImageCacheProvider.cacheImage(URL), ImageCacheProvider.cacheImage(URL)]);
  // The folder is the host without its dots, and `.PNG` is written in small letters. The 40
  // hexadecimal digits are a SHA-1 hash.
  expect(paths[0]).toMatch(/^\/cache\/imagesCacheDir\/cdnexamplecom\/[0-9a-f]{40}\.png$/);
  expect(paths[1]).toBe(paths[0]);
  expect(store.manager.downloadFile).toHaveBeenCalledTimes(1);
  await expect(ImageCacheProvider.getCachedImagePath(URL)).resolves.toBe(paths[0]);
});

test('a failed download leaves nothing behind, and the next one begins anew', async () => {
  // Only the first download fails. The second call can succeed only if the failed one no longer
  // counts as running.
  store = memoryFiles(vi.fn().mockRejectedValueOnce(new Error('cut off')).mockResolvedValue(7));
  ImageCacheProvider.setFileManager(store.manager);
  await expect(ImageCacheProvider.cacheImage(URL)).rejects.toThrow('cut off');
  expect(store.files.size).toBe(0);
  await expect(ImageCacheProvider.cacheImage(URL)).resolves.toContain('.png');
});

test('an empty copy is deleted and counts as missing', async () => {
  const path = await ImageCacheProvider.cacheImage(URL);
  store.files.set(path, 0);
  await expect(ImageCacheProvider.getCachedImagePath(URL)).rejects.toThrow('Failed to get image from cache');
  expect(store.files.has(path)).toBe(false);
});

test('one picture that fails does not keep the others out', async () => {
  store = memoryFiles(url => (url.includes('bad') ? Promise.reject(new Error()) : Promise.resolve(7)));
  ImageCacheProvider.setFileManager(store.manager);
  // The `file:` address is passed over before any download, and the rejection for `bad.png` is
  // swallowed, so one path is left.
  await ImageCacheProvider.cacheMultipleImages(['https://a/bad.png', 'file:///x.png', 'https://a/good.png']);
  expect([...store.files.keys()]).toEqual([`/cache/imagesCacheDir/${cacheFileOf('https://a/good.png')}`]);
});

const all = {useQueryParamsInCacheKey: true};
// Each row holds two addresses, the options for both, and whether they must share a file. With all
// parameters wanted, `x=1&y=2` and `y=2&x=1` are both sorted by name and give the values `1,2`,
// hence one file.
test.each([
  ['only the query differs', 'https://a/p.png?x=1', 'https://a/p.png?x=2', {}, true],
  ['the query counts', 'https://a/p.png?x=1', 'https://a/p.png?x=2', all, false],
  ['the query has another order', 'https://a/p.png?x=1&y=2', 'https://a/p.png?y=2&x=1', all, true],
  [
    'a parameter that is not named differs',
    'https://a/p?x=1&t=5',
    'https://a/p?x=1&t=6',
    {useQueryParamsInCacheKey: ['x']},
    true,
  ],
  ['the scheme differs', 'http://a/p.png', 'https://a/p.png', {}, true],
  ['the host differs', 'https://a/p.png', 'https://b/p.png', {}, false],
  ['the host differs in a dot alone', 'https://cdn.a.test/p.png', 'https://cdna.test/p.png', {}, false],
  ['the host ends at a backslash', 'https://evil.test\\@a/p.png', 'https://a/p.png', {}, false],
  ['a slash stands elsewhere', 'https://a/1/23.png', 'https://a/12/3.png', {}, false],
  ['the host differs within a group', 'https://a/p.png', 'https://b/p.png', {cacheGroup: 'g'}, true],
])('when %s', (_, one, other, options, isSame) => {
  expect(cacheFileOf(one, options) === cacheFileOf(other, options)).toBe(isSame);
});

// An extension outside the known set, or none, becomes `jpg`.
test.each([
  ['https://a/p.webp', 'jpg'],
  ['https://a/p', 'jpg'],
  ['https://a/p.GIF', 'gif'],
])('%s is kept as %s', (url, extension) => expect(cacheFileOf(url)).toMatch(new RegExp(`\\.${extension}$`)));
