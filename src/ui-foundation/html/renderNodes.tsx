import {Fragment, type ReactNode} from 'react';
import {type StyleProp, StyleSheet, type TextProps, type TextStyle, View} from 'react-native';
import {withFontFace} from '../../platform/screen/fontFace';
import {AccessibleText} from '../kit/accessible/views';
import {ROOM_FOR_LOW_LETTERS} from '../kit/styles/styleUtils';
import {type HtmlElement, type HtmlNode, isBlock, isElement} from './document';
import type {InlineStyle} from './inlineStyle';
import {BLOCK_SPACING, defaultStyleOf, isSpacedTag, splitStyle} from './tagStyles';

/** The renderer of this name draws elements of any tag whose `data-lc-id` names a button. */
export const ACTION = '[data-lc-id]';

/** What a renderer of one tag gets. */
export interface ElementRendererProps {
  element: HtmlElement;
  /** The element's own style: that of its tag with its `style` attribute over it. */
  style: InlineStyle;
  /** The text style that the element stands in. */
  textFlowStyle: TextStyle;
  textProps: TextProps;
  linkColor?: string;
  /** Draws the element as it would be without a renderer. */
  renderDefault: () => ReactNode;
  /** Draws what the element holds, or what one of its children holds. */
  renderChildren: (of?: HtmlElement) => ReactNode;
}

export type ElementRenderer = (props: ElementRendererProps) => ReactNode;

export interface RenderContext {
  renderers: Readonly<Record<string, ElementRenderer>>;
  tagStyles: Readonly<Record<string, StyleProp<TextStyle>>>;
  /** Names of style properties that the HTML cannot set. */
  ignoredStyles: readonly string[];
  /** Font families that the HTML may name. */
  systemFonts: readonly string[];
  textProps: TextProps;
  textFlowStyle: TextStyle;
  linkColor?: string;
  /** Inside a text, where only texts can stand. */
  isInText: boolean;
}

function styleOf(element: HtmlElement, context: RenderContext): InlineStyle {
  const {ignoredStyles, systemFonts, tagStyles} = context;
  const fontSize = context.textFlowStyle.fontSize ?? 14;
  const own = Object.entries(element.style).filter(
    ([name, value]) =>
      !ignoredStyles.includes(name) && (name !== 'fontFamily' || systemFonts.includes(String(value))),
  );
  const style = withFontFace(
    StyleSheet.flatten([
      defaultStyleOf(element.tag, fontSize),
      tagStyles[element.tag],
      Object.fromEntries(own),
    ]) as InlineStyle,
  );
  // A line that was as high as the old size needs would cut a larger text.
  return style.fontSize && !style.lineHeight ? {...style, lineHeight: Number(style.fontSize) * 1.3} : style;
}

function renderElement(element: HtmlElement, context: RenderContext): ReactNode {
  const fullStyle = styleOf(element, context);
  const [boxStyle, textStyle] = splitStyle(fullStyle);
  // On phones words within a text have no box. In a browser it would be drawn over the lines around them.
  const {backgroundColor} = fullStyle;
  const style = isBlock(element) ? fullStyle : ({...textStyle, backgroundColor} as InlineStyle);
  const inner = {...context, textFlowStyle: {...context.textFlowStyle, ...textStyle}};
  const renderChildren = (of = element) => renderNodes(of.children, inner);

  const renderDefault = () => {
    if (element.tag === 'br') return '\n';
    if (isEmptyLine(element)) return <AccessibleText style={inner.textFlowStyle}>{BLANK}</AccessibleText>;
    if (isBlock(element)) return <View style={boxStyle}>{renderChildren()}</View>;
    return (
      <AccessibleText style={style}>
        {renderNodes(element.children, {...inner, isInText: true})}
      </AccessibleText>
    );
  };

  const isAction = element.attributes['data-lc-id'] !== undefined && ACTION in context.renderers;
  const name = isAction ? ACTION : element.tag;
  const renderer = Object.hasOwn(context.renderers, name) ? context.renderers[name] : undefined;
  if (!renderer) return renderDefault();
  const {textProps, linkColor} = context;
  const textFlowStyle = inner.textFlowStyle;
  return renderer({element, style, textFlowStyle, textProps, linkColor, renderDefault, renderChildren});
}

const isLineBreak = (node: HtmlNode | undefined): boolean => isElement(node) && node.tag === 'br';
const isSpaced = (node: HtmlNode): boolean => isElement(node) && isSpacedTag(node.tag);
const isBlank = (node: HtmlNode): boolean => !isElement(node) && node.trim() === '';
const BLANK = ' ';
/** As editors write them, to keep two paragraphs apart. */
const isEmptyLine = ({tag, children}: HtmlElement): boolean =>
  tag === 'div' && children.some(isLineBreak) && children.every(node => isLineBreak(node) || isBlank(node));

/** A line break next to a block ends a line that has ended anyway, and blanks at the ends of a line are not seen. */
function trimRun(run: readonly HtmlNode[], isAfterBlock: boolean): HtmlNode[] {
  const trimmed = [...run];
  while (trimmed.length && isBlank(trimmed[0])) trimmed.shift();
  if (isAfterBlock && isLineBreak(trimmed[0])) trimmed.shift();
  while (trimmed.length && isBlank(trimmed[trimmed.length - 1])) trimmed.pop();
  if (isLineBreak(trimmed.at(-1))) trimmed.pop();
  const [first] = trimmed;
  if (typeof first === 'string') trimmed[0] = first.trimStart();
  const last = trimmed.at(-1);
  if (typeof last === 'string') trimmed[trimmed.length - 1] = last.trimEnd();
  return trimmed;
}

const renderInline = (nodes: readonly HtmlNode[], context: RenderContext): ReactNode =>
  nodes.map((node, index) => {
    // A text right after a line break begins its line.
    const text = isElement(node) ? undefined : node.replace(/[ \t\r\n]+/g, ' ');
    const content = isElement(node)
      ? renderElement(node, context)
      : isLineBreak(nodes[index - 1])
        ? text?.trimStart()
        : text;
    // biome-ignore lint/suspicious/noArrayIndexKey: the nodes of a text never change places
    return <Fragment key={index}>{content}</Fragment>;
  });

/** Texts and inline elements that follow each other share their lines; everything else has lines of its own. */
function groupNodes(nodes: readonly HtmlNode[]): HtmlNode[][] {
  const groups: HtmlNode[][] = [];
  let wasInline = false;
  for (const node of nodes) {
    const isInline = !isBlock(node);
    if (isInline && wasInline) groups.at(-1)?.push(node);
    else groups.push([node]);
    wasInline = isInline;
  }
  return groups
    .map((group, index) => (isBlock(group[0]) ? group : trimRun(group, index > 0)))
    .filter(group => group.length > 0);
}

/** Draws nodes one below the other, with a little space around paragraphs, lists and the like. */
export function renderNodes(nodes: readonly HtmlNode[], context: RenderContext): ReactNode {
  if (context.isInText) return renderInline(nodes, context);

  return groupNodes(nodes).map((group, index, groups) => {
    const [first] = group;
    const hasSpace = index > 0 && (isSpaced(first) || isSpaced(groups[index - 1][0]));
    const spacing = hasSpace && {marginTop: BLOCK_SPACING};
    if (isElement(first) && isBlock(first)) {
      const block = renderElement(first, context);
      // biome-ignore lint/suspicious/noArrayIndexKey: the nodes of a text never change places
      return <Fragment key={index}>{spacing ? <View style={spacing}>{block}</View> : block}</Fragment>;
    }
    const style = [context.textFlowStyle, ROOM_FOR_LOW_LETTERS, spacing];
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: the nodes of a text never change places
      <AccessibleText key={index} {...context.textProps} style={style}>
        {renderInline(group, {...context, isInText: true})}
      </AccessibleText>
    );
  });
}
