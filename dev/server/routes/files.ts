/*
 * Takes uploads in and serves files out. An upload is kept in `world.files` under a new token,
 * together with its owner. When a message names that token, `fileAddress` checks the owner and
 * makes the address that leads back to the download route here. Pictures from disk and generated
 * documents are served beside this, without the store.
 */
import {readFile} from 'node:fs/promises';
import {extname} from 'node:path';
import {setTimeout as wait} from 'node:timers/promises';
import {invoicePdf, voiceNote} from '../brand/generatedFiles';
import {
  badRequest,
  type Exchange,
  FileAnswer,
  HttpError,
  notFound,
  type Routes,
  type SignedExchange,
} from '../http/exchange';
import type {Account} from '../world/accounts';
import {nextId} from '../world/ids';
import type {World} from '../world/world';
import {currentApplication} from './handshake';

export const uploadRoutes: Routes<SignedExchange> = {
  /** The answer's whole body is the token under which messages name the file. */
  'POST /livechat/upload': ({world, account, files}) => {
    const file = files.find(({field}) => field === 'file');
    if (!file) throw badRequest('The form has no file');
    const limit = currentApplication(world).maximumContentLength;
    // No limit, or a limit of zero, lets any size through; a file of exactly the limit still
    // passes.
    if (limit && file.content.length > limit) throw new HttpError(413, 'The file is too large');
    if (file.content.length === 0) throw new HttpError(500, 'The file is damaged');

    const token = nextId();
    world.files.set(token, {...file, owner: account.user.userId});
    return token;
  },
};

/** Pictures load without a token, so a file's address is all that protects it. */
export const fileRoutes: Routes<Exchange> = {
  'GET /files/:token/:name': ({world, params}) => {
    const file = world.files.get(params.token);
    if (!file) throw notFound('There is no such file');
    // It may hold anything, a page with scripts too.
    const headers = {'content-security-policy': 'sandbox'};
    return new FileAnswer(file.type || 'application/octet-stream', file.content, headers);
  },
  /** With `?delay=5000` it takes five seconds. */
  'GET /pictures/:name': async ({params, query}) => {
    // With `ref: false` a waiting answer does not keep the process alive when the server is to
    // stop.
    if (query.delay) await wait(Number(query.delay), undefined, {ref: false});
    // The extension is looked up as it is written, so `mug.PNG` has no type and is not found.
    const type = PICTURE_TYPES[extname(params.name)];
    // The name must be one plain word with one extension: `mug-1.png` passes, while `a.b.png` and
    // names with a slash do not. That keeps the path built below inside the pictures folder.
    if (!type || !/^[\w-]+\.\w+$/.test(params.name)) throw notFound('There is no such picture');
    const content = await readFile(new URL(`../pictures/${params.name}`, import.meta.url)).catch(() => {
      throw notFound('There is no such picture');
    });
    return new FileAnswer(type, content);
  },
  'GET /generated/voice-note.wav': () => new FileAnswer('audio/wav', voiceNote()),
  'GET /generated/:name': ({params}) => documentNamed(params.name),
  /** Different files of one name in different folders. */
  'GET /generated/:number/:name': ({params: {name, number}}) =>
    name.endsWith('.wav')
      ? new FileAnswer('audio/wav', voiceNote(Number(number) || 0))
      : documentNamed(name, number),
};

const documentNamed = (name: string, number?: string) =>
  new FileAnswer(name.endsWith('.dwg') ? 'application/octet-stream' : 'application/pdf', invoicePdf(number));

const PICTURE_TYPES: Record<string, string> = {
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.mp4': 'video/mp4',
};

/**
 * A missing token, an unknown one and one that another account uploaded all fail alike.
 */
export function fileAddress(world: World, account: Account, token: string | undefined): string {
  const file = token && world.files.get(token);
  if (!file || file.owner !== account.user.userId)
    throw badRequest('The message names a file that was not uploaded');
  // The download route finds the file by its token alone. The name is encoded so that a slash or a
  // question mark in it stays within the last part of the path.
  return `${world.origin}/files/${token}/${encodeURIComponent(file.name)}`;
}
