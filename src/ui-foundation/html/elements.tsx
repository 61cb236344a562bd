import type {ReactNode} from 'react';
import {type ImageStyle, type TextStyle, View, type ViewStyle} from 'react-native';
import {openUrl} from '../../platform/network/openUrl';
import {platform} from '../../platform/platform';
import {useIntl} from '../intl/IntlProvider';
import {AccessibleNetworkImage} from '../kit/accessible/images';
import {AccessiblePressable} from '../kit/accessible/Pressable';
import {AccessibleText} from '../kit/accessible/views';
import {MESSAGE_PICTURE} from '../kit/images/imageCache/cachePath';
import {IMAGE_MESSAGES} from '../kit/images/messages';
import {useImageDimensions} from '../kit/images/useImageDimensions';
import {rtlHelpers} from '../kit/styles/rtl';
import {StyleSheet} from '../kit/styles/StyleSheet';
import {valueAt} from '../valueAt';
import {type HtmlElement, type HtmlNode, isBlock, isElement, textOf} from './document';
import {linkProps} from './linkProps';
import type {ElementRenderer, ElementRendererProps} from './renderNodes';
import {splitStyle} from './tagStyles';

const LARGEST_IMAGE_WIDTH = 280;
const NARROWEST = 0.1;
/** Where a smaller picture is missing, words would have no room. */
const NARROWEST_TEXT = 120;
const BULLET_COLOR = '#000000';
/** The first letter of a text is Hebrew, Arabic or of a script beside them. */
const RIGHT_TO_LEFT = /^\P{L}*[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufeff]/u;

const variables = StyleSheet.generateVariables(({colors, on, styles}) => ({
  linkColor: on.template((valueAt(styles, 'link.color') as string | undefined) ?? colors.textLink),
  bulletColor: colors.textPrimary ?? BULLET_COLOR,
  loaderColor: colors.iconSecondary,
}));

const styles = StyleSheet.generate(({fonts: {fontNames}}) => ({
  item: {flexDirection: 'row', gap: 10},
  numberedItem: {flexDirection: 'row', gap: 5},
  turned: {flexDirection: 'row-reverse'},
  number: {flexShrink: 0},
  itemContent: {flexShrink: 1, flexGrow: 1},
  italic: {fontFamily: fontNames.regularItalic},
  boldItalic: {fontFamily: fontNames.boldItalic},
}));

/** ul, ol: each item beside its bullet or number. */
export const ListElement: ElementRenderer = ({element, style, textFlowStyle, textProps, renderChildren}) => {
  const fontSize = Number(textFlowStyle.fontSize) || 14;
  const diameter = fontSize / 2.8;
  const items = element.children.filter(child => isElement(child) && child.tag !== 'br') as HtmlElement[];
  // A text between two steps ends their list, and the next one goes on counting.
  const firstNumber = leadingNumber(element.attributes.start) || 1;
  const itemStyle = element.tag === 'ol' ? styles.numberedItem : styles.item;
  // Unless they are aligned, a browser begins lines where their own letters do, and a phone where the layout does.
  const isTurned =
    platform.isWeb &&
    !textFlowStyle.textAlign &&
    RIGHT_TO_LEFT.test(textOf(element)) !== rtlHelpers.isRTLNow();

  const renderMarker = (item: HtmlElement, index: number): ReactNode => {
    if (item.tag !== 'li') return null;
    if (element.tag === 'ol') {
      const number = `${firstNumber + index})`;
      return (
        <AccessibleText {...textProps} style={[textFlowStyle, styles.number]}>
          {number}
        </AccessibleText>
      );
    }
    const bullet = {
      width: diameter,
      height: diameter,
      borderRadius: diameter / 2,
      backgroundColor: textFlowStyle.color ?? variables.bulletColor,
      marginTop: fontSize / 2,
    };
    return <View style={bullet} />;
  };

  return (
    <View style={splitStyle(style)[0]}>
      {items.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the items of a text never change places
        <View key={index} style={[itemStyle, isTurned && styles.turned]}>
          {renderMarker(item, index)}
          <View style={styles.itemContent}>{renderChildren(item)}</View>
        </View>
      ))}
    </View>
  );
};

/** The number with which a size begins; a size that begins with none counts as missing. */
const leadingNumber = (size: unknown): number => Number.parseFloat(String(size ?? '')) || 0;

/** A picture or film that says to be higher would put endless emptiness between two messages. */
export const toAspectRatio = (width: number, height: number): number => Math.max(width / height, NARROWEST);

/** An image keeps its proportions and is at most as wide as what it stands in. */
export function fitImage(width: unknown, height: unknown): ImageStyle {
  const [w, h] = [leadingNumber(width), leadingNumber(height)];
  if (!w || !h) return {width: '100%', aspectRatio: 1};
  return {width: Math.min(w, LARGEST_IMAGE_WIDTH), maxWidth: '100%', aspectRatio: toAspectRatio(w, h)};
}

function HtmlImage({element, style, textFlowStyle, textProps}: ElementRendererProps) {
  const {src, alt} = element.attributes;
  const {width = element.attributes.width, height = element.attributes.height, ...ownStyle} = style;
  const isSized = width != null && height != null;
  const {imageDimensions, hasFailed} = useImageDimensions({
    url: isSized ? undefined : src,
    ...MESSAGE_PICTURE,
  });
  const {formatMessage} = useIntl();
  const renderError = () => (
    <AccessibleText {...textProps} style={textFlowStyle}>
      {alt ?? formatMessage(IMAGE_MESSAGES.imageLoadError)}
    </AccessibleText>
  );
  if (hasFailed) return renderError();

  const size = isSized ? {width, height} : imageDimensions;
  if (!src || !size || size.width === 0 || size.height === 0) return null;
  // Phones work out the height before they limit the width of the same view.
  const {aspectRatio, ...limits} = fitImage(size.width, size.height);
  return (
    <View style={[ownStyle as ViewStyle, limits]}>
      <AccessibleNetworkImage
        {...MESSAGE_PICTURE}
        source={{uri: src}}
        loaderProps={{color: variables.loaderColor, style: {flexGrow: 0}}}
        style={{width: '100%', aspectRatio, borderRadius: 4}}
        renderError={Number(limits.width) < NARROWEST_TEXT ? () => null : renderError}
        accessibilityConfig={
          alt
            ? {accessibilityLabel: alt}
            : {accessible: false, accessibilityRole: 'none', importantForAccessibility: 'no-hide-descendants'}
        }
      />
    </View>
  );
}

/** img */
export const ImageElement: ElementRenderer = props => <HtmlImage {...props} />;

/** A link's text and its line have the link colour unless the link itself sets another one. */
export function linkStyle(style: TextStyle, ownStyle: TextStyle, linkColor: string): TextStyle {
  const color = ownStyle.color ?? linkColor;
  return {
    textDecorationLine: 'underline',
    ...style,
    color,
    textDecorationColor: ownStyle.textDecorationColor ?? color,
  };
}

/** a */
export const AnchorElement: ElementRenderer = ({
  element,
  style,
  linkColor = variables.linkColor,
  renderChildren,
  renderDefault,
}) => {
  const {href} = element.attributes;
  const open = () => openUrl(href ?? '');
  const reading = {accessible: true, accessibilityLabel: textOf(element), accessibilityRole: 'link'} as const;
  if (isBlock(element)) {
    return (
      <AccessiblePressable onPress={open} accessibilityConfig={reading}>
        {renderDefault()}
      </AccessiblePressable>
    );
  }
  return (
    <AccessibleText
      {...linkProps(href, open)}
      style={linkStyle(style, element.style, linkColor)}
      accessibilityConfig={reading}
    >
      {renderChildren()}
    </AccessibleText>
  );
};

const EMPTY_LINE = ' ';

const isPicture = (node: HtmlNode): boolean =>
  isElement(node) && (node.tag === 'img' || node.tag === 'video' || node.children.some(isPicture));

/** p: an empty one still takes up its line. */
export const TextElement: ElementRenderer = ({element, textFlowStyle, renderDefault}) =>
  textOf(element).trim() || isPicture(element) ? (
    renderDefault()
  ) : (
    <AccessibleText style={textFlowStyle}>{EMPTY_LINE}</AccessibleText>
  );

/** i, em, strong, b: italics have a face of their own, which says already how bold it is. */
export const BoldItalicElement: ElementRenderer = ({element, style, renderChildren, renderDefault}) => {
  if (isBlock(element)) return renderDefault();
  const tags: string[] = [];
  for (let at: HtmlElement | undefined = element; at; at = at.parent) tags.push(at.tag);
  const isItalic = tags.some(tag => tag === 'i' || tag === 'em');
  const boldTag = tags.find(tag => tag === 'b' || tag === 'strong');

  const {fontWeight: _, fontStyle: __, ...plainStyle} = style;
  const faceStyle = isItalic ? [plainStyle, boldTag ? styles.boldItalic : styles.italic] : style;
  return (
    <AccessibleText id={boldTag} style={faceStyle}>
      {renderChildren()}
    </AccessibleText>
  );
};

/** Renderers of tags that need views from above this layer, such as the video player; the client fills it. */
export const featureElements: Record<string, ElementRenderer> = {};

export const elementRenderers: Readonly<Record<string, ElementRenderer>> = {
  ul: ListElement,
  ol: ListElement,
  img: ImageElement,
  a: AnchorElement,
  p: TextElement,
  i: BoldItalicElement,
  em: BoldItalicElement,
  strong: BoldItalicElement,
  b: BoldItalicElement,
};
