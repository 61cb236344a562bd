/*
 * Collects the relative links and image sources of three Markdown pages and expects each to lead
 * to an existing file that the package contains. Where a link names a section, the target page
 * must have a heading with that slug.
 */
import {existsSync, readFileSync} from 'node:fs';
import {dirname, join, resolve} from 'node:path';
import {expect, test} from 'vitest';

const root = resolve(import.meta.dirname, '../..');
const read = (file: string) => readFileSync(join(root, file), 'utf8');

test('what the documents lead to is there, also in the package', () => {
  const packed: string[] = JSON.parse(read('package.json')).files;
  const pages = ['README.md', 'docs/configuration.md', 'docs/development.md'];
  const headings = (page: string) =>
    [...read(page).matchAll(/^#+ (.*)$/gm)].map(([, title]) =>
      title
        .toLowerCase()
        .replace(/[^\w\s-]/g, '')
        .replaceAll(' ', '-'),
    );
  const broken = pages.flatMap(page =>
    [...read(page).matchAll(/\]\(([^):]+)\)|src="([^":]+)"/g)]
      .map(([, link, source]) => link ?? source)
      .filter(link => {
        const [path, section] = link.split('#');
        // A link such as `#setup` has an empty path and means the page it stands in.
        const target = path ? join(dirname(page), path) : page;
        // The added slashes compare whole path segments, so an entry `docs` covers `docs/a.md` but
        // not `docs-old/a.md`.
        const isPacked = target === 'README.md' || packed.some(entry => `${target}/`.startsWith(`${entry}/`));
        return (
          !existsSync(join(root, target)) || !isPacked || (section && !headings(target).includes(section))
        );
      }),
  );
  expect(broken).toEqual([]);
});
