import {readFile, stat} from 'node:fs/promises';
import type {IncomingMessage, Server, ServerResponse} from 'node:http';
import {extname, join, normalize} from 'node:path';
import type {Plugin} from 'vite';

/** `true`: from the sources, and anew after every change. A path: what was built there. */
export type PageSource = true | string;

export interface HostPage {
  serve: (request: IncomingMessage, response: ServerResponse) => void;
  close: () => Promise<void>;
}

/** The host app, and everything that the messenger is drawn with. */
const PAGE_FILES = new Map([
  ['/', 'dev/host/index.html'],
  ['/gallery.html', 'dev/host/gallery/index.html'],
]);

export const createPage = (source: PageSource, http: Server): Promise<HostPage> | HostPage =>
  source === true ? pageFromSources(http) : builtPage(source);

/** A changed module that is swapped in beside the running ones would bring a second client with it. */
const reloadAfterChanges: Plugin = {
  name: 'reload-after-changes',
  hotUpdate({modules}) {
    if (modules.length > 0) this.environment.hot.send({type: 'full-reload'});
    return [];
  },
};

async function pageFromSources(http: Server): Promise<HostPage> {
  const {createServer} = await import('vite');
  const root = join(import.meta.dirname, '../..');
  const vite = await createServer({
    configFile: join(root, 'vite.config.ts'),
    root,
    appType: 'custom',
    server: {middlewareMode: true, hmr: {server: http}},
    plugins: [reloadAfterChanges],
  });

  return {
    serve(request, response) {
      vite.middlewares(request, response, async () => {
        const file = PAGE_FILES.get(pathOf(request));
        if (!file) {
          response.writeHead(404).end();
          return;
        }
        const page = await readFile(join(root, file), 'utf8');
        response.writeHead(200, {'content-type': 'text/html; charset=utf-8'});
        response.end(await vite.transformIndexHtml(request.url ?? '/', page));
      });
    },
    close: () => vite.close(),
  };
}

const FILE_TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
};

function builtPage(folder: string): HostPage {
  return {
    async serve(request, response) {
      const path = pathOf(request);
      // Normalised as an absolute path, so that no ".." leads out of the folder.
      const file = join(folder, PAGE_FILES.get(path) ?? normalize(path));
      const isFile = await stat(file).then(
        found => found.isFile(),
        () => false,
      );
      if (!isFile) {
        response.writeHead(404).end();
        return;
      }
      response.writeHead(200, {
        'content-type': FILE_TYPES[extname(file)] ?? 'application/octet-stream',
        // These are named after their content, and a page that has gone offline still needs them.
        ...(path.startsWith('/assets/') && {'cache-control': 'max-age=31536000, immutable'}),
      });
      response.end(await readFile(file));
    },
    close: async () => {},
  };
}

const pathOf = (request: IncomingMessage) => new URL(request.url ?? '/', 'http://localhost').pathname;
