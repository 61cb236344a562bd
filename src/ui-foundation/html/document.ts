import {type IAttribute, type INode, type ITag, parse, SyntaxKind} from 'html5parser';
import {decodeEntities} from '../intl/decodeEntities';
import {type InlineStyle, parseInlineStyle} from './inlineStyle';
import {BLOCKS, DROPPED, INLINE} from './tagNames';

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

const ATTRIBUTES = new Set('alt dir height href src title width'.split(' '));

const isAllowedAttribute = (name: string): boolean => ATTRIBUTES.has(name) || name.startsWith('data-lc-');

function readAttributes(attributes: readonly IAttribute[]): [string, string][] {
  return attributes.map(({name, value}) => [name.value.toLowerCase(), decodeEntities(value?.value ?? '')]);
}

/** No text that somebody wrote goes deeper. What does is drawn without its tags, since drawing it could fail. */
const DEEPEST = 60;

const isDropped = ({name}: ITag): boolean => name.startsWith('!') || DROPPED.has(name.toLowerCase());

/** Goes down without calling itself, since nobody knows how far. */
function textsIn(tag: ITag): string[] {
  const texts: string[] = [];
  const left: INode[] = [tag];
  for (let node = left.pop(); node; node = left.pop()) {
    if (node.type === SyntaxKind.Text) texts.push(decodeEntities(node.value));
    else if (!isDropped(node)) for (const child of [...(node.body ?? [])].reverse()) left.push(child);
  }
  return texts;
}

interface Place {
  blockTags: readonly string[];
  depth: number;
  parent?: HtmlElement;
}

function toNodes(nodes: readonly INode[], place: Place): HtmlNode[] {
  const {blockTags, parent} = place;
  const inside = {...place, depth: place.depth + 1};
  return nodes.flatMap(node => {
    if (node.type === SyntaxKind.Text) return [decodeEntities(node.value)];
    if (isDropped(node)) return [];
    if (place.depth > DEEPEST) return textsIn(node);
    const tag = node.name.toLowerCase();
    // An unknown tag means nothing here, but its text does.
    if (!BLOCKS.has(tag) && !INLINE.has(tag)) return toNodes(node.body ?? [], inside);

    const attributes = readAttributes(node.attributes);
    const attribute = (name: string) => attributes.findLast(([other]) => other === name)?.[1] ?? '';
    // Some editors still write colours this way.
    const color = tag === 'font' ? `color: ${attribute('color')};` : '';
    const element: HtmlElement = {
      tag,
      attributes: Object.fromEntries(attributes.filter(([name]) => isAllowedAttribute(name))),
      style: parseInlineStyle(color + attribute('style')),
      children: [],
      parent,
      isBlock: blockTags.includes(tag),
    };
    element.children = toNodes(node.body ?? [], {...inside, parent: element});
    return [element];
  });
}

/**
 * HTML from outside as a tree of what the messenger draws; nothing else gets through. `blockTags` stand on lines of
 * their own beside those that always do.
 */
export const parseHtml = (html: string, blockTags: readonly string[] = []): HtmlNode[] =>
  toNodes(parse(html), {blockTags, depth: 0});

export const isElement = (node: HtmlNode | undefined): node is HtmlElement => typeof node === 'object';

/** Whether the node stands on lines of its own. An inline element does too when it holds something that does. */
export const isBlock = (node: HtmlNode): boolean =>
  isElement(node) && (BLOCKS.has(node.tag) || Boolean(node.isBlock) || node.children.some(isBlock));

export const textOf = (node: HtmlNode | undefined): string =>
  isElement(node) ? node.children.map(textOf).join('') : (node ?? '');
