// Draws what is on the pretend phone as boxes in a web page, each where the phone has put it.
import {join} from 'node:path';
import {pathToFileURL} from 'node:url';
import {cutsChildren, transformOf} from '../../tests/native/places.mjs';

const root = join(import.meta.dirname, '../..');
/**
 * Gives an absolute file address, so the style sheets and the icon font are found without regard
 * to the address of the page itself.
 */
const fileUrl = path => pathToFileURL(join(root, path)).href;

/**
 * Writes the four letters as numbered references, so `"` becomes `&#34;`. A single quote stays as
 * it is, so attributes filled through here need double quotes around them.
 */
const toHtml = text => String(text).replace(/[&<>"]/g, letter => `&#${letter.charCodeAt(0)};`);
/**
 * Leaves out undefined, null and empty values but keeps 0 and `0px`. The order of the entries is
 * kept, and the style builders rely on that: a general property has to stand before the one that
 * refines it.
 */
const toCss = values =>
  Object.entries(values)
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([name, value]) => `${name}:${value}`)
    .join(';');
/**
 * Numbers become pixels and text such as `50%` passes as it is. Undefined passes too, and `toCss`
 * then drops the whole property.
 */
const px = value => (typeof value === 'number' ? `${value}px` : value);

/**
 * Takes a colour as one 32-bit number with alpha in the highest byte. Opaque colours may come as
 * negative numbers: -65536 is 0xFFFF0000 once unsigned and gives `rgba(255,0,0,1)`. Anything but a
 * number gives undefined, so that callers can put their own default in its place.
 */
function colour(value) {
  if (typeof value !== 'number') return undefined;
  const bits = value >>> 0;
  // Alpha needs the unsigned shift: `>>` would read 255 in the highest byte as -1. The other bytes
  // are masked, so the sign does no harm there.
  return `rgba(${(bits >> 16) & 255},${(bits >> 8) & 255},${bits & 255},${(bits >>> 24) / 255})`;
}

/**
 * The keys are the middle part of property names, as in `borderTopWidth`. Start and End become
 * logical sides, which the browser resolves by the `direction` of the box.
 */
const SIDES = {
  Top: 'top',
  Right: 'right',
  Bottom: 'bottom',
  Left: 'left',
  Start: 'inline-start',
  End: 'inline-end',
};
/**
 * CSS names a logical corner by its block side first and its inline side second, so TopEnd is
 * `start-end` and BottomStart is `end-start`.
 */
const CORNERS = {
  TopLeft: 'top-left',
  TopRight: 'top-right',
  BottomLeft: 'bottom-left',
  BottomRight: 'bottom-right',
  TopStart: 'start-start',
  TopEnd: 'start-end',
  BottomStart: 'end-start',
  BottomEnd: 'end-end',
};

/**
 * These styles go on a separate layer that `draw` lays over the content. A border on the box
 * itself would push its absolutely placed children inwards by the border's width.
 */
function bordersOf(props) {
  const style = {'border-style': props.borderStyle ?? 'solid', 'border-width': px(props.borderWidth ?? 0)};
  style['border-color'] = colour(props.borderColor) ?? '#000';
  // Single sides follow the general values and so win over them: `borderWidth` 1 with
  // `borderBottomWidth` 3 gives 1px on three sides and 3px below. Sides that are not set are
  // dropped by `toCss`, and the general value stays.
  for (const [name, side] of Object.entries(SIDES)) {
    style[`border-${side}-width`] = px(props[`border${name}Width`]);
    style[`border-${side}-color`] = colour(props[`border${name}Color`]);
  }
  return style;
}

function cornersOf(props) {
  const style = {'border-radius': px(props.borderRadius)};
  for (const [name, corner] of Object.entries(CORNERS))
    style[`border-${corner}-radius`] = px(props[`border${name}Radius`]);
  return style;
}

/** On a phone more views than in a browser keep the `zIndex` of what is in them to themselves. */
const keepsLevels = (view, props) =>
  view.name !== 'RCTView' ||
  cutsChildren(view) ||
  props.collapsable === false ||
  ['none', 'box-only'].includes(props.pointerEvents) ||
  (props.importantForAccessibility ?? 'auto') !== 'auto' ||
  Boolean(props.accessible || props.accessibilityElementsHidden || props.nativeID || props.elevation) ||
  Object.keys(props).some(name => /^on(Touch|Click|Pointer|Responder|(Start|Move)Should)/.test(name));

/** What a page posts was heard before, in a browser of its own. */
const DEAF = '<script>window.ReactNativeWebView = {postMessage() {}}</script>';

/**
 * With `center` a picture keeps its size unless it is too large, which is what `scale-down` does.
 * `drawImage` takes `cover` for modes that are not listed.
 */
const FITS = {cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down'};
const letterStyle = ({isIcon, weight, isItalic, size, color, letterSpacing, line}) => ({
  font: `${isItalic ? 'italic ' : ''}${weight} ${size}px ${isIcon ? 'Icons' : 'Roboto'},sans-serif`,
  color: colour(color) ?? '#000',
  'letter-spacing': px(letterSpacing || undefined),
  'text-decoration': line,
});

/** The page that shows the phone's screen. `addressOf` finds what the app knows under another address. */
export function drawScreen({look, phone, addressOf}) {
  const {views, placeOf, propsOf, wayOf} = look;
  // Collects the finished boxes of modal views, which are taken out of their parents. `draw` fills
  // it, so the views have to be drawn before the page below reads it.
  const layers = [];

  function drawText({text, inner, width, height, isRTL}, {isField, ...props}) {
    const start = isRTL ? 'right' : 'left';
    const end = isRTL ? 'left' : 'right';
    // On both systems "left" is where the lines of a text begin, but not those of a field.
    const sides = isField ? {left: 'left', right: 'right'} : {left: start, right: end};
    // In a right-to-left paragraph `left` becomes `right`, while in a field it stays `left`. Other
    // values, and none at all, fall back to where the lines begin.
    const align = {...sides, center: 'center'}[props.textAlign] ?? start;
    // Half of the height that is left over: 48 high with insets of 4 and 4 and a text of 20 gives
    // 10. It is negative when the text is taller than its box, and then the lines start at the top
    // inset.
    const free =
      props.textAlignVertical === 'center' ? (height - inner.Top - inner.Bottom - text.height) / 2 : 0;
    const lines = text.lines.map((line, index) => {
      const isLast = text.isCut && index === text.lines.length - 1;
      // A piece with a `box` only keeps the width free for a view inside the text. The view itself
      // is drawn by `draw`, at its own frame.
      const pieces = line.pieces.map(({text: letters, box, look: letterLook}) =>
        box
          ? `<i style="display:inline-block;width:${box.width}px"></i>`
          : `<span style="${toCss(letterStyle(letterLook))}">${toHtml(letters)}</span>`,
      );
      // Each line is placed where the phone broke it, so the browser does not wrap the text anew.
      // `line-height` has to follow the `font` from `letterStyle`, which would reset it. The
      // decoration is taken off the paragraph, or that of the first piece would run under the
      // others as well.
      const style = {
        ...(line.pieces.length > 0 && letterStyle(line.pieces[0].look)),
        'text-decoration': undefined,
        left: px(inner.Left),
        width: px(width - inner.Left - inner.Right),
        'text-align': align,
        top: px(inner.Top + Math.max(0, free) + line.y),
        height: px(line.height),
        'line-height': px(line.height),
        direction: isRTL ? 'rtl' : 'ltr',
      };
      return `<p style="${toCss(style)}">${pieces.join('')}${isLast ? '…' : ''}</p>`;
    });
    return lines.join('');
  }

  function drawImage(props) {
    // The source may be one object or a list, of which the first is taken.
    const [source] = [props.source ?? props.src].flat();
    if (!source?.uri) return '';
    const fit = FITS[props.resizeMode] ?? 'cover';
    const tint = props.tintColor == null ? '' : ';filter:grayscale(1)';
    return `<img src="${toHtml(addressOf(source.uri))}" style="object-fit:${fit};border-radius:inherit${tint}">`;
  }

  function drawOwn(view, props, frame) {
    if (frame.text) {
      const isEmpty = view.name !== 'RCTText' && !(props.text || props.defaultValue);
      const isField = view.name !== 'RCTText';
      const letters = drawText(frame, {
        ...props,
        isField,
        textAlignVertical: isField && props.multiline !== true ? 'center' : props.textAlignVertical,
      });
      return isEmpty ? `<div class="all hint">${letters}</div>` : letters;
    }
    if (/ImageView$/.test(view.name)) return drawImage(props);
    if (/Switch$/.test(view.name))
      return `<div class="all switch${props.value || props.on ? ' on' : ''}"></div>`;
    if (/ProgressBar|ActivityIndicator/.test(view.name)) return '<div class="all ring"></div>';
    // A `nativeID` such as `Page {"html":"Hi"}` splits into the kind and the JSON behind the
    // space, which may contain line breaks. `Map` alone has no rest, and `Mapping` does not match.
    const [kind, rest] = /^(Film|Map|Page|Person)(?: (.*))?$/s.exec(props.nativeID ?? '')?.slice(1) ?? [];
    if (kind === 'Page') return drawPage(JSON.parse(rest));
    return kind ? `<div class="all box">${kind}</div>` : '';
  }

  // The script from `DEAF` goes before the page's own HTML, so that `postMessage` is there when
  // the page's scripts call it. A page with only an address is shown as that address.
  const drawPage = ({html, uri}) =>
    html
      ? `<iframe srcdoc="${toHtml(DEAF + html)}"></iframe>`
      : `<div class="all box">${toHtml(addressOf(uri))}</div>`;

  function draw(view) {
    const frame = placeOf(view)?.frame;
    // A view without a frame gets no box of its own, but its children are still drawn.
    if (!frame) return view.children.map(draw).join('');
    if (frame.isHidden || view.name === 'DebuggingOverlay') return '';
    const props = propsOf(view);
    const way = wayOf(view);
    // A layer starts at 0,0 because it ends up in a box as large as the screen, where a position
    // within its parent means nothing.
    const isLayer = view.name === 'RCTModalHostView';
    // A layer that opens within another one lies above it.
    const level = isLayer && layers.push('') - 1;
    // A `z-index` competes as far as the nearest isolating box. Where `keepsLevels` is false, the
    // levels of the children may therefore mix with those of the view's neighbours.
    const style = {
      left: px(isLayer ? 0 : frame.x),
      top: px(isLayer ? 0 : frame.y),
      width: px(frame.width),
      height: px(frame.height),
      direction: frame.isRTL ? 'rtl' : 'ltr',
      background: isLayer && !props.transparent ? '#fff' : colour(props.backgroundColor),
      opacity: props.opacity,
      'z-index': props.zIndex,
      isolation: keepsLevels(view, props) ? 'isolate' : undefined,
      overflow: cutsChildren(view) ? 'hidden' : undefined,
      transform: props.transform?.length ? `matrix(${transformOf(props, frame).join()})` : undefined,
      'box-shadow': props.elevation
        ? `0 ${props.elevation / 2}px ${props.elevation * 1.5}px #0003`
        : undefined,
      ...cornersOf(props),
    };
    // The letters of nested texts are already in the lines of the outermost one, so here only the
    // other views within it are drawn.
    const children = view.name === 'RCTText' ? boxesWithin(view) : view.children;
    const inner = children.map(draw).join('');
    // Moves the content against the scrolled way: a `y` of 120 puts it at `top:-120px`.
    const content =
      way.x || way.y
        ? `<div style="left:${-way.x}px;top:${-way.y}px;width:100%;height:100%">${inner}</div>`
        : inner;
    const name = props.testID ? ` title="${toHtml(props.testID)}"` : '';
    const drawn = `<div${name} style="${toCss(style)}">${drawOwn(view, props, frame)}${content}<div class="all" style="${toCss(bordersOf(props))};border-radius:inherit;background:none"></div></div>`;
    if (!isLayer) return drawn;
    // The slot was taken before the children were drawn, because an inner layer is finished first:
    // the outer one has 0, the inner one 1, and the page lists them in that order.
    layers[level] = drawn;
    return '';
  }
  const boxesWithin = ({children}) =>
    children.flatMap(child => (/Text$/.test(child.name) ? boxesWithin(child) : [child]));

  const {width, height} = phone.window;
  const screen = views.map(draw).join('');
  // The keyboard comes last and so lies over screen and layers. At height 0 it takes no room and
  // has no label.
  return `<!doctype html><meta charset="utf-8">
<link rel="stylesheet" href="${fileUrl('node_modules/@fontsource/roboto/300.css')}">
<link rel="stylesheet" href="${fileUrl('node_modules/@fontsource/roboto/400.css')}">
<link rel="stylesheet" href="${fileUrl('node_modules/@fontsource/roboto/400-italic.css')}">
<link rel="stylesheet" href="${fileUrl('node_modules/@fontsource/roboto/500.css')}">
<link rel="stylesheet" href="${fileUrl('node_modules/@fontsource/roboto/700.css')}">
<style>
@font-face {font-family: Icons; src: url(${fileUrl('src/lib/assets/livechaticons.ttf')})}
html, body {margin: 0; background: #fff}
body {position: relative; width: ${width}px; height: ${height}px; overflow: hidden}
body > div {isolation: isolate}
div, p, img, iframe {position: absolute; transform-origin: 0 0; box-sizing: border-box; margin: 0}
p {white-space: pre; text-rendering: geometricPrecision; unicode-bidi: plaintext}
.all, img, iframe {inset: 0; width: 100%; height: 100%; border: 0}
img {background: #8883}
.hint {opacity: .55}
.switch {border-radius: 99px; background: #999}
.switch::after {content: ''; position: absolute; inset: 3px 50% 3px 3px; border-radius: 99px; background: #fff}
.switch.on {background: #2a7}
.switch.on::after {inset: 3px 3px 3px 50%}
.ring {border: 3px solid #888; border-top-color: #0000; border-radius: 50%}
.box {display: grid; place-content: center; background: #8885; font: 13px Roboto; text-align: center}
</style>
<div class="all">${screen}</div>${layers.map(layer => `<div class="all">${layer}</div>`).join('')}
<div class="box" style="left:0;bottom:0;width:100%;height:${phone.keyboardHeight}px;background:#c8ccd2">${phone.keyboardHeight ? 'Keyboard' : ''}</div>`;
}
