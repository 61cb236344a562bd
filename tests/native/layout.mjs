// Lays views out as a phone does: with React Native's own engine, and set up as React Native does it.
import Yoga, {
  Align,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout';
import {breakText, findFace} from './letters.mjs';

/**
 * The views that show an editable text. They are measured by that text, and `build` never looks at
 * their children.
 */
export const FIELDS = /^(AndroidTextInput|RCT(Single|Multi)lineTextInputView)$/;
/** What Android's fields keep free around their text unless their style says otherwise. */
const FIELD_PADDING = {Start: 4, End: 4, Top: 10, Bottom: 11};
/**
 * Size in points; `build` answers with it whatever room Yoga offers.
 */
const SWITCH = {android: {width: 47, height: 27}, ios: {width: 51, height: 31}};

/**
 * Shared by `alignItems`, `alignSelf` and `alignContent` in `WORDS`.
 */
const ALIGN = {
  auto: Align.Auto,
  'flex-start': Align.FlexStart,
  center: Align.Center,
  'flex-end': Align.FlexEnd,
  stretch: Align.Stretch,
  baseline: Align.Baseline,
  'space-between': Align.SpaceBetween,
  'space-around': Align.SpaceAround,
  'space-evenly': Align.SpaceEvenly,
};
const JUSTIFY = {
  'flex-start': Justify.FlexStart,
  center: Justify.Center,
  'flex-end': Justify.FlexEnd,
  'space-between': Justify.SpaceBetween,
  'space-around': Justify.SpaceAround,
  'space-evenly': Justify.SpaceEvenly,
};
/**
 * By style property, what each of its words is to Yoga. A word that is not listed here is skipped,
 * and the node keeps Yoga's default.
 */
const WORDS = {
  flexDirection: {
    column: FlexDirection.Column,
    row: FlexDirection.Row,
    'row-reverse': FlexDirection.RowReverse,
    'column-reverse': FlexDirection.ColumnReverse,
  },
  flexWrap: {nowrap: Wrap.NoWrap, wrap: Wrap.Wrap, 'wrap-reverse': Wrap.WrapReverse},
  alignItems: ALIGN,
  alignSelf: ALIGN,
  alignContent: ALIGN,
  justifyContent: JUSTIFY,
  position: {
    static: PositionType.Static,
    relative: PositionType.Relative,
    absolute: PositionType.Absolute,
  },
  display: {flex: Display.Flex, none: Display.None, contents: Display.Contents},
  overflow: {visible: Overflow.Visible, hidden: Overflow.Hidden, scroll: Overflow.Scroll},
  direction: {inherit: Direction.Inherit, ltr: Direction.LTR, rtl: Direction.RTL},
};
/**
 * `setPosition` is taken by the distances in `PLACES`, so the kind of position needs a setter
 * whose name does not follow from the property.
 */
const SETTERS = {position: 'setPositionType'};
const NUMBERS = ['flex', 'flexGrow', 'flexShrink'];
/**
 * Unlike `NUMBERS`, these also take percentages and `auto`, as `isLength` allows.
 */
const LENGTHS = ['flexBasis', 'width', 'height', 'minWidth', 'minHeight', 'maxWidth', 'maxHeight'];
const GAPS = {gap: Gutter.All, rowGap: Gutter.Row, columnGap: Gutter.Column};

/** From what counts least to what counts most, where two of them mean the same edge. */
const EDGES = [
  ['', Edge.All],
  ['Vertical', Edge.Vertical],
  ['Horizontal', Edge.Horizontal],
  ['BlockStart', Edge.Top],
  ['BlockEnd', Edge.Bottom],
  ['Block', Edge.Vertical],
  ['Left', Edge.Left],
  ['Right', Edge.Right],
  ['Top', Edge.Top],
  ['Bottom', Edge.Bottom],
  ['Start', Edge.Start],
  ['End', Edge.End],
  ['Inline', Edge.Horizontal],
  ['InlineStart', Edge.Start],
  ['InlineEnd', Edge.End],
];
/**
 * Ordered like `EDGES`: `top` comes behind `insetBlockStart`, so it wins if a style has both.
 */
const PLACES = [
  ['inset', Edge.All],
  ['insetBlock', Edge.Vertical],
  ['insetInline', Edge.Horizontal],
  ['insetBlockStart', Edge.Top],
  ['insetBlockEnd', Edge.Bottom],
  ['left', Edge.Left],
  ['right', Edge.Right],
  ['top', Edge.Top],
  ['bottom', Edge.Bottom],
  ['start', Edge.Start],
  ['end', Edge.End],
  ['insetInlineStart', Edge.Start],
  ['insetInlineEnd', Edge.End],
];
/**
 * Whether a view runs from right to left. Any other word, or none, leaves it with the direction of
 * what is around it.
 */
const DIRECTIONS = new Map([
  ['ltr', false],
  ['rtl', true],
]);
/**
 * In an app that runs from right to left, left means the start, which is then on the right.
 */
const SWAPPED = new Map([
  [Edge.Left, Edge.Start],
  [Edge.Right, Edge.End],
]);

const capital = name => name[0].toUpperCase() + name.slice(1);

/**
 * Gives for each view its frame within its parent; for texts also their lines. `window` has the size in points, `scale`
 * and `fontScale`; `isRTL` is the direction of the whole app.
 */
export function createLayout({os, window, isRTL}) {
  // All nodes share this configuration, so it has to be complete before the first of them is made.
  const config = Yoga.Config.create();
  config.setErrata(Errata.All);
  config.setUseWebDefaults(false);
  // Yoga rounds frames to whole pixels with this: at a scale of 3, to thirds of a point. The scale
  // is read once, while the window's size is read anew for each layout.
  config.setPointScaleFactor(window().scale);

  const swap = edge => (isRTL ? (SWAPPED.get(edge) ?? edge) : edge);

  // Sets only what the style names. Nothing has to be reset, because each layout starts with new
  // nodes.
  function applyStyle(node, props) {
    for (const [name, words] of Object.entries(WORDS)) {
      const word = words[props[name]];
      // Compared with `undefined` because many of Yoga's constants are 0, such as the one for a
      // column.
      if (word !== undefined) node[SETTERS[name] ?? `set${capital(name)}`](word);
    }
    for (const name of NUMBERS) if (typeof props[name] === 'number') node[`set${capital(name)}`](props[name]);
    for (const name of LENGTHS) if (isLength(props[name])) node[`set${capital(name)}`](props[name]);
    for (const [name, gutter] of Object.entries(GAPS))
      if (isLength(props[name])) node.setGap(gutter, props[name]);
    // A later entry overwrites an earlier one on the same edge. With `isRTL`, `marginLeft: 8` and
    // `marginStart: 4` both go to the start, and 4 stays.
    for (const [end, edge] of EDGES) {
      if (isLength(props[`margin${end}`])) node.setMargin(swap(edge), props[`margin${end}`]);
      if (isLength(props[`padding${end}`])) node.setPadding(swap(edge), props[`padding${end}`]);
      // With the empty ending this reads `borderWidth`. Borders take numbers only, no percentages.
      const border = props[`border${end}Width`];
      if (typeof border === 'number') node.setBorder(swap(edge), border);
    }
    for (const [name, edge] of PLACES) if (isLength(props[name])) node.setPosition(swap(edge), props[name]);
    // A ratio of 0 or one that is not a number is left out, so the size follows from the other
    // properties.
    const ratio = readRatio(props.aspectRatio);
    if (ratio) node.setAspectRatio(ratio);
    if (props.boxSizing === 'content-box') node.setBoxSizing(1);
    // A transformed view is what its absolute descendants are placed by, even if its own position
    // is static.
    if (props.transform?.length) node.setAlwaysFormsContainingBlock(true);
  }

  // Fills in only the sides that the style leaves open. With `paddingVertical: 6`, top and bottom
  // keep 6, while start and end get 4.
  function applyFieldPadding(node, props) {
    if (os !== 'android') return;
    const has = end => isLength(props[`padding${end}`]);
    for (const [end, free] of Object.entries(FIELD_PADDING)) {
      const isSideways = end === 'Start' || end === 'End';
      // Left can stand for the start in both directions, since `swap` puts `paddingLeft` there
      // when the app is turned.
      const side = {Start: 'Left', End: 'Right'}[end] ?? end;
      const isSet = has('') || has(end) || has(side) || has(isSideways ? 'Horizontal' : 'Vertical');
      if (!isSet) node.setPadding(Edge[end], free);
    }
  }

  /** The pieces of a text, each with what it inherits from the texts around it. */
  function piecesOf(view, around, available, shrunk = 1) {
    const {fontScale} = window();
    // A copy, so that what one text sets does not reach its siblings. A property that is null or
    // undefined does not hide the inherited one.
    const own = {...around};
    for (const name of INHERITED) if (view.props[name] != null) own[name] = view.props[name];
    return view.children.flatMap(child => {
      if (child.name === 'RCTRawText') {
        const text = transform(child.props.text ?? '', own.textTransform);
        return text ? [{text, look: lookOf(own, fontScale, shrunk), tag: view.tag}] : [];
      }
      // Nested texts are flattened into one row of pieces, and each piece keeps the tag of the
      // innermost text that holds it.
      if (child.name === 'RCTVirtualText' || child.name === 'RCTText')
        return piecesOf(child, own, available, shrunk);
      // Any other view becomes a box. Its size must be known before lines can be broken, so it is
      // laid out on its own here, and `readFrames` moves it to its place later.
      const frames = new Map();
      const box = layOutAlone(child, available, frames);
      return [{box, frames, view: child, look: lookOf(own, fontScale)}];
    });
  }

  // Runs while Yoga measures, and again in `readFrames` with the final width. Without a width,
  // lines end only where the text itself has a break.
  function breakContent(view, width) {
    const {props} = view;
    const options = {
      os,
      width,
      numberOfLines: props.numberOfLines ?? 0,
      includeFontPadding: props.includeFontPadding ?? true,
    };
    if (!FIELDS.test(view.name)) {
      const breakAt = shrunk => breakText(piecesOf(view, {}, width, shrunk), options);
      let content = breakAt(1);
      // Tries 95 %, 90 % and so on until the text fits into `numberOfLines`. Without such a limit
      // nothing counts as cut, and the first try stays.
      for (let size = 0.95; props.adjustsFontSizeToFit && content.isCut && size > 0.2; size -= 0.05)
        content = breakAt(size);
      return content;
    }
    // An empty text counts as none, so the placeholder gives the size then.
    const text = props.text || props.defaultValue || props.placeholder || ' ';
    // A field of one line never wraps: without a width `breakText` takes it as endless, however
    // long the text is.
    const isSingle = view.name === 'RCTSinglelineTextInputView' || props.multiline !== true;
    const look = lookOf(props, window().fontScale);
    return breakText([{text, look, tag: view.tag}], {
      ...options,
      width: isSingle ? undefined : width,
      numberOfLines: isSingle ? 1 : 0,
    });
  }

  // Makes the Yoga nodes for a view and what is in it, and notes each in `built` for `readFrames`.
  // The caller owns the nodes and has to free them from the root.
  function build(view, built, around) {
    const node = Yoga.Node.createWithConfig(config);
    const {name, props, children} = view;
    applyStyle(node, props);
    const direction = DIRECTIONS.get(props.direction) ?? around;
    built.push([view, node, direction]);
    // A modal covers the window wherever it stands in the tree. This comes after `applyStyle` so
    // that it overrules the style.
    if (name === 'RCTModalHostView') {
      const {width, height} = window();
      node.setPositionType(PositionType.Absolute);
      node.setWidth(width);
      node.setHeight(height);
    }
    // Yoga allows no children in a node that measures itself, so nested texts and boxes go through
    // `piecesOf` instead.
    if (name === 'RCTText' || FIELDS.test(name)) {
      if (name !== 'RCTText') applyFieldPadding(node, props);
      node.setMeasureFunc((width, widthMode, height, heightMode) => {
        const text = breakContent(view, widthMode === MeasureMode.Undefined ? undefined : width);
        const {scale} = window();
        // Rounds up to whole pixels, as a text that is rounded down would break once more. At a
        // scale of 3, 50.1 becomes 151 pixels, or 50.33 points; the 0.001 keeps a tiny excess over
        // 150 from adding a pixel.
        const up = value => Math.ceil(value * scale - 0.001) / scale;
        return {
          width: limit(up(text.width), width, widthMode),
          height: limit(up(text.height), height, heightMode),
        };
      });
      return node;
    }
    if (name === 'AndroidSwitch' || name === 'RCTSwitch') {
      node.setMeasureFunc(() => SWITCH[os]);
      return node;
    }
    children.forEach((child, index) => void node.insertChild(build(child, built, direction), index));
    return node;
  }

  // Must run before the nodes are freed. Positions are relative to the parent, and `inner` is the
  // border and padding on each side.
  function readFrames(built, frames) {
    for (const [view, node, isTurned] of built) {
      const {left, top, width, height} = node.getComputedLayout();
      const inner = {};
      for (const side of ['Left', 'Top', 'Right', 'Bottom']) {
        inner[side] = node.getComputedPadding(Edge[side]) + node.getComputedBorder(Edge[side]);
      }
      const frame = {
        x: left,
        y: top,
        width,
        height,
        inner,
        isRTL: isTurned,
        isHidden: node.getDisplay() === Display.None,
      };
      frames.set(view.tag, frame);
      if (view.name !== 'RCTText' && !FIELDS.test(view.name)) continue;
      // The little extra makes up for rounding, so that lines break as they did when measured.
      frame.text = breakContent(view, width - inner.Left - inner.Right + 0.01);
      for (const line of frame.text.lines) {
        // Only lines that are shown are listed, so a box behind the last of them gets no frame.
        for (const {box, view: child, frames: within, x} of line.pieces) {
          if (!box) continue;
          for (const [tag, place] of within) frames.set(tag, place);
          // A box stands on the letters' foot: with the foot at 20 and a height of 12 it begins at
          // 8. Views inside it are relative to it and stay as they are.
          frames.set(child.tag, {
            ...within.get(child.tag),
            x: inner.Left + x,
            y: inner.Top + line.foot - box.height,
          });
        }
      }
    }
  }

  /** A view within a text is as large as it likes. */
  function layOutAlone(view, available, frames) {
    const built = [];
    const node = build(view, built, isRTL);
    // Without a known width there is no upper limit either.
    node.setMaxWidth(Number.isFinite(available) ? available : undefined);
    node.calculateLayout(undefined, undefined, isRTL ? Direction.RTL : Direction.LTR);
    readFrames(built, frames);
    // Yoga's nodes are not garbage collected; left alone, they would pile up with each measuring.
    node.freeRecursive();
    const {width, height} = frames.get(view.tag);
    return {width, height};
  }

  // The root stands for the window and is not in `built`, so the result has frames for the given
  // views and their descendants only, by tag.
  return function layOut(views) {
    const frames = new Map();
    const {width, height} = window();
    const node = Yoga.Node.createWithConfig(config);
    const built = [];
    node.setWidth(width);
    node.setHeight(height);
    views.forEach((view, index) => void node.insertChild(build(view, built, isRTL), index));
    node.calculateLayout(width, height, isRTL ? Direction.RTL : Direction.LTR);
    readFrames(built, frames);
    node.freeRecursive();
    return frames;
  };
}

/**
 * Other properties, such as `numberOfLines`, count only on the outermost text.
 */
const INHERITED = [
  'allowFontScaling',
  'color',
  'fontFamily',
  'fontSize',
  'fontStyle',
  'fontWeight',
  'letterSpacing',
  'lineHeight',
  'maxFontSizeMultiplier',
  'textDecorationLine',
  'textTransform',
];

/**
 * With a `fontSize` of 14, a `fontScale` of 2 and a `maxFontSizeMultiplier` of 1.5, the size is
 * 21. A multiplier below 1 sets no limit. Shrinking to fit changes the size alone, not the line
 * height.
 */
function lookOf(props, fontScale, shrunk = 1) {
  const {fontSize = 14, lineHeight, letterSpacing = 0, maxFontSizeMultiplier: most, allowFontScaling} = props;
  const isScaled = allowFontScaling !== false;
  const factor = isScaled ? (most >= 1 ? Math.min(most, fontScale) : fontScale) : 1;
  return {
    ...findFace(props),
    size: fontSize * factor * shrunk,
    lineHeight: lineHeight && lineHeight * factor,
    letterSpacing: letterSpacing * factor,
    color: props.color,
    line: props.textDecorationLine,
  };
}

/**
 * `capitalize` changes only the first letter behind a blank: "hELLO you" becomes "HELLO You".
 */
const transform = (text, kind) =>
  kind === 'uppercase'
    ? text.toUpperCase()
    : kind === 'lowercase'
      ? text.toLowerCase()
      : kind === 'capitalize'
        ? text.replace(/(^|\s)\S/g, letter => letter.toUpperCase())
        : text;

/**
 * Other strings, such as "10px", are passed over without an error.
 */
const isLength = value => typeof value === 'number' || (typeof value === 'string' && /^auto$|%$/.test(value));

/**
 * "16/9" gives about 1.78 and "2" gives 2, while "auto" gives NaN, which `applyStyle` skips.
 */
function readRatio(value) {
  if (typeof value !== 'string') return value;
  const [width, height = 1] = value.split('/').map(Number);
  return width / height;
}

/**
 * An exact size wins even if the text needs more; without a limit the text gets what it needs.
 */
const limit = (value, most, mode) =>
  mode === MeasureMode.Exactly ? most : mode === MeasureMode.AtMost ? Math.min(value, most) : value;
