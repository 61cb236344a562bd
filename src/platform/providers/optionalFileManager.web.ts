/*
 * Implements the file manager over the store that browserFiles() resolves to, in which content is
 * kept by path. Downloads, cached copies and created files all end as a write under the requested
 * path, and later reads come from the same store. Folders have no entries of their own: they are
 * inferred from the start of stored paths, so deleting or looking up a folder goes through the
 * list of paths.
 */
import {withoutFileScheme} from '../files/filePath';
import {base64} from '../security/crypto';
import {browserFiles, saveToDownloads} from './browserFiles';
import type {DownloadRequest, FileEncoding, FileManagerProvider} from './contracts';

const NOT_FOUND = 'No such file or directory';

async function receive({url, headers, onProgress}: DownloadRequest): Promise<Blob> {
  const response = await fetch(url, {headers});
  if (!response.ok) throw new Error('Failed to successfully download file');
  const total = Number(response.headers.get('content-length'));
  // A missing content-length becomes 0 here, so without a known total the body is taken whole and
  // no progress is reported.
  if (!onProgress || !total || !response.body) return response.blob();
  let received = 0;
  const counted = response.body.pipeThrough(
    new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>({
      transform(chunk, controller) {
        received += chunk.length;
        // The chunks are already decompressed while content-length may give the compressed size,
        // so the share is capped: 1200 of 1000 bytes reports 1, not 1.2.
        onProgress(Math.min(received / total, 1));
        controller.enqueue(chunk);
      },
    }),
  );
  // Passing the headers on keeps the content type on the resulting blob.
  return new Response(counted, {headers: response.headers}).blob();
}

async function readFile({
  filePath,
  encoding = 'utf8',
}: {
  filePath: string;
  encoding?: FileEncoding;
}): Promise<string> {
  const content = await (await browserFiles()).read(filePath);
  if (!content) throw new Error(NOT_FOUND);
  if (encoding !== 'base64') return content.text();
  return base64.encode(new Uint8Array(await content.arrayBuffer()));
}

const isInside = (dirPath: string) => {
  // Exactly one slash ends the prefix, so "/cache/a" and "/cache/a/" both match "/cache/a/x" but
  // neither matches "/cache/ab".
  const folder = `${dirPath.replace(/\/$/, '')}/`;
  return (path: string) => path.startsWith(folder);
};

/** In a browser the files live in its database, and what is meant for the user becomes a download. */
export const OptionalFileManager: FileManagerProvider | undefined = {
  dirs: {CacheDir: '/cache', DocumentDir: '/documents', DownloadDir: '/downloads'},
  checkIfFileExists: async ({filePath}) => (await browserFiles()).read(filePath).then(Boolean),
  async downloadFile(request) {
    const content = await receive(request);
    await (await browserFiles()).write(request.filePath, content);
    return request.filePath;
  },
  async cacheFile({sourceFile, filePath}) {
    const files = await browserFiles();
    // Addresses that fetch understands are fetched; anything else is taken as a path in the store,
    // with or without a file scheme.
    const content = /^(blob|data|https?):/.test(sourceFile)
      ? await (await fetch(sourceFile)).blob()
      : await files.read(withoutFileScheme(sourceFile));
    if (!content) throw new Error(NOT_FOUND);
    await files.write(filePath, content);
    return filePath;
  },
  async createFile({data, encoding = 'utf8', filePath}) {
    const content = encoding === 'base64' ? new Uint8Array(base64.decode(data)) : data;
    await (await browserFiles()).write(filePath, new Blob([content]));
    return filePath;
  },
  readFile,
  deleteFile: async ({filePath}) => (await browserFiles()).remove(filePath),
  async deleteDirectory({dirPath}) {
    const files = await browserFiles();
    await Promise.all((await files.paths()).filter(isInside(dirPath)).map(files.remove));
  },
  async getFileInfo({filePath}) {
    const files = await browserFiles();
    const content = await files.read(filePath);
    if (content) return {type: 'file', size: content.size};
    // A path without content of its own counts as a directory when at least one stored path lies
    // below it.
    if ((await files.paths()).some(isInside(filePath))) return {type: 'directory', size: 0};
    throw new Error(NOT_FOUND);
  },
  // A folder is there as soon as a file is in it.
  checkOrCreateDirectory: async () => {},
  async copyToMediaStore({fileName, filePath}) {
    await saveToDownloads(filePath, fileName);
    return filePath;
  },
};
