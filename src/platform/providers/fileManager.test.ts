/*
 * Tests two layers. FileManager is checked against an implementation registered by the test, and
 * createFileManager against a pretend package whose files are entries of a map. Tests whose result
 * may depend on the system set it through webSettings first.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {MessengerDependenciesManager} from '../dependencies';
import {webSettings} from '../webSettings';
import {FileManager} from './fileManager';
import {createFileManager, type FilePackage} from './packageFileManager';

// With no optional package, only a registered implementation can serve, so the first call below
// has to fail.
vi.mock('./optionalFileManager', () => ({OptionalFileManager: undefined}));

// The registry outlives a single test, so the registration is taken back.
afterEach(() => MessengerDependenciesManager.registerImplementation('FILE_MANAGER', undefined));

test('the host may register its files at any time; until then the integrator is told what to do', async () => {
  await expect(FileManager.deleteFile({filePath: '/a'})).rejects.toThrow(
    'QLRMessengerClient: No file utility module available. Please install react-native-blob-util or implement a custom file utility provider using QLRFileManager interface',
  );
  const readFile = vi.fn(async () => 'text');
  MessengerDependenciesManager.registerImplementation('FILE_MANAGER', {
    dirs: {DownloadDir: 'file:///storage/Download/'},
    readFile,
  });
  expect(FileManager.getDownloadDirectory()).toBe('/storage/Download');
  expect(FileManager.getCacheDirectory()).toBeUndefined();
  expect(await FileManager.readFile({filePath: '/a'})).toBe('text');
  // The caller named no encoding, so the default was filled in before the host's function ran.
  expect(readFile).toHaveBeenCalledWith({filePath: '/a', encoding: 'utf8'});
  // The registered object has no getFileInfo; that gives undefined and no error.
  expect(await FileManager.getFileInfo({filePath: '/a'})).toBeUndefined();
});

/**
 * Builds a manager over a map that starts with one folder, "/dir". A fetch enters its file
 * whatever the status, so a 404 leaves an error page behind that the manager has to deal with.
 */
function packageAnswering(status: number) {
  const files = new Map<string, 'file' | 'directory'>([['/dir', 'directory']]);
  const unlink = vi.fn(async (path: string) => files.delete(path));
  const config = vi.fn(({path}: {path: string}) => ({
    fetch() {
      files.set(path, 'file');
      const response = Promise.resolve({info: () => ({status}), path: () => path});
      // The answer can be awaited directly or after progress, which returns the same promise.
      return Object.assign(response, {progress: () => response});
    },
  }));
  const fs = {
    unlink,
    exists: async (path: string) => files.has(path),
    // Together with the failing mkdir this plays a race: the folder is absent when looked for, yet
    // exists when it is to be made.
    isDir: async () => false,
    mkdir: async () => Promise.reject(new Error('Folder already exists')),
    stat: async (path: string) => ({type: files.get(path), size: '12'}),
  };
  return {files, unlink, manager: createFileManager({fs, config} as unknown as FilePackage)};
}

test.each([
  ['silent', 'android', true],
  ['for the user', 'ios', false],
] as const)("a server's error page is no download: %s", async (_, os, silent) => {
  webSettings.set({os});
  const {manager, files} = packageAnswering(404);
  const download = manager.downloadFile?.({url: 'https://a.example/x.pdf', filePath: '/x.pdf', silent});
  await expect(download).rejects.toThrow('Failed to successfully download file');
  // Only the download for the user is checked for leaving no file behind.
  if (!silent) expect(files.has('/x.pdf')).toBe(false);
});

test('Android writes a file anew, and not beside the old one', async () => {
  webSettings.set({os: 'android'});
  const {manager, files, unlink} = packageAnswering(200);
  // The old file is put there first, so the download has something to remove.
  files.set('/x.pdf', 'file');
  await manager.downloadFile?.({url: 'https://a.example/x.pdf?2', filePath: '/x.pdf'});
  expect(unlink).toHaveBeenCalledWith('/x.pdf');
});

test('only a folder is deleted as a folder, and one that someone else has just made counts as made', async () => {
  const {manager, unlink, files} = packageAnswering(200);
  files.set('/x', 'file');
  await manager.deleteDirectory?.({dirPath: '/x'});
  expect(unlink).not.toHaveBeenCalled();
  await manager.deleteDirectory?.({dirPath: '/dir'});
  expect(unlink).toHaveBeenCalledWith('/dir');
  // Passes by not rejecting, although mkdir fails.
  await manager.checkOrCreateDirectory?.({dirPath: '/new'});
});
