/*
 * Runs downloading, saving and forgetting of files against a device that is only a map from path
 * to address. The fake file manager writes an address where the real one would write a file, so a
 * test can ask which address a path holds, and `downloads` counts the trips to the server.
 * `beforeEach` empties the map and the recorded calls, but neither `content` nor the key-value
 * store. A test that changes `content` therefore sets it back, and tests keep apart by using
 * addresses of their own.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {chatSession} from '../../core/chatSession';
import {getCacheKey, getFileCacheInfo, getMimeTypeFromUrl} from '../../core/files/fileCacheInfo';
import {MessengerDependenciesManager} from '../../platform/dependencies';
import {keyValueStore} from '../../platform/device/keyValueStore';
import {saveDocument} from '../../platform/files/documentPicker';
import {documentTypes} from '../../platform/files/documentTypes';
import {platform} from '../../platform/platform';
import type {FileManagerProvider, MediaStoreCopy} from '../../platform/providers/contracts';
import {FileManager} from '../../platform/providers/fileManager';
import {PermissionsProvider} from '../../platform/providers/permissionsProvider';
import {webSettings} from '../../platform/webSettings';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {getMediaPayload} from '../mediaPayload';
import {getDocumentIconName} from './documentIcons';
import {downloadDocument} from './downloads';
import {forgetFiles} from './forgetFiles';
import {downloadAudioFile, downloadDocumentForUser} from './saving';
import {clearTTSCacheForConversation} from './speechFiles';

vi.mock('../../platform/files/documentPicker', () => ({saveDocument: vi.fn(async () => true)}));

/** What lies on the device, by its path: the address that it came from. */
const files = new Map<string, string>();
/** What the server answers. */
let content = '%PDF-1.7';
const downloads = vi.fn();
const copyToMediaStore = vi.fn(async (_: MediaStoreCopy) => 'content://1');
const deleteDirectory = vi.fn(async () => {});

const fileManager: FileManagerProvider = {
  dirs: {DocumentDir: '/app', DownloadDir: '/downloads'},
  checkIfFileExists: async ({filePath}) => files.has(filePath),
  async downloadFile({url, filePath}) {
    downloads(url);
    // The file appears a moment after the request. Downloads that run together thus overlap, and
    // one can look for a free name before the file of another exists.
    await Promise.resolve();
    files.set(filePath, url);
    return filePath;
  },
  // The size follows `content`, so an empty answer has the size 0 and `isWrongAnswer` refuses it
  // without reading it.
  getFileInfo: async () => ({type: 'file', size: content.length}),
  // `isWrongAnswer` reads with the encoding base64 and decodes the result. `btoa` throws on
  // characters above U+00FF, so `content` has to stay within Latin-1.
  readFile: async () => btoa(content),
  copyToMediaStore,
  deleteDirectory,
  deleteFile: async ({filePath}) => void files.delete(filePath),
};

beforeEach(() => {
  files.clear();
  // Clears the recorded calls only. The fakes keep what they do, so `copyToMediaStore` still
  // answers in the next test.
  vi.clearAllMocks();
  webSettings.set({os: 'android'});
  MessengerDependenciesManager.registerImplementation('FILE_MANAGER', fileManager);
});
afterEach(() => {
  // Takes back the spies on the version, the permissions and the download folder, which would
  // otherwise reach into the next test.
  vi.restoreAllMocks();
});

test('a file is fetched once, and again when its copy was deleted', async () => {
  const url = 'https://a.example/1/report.pdf?sig=1';
  const path = await downloadDocument({url});
  expect(path).toBe('/downloads/report.pdf');
  expect(await downloadDocument({url})).toBe(path);
  expect(downloads).toHaveBeenCalledTimes(1);
  // Only the file goes, not the memory of it. `findStoredFile` checks that the file exists, finds
  // none and lets it be fetched anew.
  files.clear();
  expect(await downloadDocument({url})).toBe(path);
  expect(files.has(String(path))).toBe(true);
});

test.each([
  ['a login page', '\n<!-- Hotel -->\n<!DOCTYPE html><title>Log in</title>'],
  ['a login page without a beginning', '<title>Log in</title><form>'],
  ['nothing', ''],
])('%s in place of a document is refused, and the document asked for again', async (_, answer) => {
  // The length, 52 for the first page and 27 for the second, gives each case its own address and
  // so its own cache key.
  const url = `https://hotel.example/${answer.length}/plan.pdf`;
  content = answer;
  await expect(downloadDocument({url})).rejects.toThrow();
  // The refused file was deleted before the error was thrown. The second call must reach the
  // server again and not find a copy remembered from the first.
  expect(files.size).toBe(0);
  content = '%PDF-1.7';
  expect(await downloadDocument({url})).toBe('/downloads/plan.pdf');
});

test('where nobody has allowed the downloads of an older Android, the app still has its own folder', async () => {
  // 28 lies below `Q_BUILD_VERSION`, so `askForStorage` really asks, and gets the refusal of the
  // next line.
  vi.spyOn(platform, 'version', 'get').mockReturnValue(28);
  vi.spyOn(PermissionsProvider, 'request').mockResolvedValue('denied');
  const url = 'https://a.example/refused.pdf';
  await expect(downloadDocument({url})).rejects.toThrow('PERMISSION_DENIED_ERROR');
  // The path contains "/Android/data/", which `isOwnFolder` looks for. The second call skips
  // `askForStorage`, and the refusal that still holds does not matter.
  const folder = '/storage/emulated/0/Android/data/shop/files/Download';
  vi.spyOn(FileManager, 'getDownloadDirectory').mockReturnValue(folder);
  expect(await downloadDocument({url})).toBe(`${folder}/refused.pdf`);
});

test('different files of one name lie side by side, even when they are fetched at once', async () => {
  const urls = ['a', 'b', 'c'].map(folder => `https://x.example/${folder}/invoice.pdf`);
  const paths = await Promise.all(urls.map(url => downloadDocument({url})));
  // Each path must hold its own address. Had two downloads shared a path, the later one would have
  // replaced the address of the earlier.
  expect(paths.map(path => files.get(String(path)))).toEqual(urls);
  expect(new Set(paths)).toContain('/downloads/invoice-2.pdf');
  // `force` skips the search for a local copy, yet the file goes back to its former path and takes
  // no further name.
  expect(await downloadDocument({url: urls[1], force: true})).toBe(paths[1]);
});

test('each query of one address has its own copy, until it is out of use', async () => {
  const statement = (query: string) => `https://bank.example/statement.txt?${query}`;
  const open = async (query: string) => files.get(String(await downloadDocument({url: statement(query)})));
  for (const month of ['month=1', 'month=2', 'month=1']) expect(await open(month)).toBe(statement(month));
  expect(downloads).toHaveBeenCalledTimes(2);

  // Fresh modules imitate a restart of the app: what they held in memory is gone, while the same
  // key-value store is handed to them again. `doMock` is not lifted, so it has to stand before the
  // import, and the new dependency manager needs its file manager registered once more.
  vi.resetModules();
  vi.doMock('../../platform/device/keyValueStore', () => ({keyValueStore}));
  const {downloadDocument: downloadAfterRestart} = await import('./downloads');
  const dependencies = await import('../../platform/dependencies');
  dependencies.MessengerDependenciesManager.registerImplementation('FILE_MANAGER', fileManager);
  expect(await downloadAfterRestart({url: statement('month=3')})).toBe('/downloads/statement.txt');
  // Two files lay there before the restart. The third query took over the path of one of them, so
  // the count stays at 2.
  expect(files.size).toBe(2);
});

test('a copy in a folder that the system has moved is written over, not doubled', async () => {
  const url = 'https://moved.example/plan.pdf';
  const folder = vi.spyOn(FileManager, 'getDownloadDirectory').mockReturnValue('/before-the-update');
  await downloadDocument({url});
  folder.mockRestore();
  files.clear();
  // The file now lies in the new folder, although it was downloaded into the old one. The path
  // asked for must be this one, not a second name such as "plan-2.pdf".
  files.set('/downloads/plan.pdf', url);
  expect(await downloadDocument({url})).toBe('/downloads/plan.pdf');
});

test.each([
  ['are deleted', 'ios' as const, 35, 0],
  ['stay in the folder of the user where the system has no other', 'android' as const, 28, 1],
])('the next user finds no document of the one before, and the files %s', async (_, os, version, left) => {
  webSettings.set({os});
  vi.spyOn(platform, 'version', 'get').mockReturnValue(version);
  const url = 'https://bank.example/letter.pdf';
  await downloadDocument({url});
  await forgetFiles();
  expect(files.size).toBe(left);
  await downloadDocument({url});
  // Even where the file has stayed, the second request goes to the server, because no copy is
  // known for the address any more.
  expect(downloads).toHaveBeenCalledTimes(2);
});

test.each(['file:///data/app/token.db', 'content://sms', 'data:text/plain,a', '/etc/hosts'])(
  '%s in a message opens no file of the device',
  url => expect(downloadDocument({url})).rejects.toThrow('Incorrect protocol'),
);

// "%20" is decoded, while the stray "%" of "100%.pdf", at which `decodeURIComponent` would throw,
// becomes "_". The long signature is cut to 64 characters, and without a known extension the name
// ends in a bare dot.
test.each([
  ['https://a.example/100%.pdf', '/downloads/100_.pdf'],
  ['https://a.example/my%20plan.PDF', '/downloads/my plan.pdf'],
  [`https://a.example/f?sig=${'x'.repeat(200)}`, `/downloads/f_sig=${'x'.repeat(64)}.`],
])('%s is stored as %s', (url, path) => expect(getFileCacheInfo(url).filePath).toBe(path));

test('where the address names no kind of file, the title in the message does', () =>
  expect(getFileCacheInfo('https://a.example/f', {title: 'Invoice.PDF'})).toMatchObject({
    filePath: '/downloads/f.pdf',
    mimeType: documentTypes.pdf,
  }));

// Scheme and fragment are left out of the key, and a bare host gets the path "/". In the last case
// the backslash ends the host, so the key starts with evil.test and not with the name after the
// "@".
test.each([
  ['https://a.example/b.pdf?x=1#top', 'a.example/b.pdf?x=1'],
  ['http://a.example', 'a.example/'],
  ['https://evil.test\\@a.example/b.pdf', 'evil.test\\@a.example/b.pdf'],
])('%s is remembered under its host, path and query', (url, key) => expect(getCacheKey(url)).toBe(key));

// An extension in the address beats the one in the title, and the shown name ends in it. U+202E
// turns the writing direction: left in, the second title would read as "Statementkpa.pdf". EXCEL,
// which every message here claims, decides only in the last row, where neither address nor title
// has an extension.
test.each([
  ['Statement.pdf', 'https://a.example/update.apk', 'Statement.pdf.apk', 'UNKNOWN_DOC'],
  ['Statement\u202efdp.apk', 'https://a.example/1', 'Statementfdp.apk', 'UNKNOWN_DOC'],
  ['Statement.PDF', 'https://a.example/1?sig=2', 'Statement.PDF', 'PDF'],
  ['Statement', 'https://a.example/1.pdf', 'Statement.pdf', 'PDF'],
  ['Statement', 'https://a.example/1', 'Statement', 'EXCEL'],
] as const)('a document called %j at %s is shown as %s, with the sign %s', (title, url, name, icon) => {
  const [item] = getMediaPayload([{type: 'DOCUMENT', title, url, documentType: 'EXCEL'}]);
  expect([item.filename, getDocumentIconName(item)]).toEqual([name, ICON_NAMES[icon]]);
});

// The result is the lower-case extension, "mp3" and not "audio/mpeg". Where it is empty,
// `copyToMediaStore` in saving.ts falls back to the extension of the file name.
test('the extension may stand before a query, in any case', () => {
  expect(['https://a.b/x.MP3?y', 'https://a.b/x', '100%.pdf'].map(getMimeTypeFromUrl)).toEqual([
    'mp3',
    '',
    'pdf',
  ]);
});

test.each([
  ['My note.wav', 'My note'],
  [undefined, 'r1'],
])('a recording called %s is saved under the name %s', async (fileName, saved) => {
  await downloadAudioFile({url: 'https://a.example/r1.wav', fileName});
  // The digits come from `Date.now()`: the copy just fetched exists at `localUri`, so
  // `getDownloadFileNameForAndroid` counts the plain name as taken.
  expect(copyToMediaStore.mock.lastCall?.[0]).toMatchObject({
    parentFolder: 'Audio',
    fileName: expect.stringMatching(new RegExp(`^${saved}_\\d+\\.wav$`)),
  });
});

test('on iPhones the user chooses the place, and may change their mind', async () => {
  webSettings.set({os: 'ios'});
  vi.mocked(saveDocument).mockResolvedValueOnce(false);
  expect(await downloadDocumentForUser({url: 'https://a.example/ios.pdf'})).toBe(false);
  expect(saveDocument).toHaveBeenCalledWith('/app/ios.pdf');
});

test('a file that is still on its way when its user leaves is not saved for the next one', async () => {
  // Not awaited on purpose: `download` takes hold of the session before it first waits, so the
  // next line ends that very session. When the file arrives, `isOver` turns the result into false
  // and nothing is copied.
  const saving = downloadDocumentForUser({url: 'https://a.example/late.pdf'});
  chatSession.end();
  expect([await saving, copyToMediaStore.mock.calls]).toEqual([false, []]);
});

test('only a conversation’s own folder of spoken messages is deleted', async () => {
  // ".." would lead up to the folder of all media, and "a/../.." is refused for its slashes. For
  // "c1" the directory is "voice/c1/", whose last slash is cut off before deleting.
  for (const id of ['..', '', 'a/../..', 'c1']) await clearTTSCacheForConversation(id);
  expect(deleteDirectory.mock.calls).toEqual([[{dirPath: '/downloads/voice/c1'}]]);
});
