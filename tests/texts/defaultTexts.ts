/*
 * Searches the sources, tests left out, for default texts written as literals and yields each with
 * its file and key, one by one as the caller asks.
 */
import {readdirSync, readFileSync} from 'node:fs';
import {join} from 'node:path';

const SOURCES = join(import.meta.dirname, '../../src');

/** The texts that stand beside their views, as `defineMessages({key: 'text'})` or `{id: 'key', defaultMessage: 'text'}`. */
export function* readDefaultTexts(): Generator<{file: string; key: string; text: string}> {
  const names = readdirSync(SOURCES, {recursive: true}) as string[];
  for (const file of names.filter(name => /\.tsx?$/.test(name) && !/\.test\./.test(name))) {
    const source = readFileSync(join(SOURCES, file), 'utf8');
    // The literals are JavaScript, not JSON: {title: 'Hi'} has a bare key and single quotes. So
    // they are evaluated, and may refer to nothing from their own file.
    const evaluate = (literal: string) => new Function(`return ${literal}`)();
    for (const [, literal] of source.matchAll(/defineMessages\((\{.*?\})\)/gs)) {
      for (const [key, text] of Object.entries<string>(evaluate(literal))) yield {file, key, text};
    }
    for (const [literal] of source.matchAll(/\{\s*id: '\w+',\s*defaultMessage:.*?['"],?\s*\}/gs)) {
      const {id: key, defaultMessage: text} = evaluate(literal);
      yield {file, key, text};
    }
  }
}
