import {tokenize} from 'html5parser';
import {decodeEntities} from '../intl/decodeEntities';
import {type InlineStyle, parseInlineStyle} from './inlineStyle';
import {BLOCKS, DROPPED, EMPTY, INLINE} from './tagNames';

export interface HtmlElement {
  tag: string;
  attributes: Readonly<Record<string, string>>;
  /** What the element's own `style` attribute sets, as far as it is allowed. */
  style: InlineStyle;
  children: HtmlNode[];
  parent?: HtmlElement;
  /** Stands on lines of its own here, though not elsewhere. */
  isBlock?: boolean;
}

export type HtmlNode = string | HtmlElement;

const ATTRIBUTES = new Set('alt dir height href src start title width'.split(' '));

const isAllowedAttribute = (name: string): boolean => ATTRIBUTES.has(name) || name.startsWith('data-lc-');

const ATTRIBUTE = /([^\s=]+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"'][^\s]*)))?/g;

const readAttributes = (text: string): [string, string][] =>
  [...text.matchAll(ATTRIBUTE)].map(([, name, ...values]) => [
    name.toLowerCase(),
    decodeEntities(values.find(value => value !== undefined) ?? ''),
  ]);

function makeElement(tag: string, written: string, parent: HtmlElement | undefined): HtmlElement {
  const attributes = readAttributes(written);
  const attribute = (name: string) => attributes.findLast(([other]) => other === name)?.[1] ?? '';
  // Some editors still write colours this way.
  const color = tag === 'font' ? `color: ${attribute('color')};` : '';
  return {
    tag,
    attributes: Object.fromEntries(attributes.filter(([name]) => isAllowedAttribute(name))),
    style: parseInlineStyle(color + attribute('style')),
    children: [],
    parent,
  };
}

/** No text that somebody wrote goes deeper. What does is drawn without its tags, since drawing it could fail. */
const DEEPEST = 60;
/** Nor does it hold more elements. Drawing many thousands would keep the user waiting. */
const MOST_ELEMENTS = 2000;

/** The kinds of tokens. Their names in the library are gone once it is built. */
const TOKENS = {TEXT: 0, TAG: 1, TAG_END: 2, CLOSING_TAG: 3} as const;

/** A tag whose end has not come yet. */
interface OpenTag {
  name: string;
  /** Where what stands in it goes. */
  children: HtmlNode[];
  element?: HtmlElement;
}

/**
 * HTML from outside as a tree of what the messenger draws; nothing else gets through. `blockTags` stand on lines of
 * their own beside those that always do. It takes no longer than the text is long, whatever stands in it.
 */
export function parseHtml(html: string, blockTags: readonly string[] = []): HtmlNode[] {
  const nodes: HtmlNode[] = [];
  const open: OpenTag[] = [{name: '', children: nodes}];
  let elementCount = 0;
  const openCounts = new Map<string, number>();
  const count = (name: string, change: 1 | -1) => openCounts.set(name, (openCounts.get(name) ?? 0) + change);

  function close(name: string): void {
    // The end of a tag that has not begun ends nothing.
    while (openCounts.get(name)) {
      const closed = open.pop()?.name ?? '';
      count(closed, -1);
      if (closed === name) return;
    }
  }

  function begin(name: string, written: string, isEmpty: boolean): void {
    if (!name || name.startsWith('!')) return;
    while (name === 'li' && open.at(-1)?.name === name) close(name);
    const {children, element: parent} = open[open.length - 1];
    // An unknown tag means nothing here, but its text does.
    let tag: OpenTag = {name, children, element: parent};
    if (DROPPED.has(name)) tag = {name, children: []};
    else if (
      (BLOCKS.has(name) || INLINE.has(name)) &&
      open.length <= DEEPEST &&
      elementCount < MOST_ELEMENTS
    ) {
      elementCount += 1;
      const element = {...makeElement(name, written, parent), isBlock: blockTags.includes(name)};
      children.push(element);
      tag = {name, children: element.children, element};
    }
    if (isEmpty || EMPTY.has(name)) return;
    open.push(tag);
    count(name, 1);
  }

  let tag: {name: string; end: number} | undefined;
  for (const {type, value, start, end} of tokenize(html)) {
    if (type === TOKENS.TAG) tag = {name: value, end};
    else if (type === TOKENS.CLOSING_TAG) close(value.trim());
    else if (type === TOKENS.TAG_END && tag) {
      begin(tag.name, html.slice(tag.end, start), value === '/');
      tag = undefined;
    } else if (type === TOKENS.TEXT && !tag) {
      const {children} = open[open.length - 1];
      const before = typeof children.at(-1) === 'string' ? children.pop() : '';
      children.push(before + decodeEntities(value));
    }
  }
  return nodes;
}

export const isElement = (node: HtmlNode | undefined): node is HtmlElement => typeof node === 'object';

/** Whether the node stands on lines of its own. An inline element does too when it holds something that does. */
export const isBlock = (node: HtmlNode): boolean =>
  isElement(node) && (BLOCKS.has(node.tag) || Boolean(node.isBlock) || node.children.some(isBlock));

export const textOf = (node: HtmlNode | undefined): string =>
  isElement(node) ? node.children.map(textOf).join('') : (node ?? '');

const linksIn = (nodes: readonly HtmlNode[]): {url: string; label: string}[] =>
  nodes.filter(isElement).flatMap(element => {
    const url = element.tag === 'a' && element.attributes.href;
    return url ? [{url, label: textOf(element)}] : linksIn(element.children);
  });

/** The links of an HTML text, in their order. */
export const findLinks = (html: string) => linksIn(parseHtml(html));
