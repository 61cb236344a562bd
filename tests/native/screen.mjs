import {createAnimations} from './animations.mjs';
import {createLayout, FIELDS} from './layout.mjs';
import {findPlaces} from './places.mjs';

const TEXTS = ['RCTText', 'RCTVirtualText'];
const isScrollView = ({name}) => /ScrollView$/.test(name);

/**
 * Keeps the views that React Native draws, lays them out, and touches them as a finger does. `phone` tells its `os`,
 * `window`, `insets` and `isRTL`, and can change.
 */
export function createScreen({phone, onKeyboard, give, run, emit, fail}) {
  let views = [];
  let drawn;
  let hasScrolled = false;
  let changes = 0;
  let tellEvent;
  let frames = new Map();
  let places;
  let focused;
  /** What each view was told last. */
  const told = new Map();
  const offsets = new Map();
  const typed = new Map();
  const animations = createAnimations({run, give, emit});
  const layOut = createLayout({os: phone.os, window: () => phone.window, isRTL: phone.isRTL});

  const make = (tag, name, _rootTag, props, handle) => {
    // Some bundles leave out the prefix of this one.
    const fullName = name === 'ModalHostView' ? `RCT${name}` : name;
    return {tag, name: fullName, props: {...props}, handle, children: []};
  };
  const change = (view, props, children) => ({...view, props: {...view.props, ...props}, children});
  const tell = ({handle, tag}, event, payload) =>
    run(() => tellEvent(handle, event, give({target: tag, ...payload})));

  /** Tells a view something that it doesn't know yet. */
  function tellNews(view, event, news) {
    const key = `${view.tag} ${event}`;
    const text = JSON.stringify(news);
    if (told.get(key) === text) return;
    told.set(key, text);
    tell(view, event, news);
  }

  /** What a task draws is on the screen only when it has ended. */
  function appear() {
    if (!drawn) return;
    views = drawn;
    drawn = undefined;
    if (focused && !currentView(focused)) focus(undefined);
    for (const view of allViews()) {
      const text = view.children.find(({name}) => name === 'RCTRawText');
      if (text && !TEXTS.includes(view.name)) fail(`"${text.props.text}" stands outside of a text view`);
    }
    layOutAnew();
  }

  function layOutAnew() {
    changes += 1;
    frames = layOut(views);
    places = undefined;
    for (const view of allViews()) {
      if (view.name === 'RCTModalHostView') tellNews(view, 'topShow', {});
      if (view.name === 'RNCSafeAreaProvider') tellNews(view, 'topInsetsChange', insetsOf(view));
      const frame = frames.get(view.tag);
      if (!frame) continue;
      if (isScrollView(view)) scrollTo(view, offsetOf(view));
      const {x, y, width, height} = frame;
      if (view.props.onLayout) tellNews(view, 'topLayout', {layout: {x, y, width, height}});
    }
  }

  const findPlace = ({tag}) => {
    places ??= findPlaces({
      views,
      frames,
      window: phone.window,
      scrolled: view => (isScrollView(view) ? wayOf(view) : {x: 0, y: 0}),
      propsOf: view => ({...view.props, ...animations.propsOf(view.tag)}),
    });
    return places.get(tag);
  };
  const nowhere = {x: 0, y: 0, width: 0, height: 0};

  /** How much of a view the phone's own bars cover. */
  function insetsOf(view) {
    const {width, height} = phone.window;
    const place = findPlace(view) ?? nowhere;
    const {top, right, bottom, left} = phone.insets;
    const least = (inset, distance) => Math.max(0, inset - Math.max(0, distance));
    return {
      insets: {
        top: least(top, place.y),
        right: least(right, width - place.x - place.width),
        bottom: least(bottom, height - place.y - place.height),
        left: least(left, place.x),
      },
      frame: {x: place.x, y: place.y, width: place.width, height: place.height},
    };
  }

  const isSideways = ({name, props}) =>
    name === 'AndroidHorizontalScrollView' || props.alwaysBounceHorizontal === true;
  function sizesOf(view) {
    const {width = 0, height = 0} = frames.get(view.tag) ?? {};
    const content = frames.get(view.children.find(child => frames.has(child.tag))?.tag) ?? nowhere;
    const size = {width: content.width, height: content.height};
    return {
      size,
      own: {width, height},
      most: {x: Math.max(0, size.width - width), y: Math.max(0, size.height - height)},
    };
  }
  /** Where the content runs from right to left, it begins at its right end. The app counts from the left all the same. */
  const startsRight = view => isSideways(view) && frames.get(view.tag)?.isRTL === true;
  function offsetOf(view) {
    const {x = 0, y = 0} = view.props.contentOffset ?? {};
    const start = startsRight(view) ? sizesOf(view).most.x : x;
    return offsets.get(view.tag) ?? {x: start, y};
  }
  /** How far the content has really moved. */
  function wayOf(view) {
    const {x, y} = offsetOf(view);
    const content = frames.get(view.children[0]?.tag);
    return {x: x + (startsRight(view) ? (content?.x ?? 0) : 0), y};
  }

  function scrollTo(view, {x = 0, y = 0}) {
    const {size, own, most} = sizesOf(view);
    const offset = {x: Math.min(Math.max(0, x), most.x), y: Math.min(Math.max(0, y), most.y)};
    const before = offsetOf(view);
    if (offset.x === before.x && offset.y === before.y) return;
    offsets.set(view.tag, offset);
    places = undefined;
    const payload = {
      contentOffset: offset,
      contentSize: size,
      layoutMeasurement: own,
      contentInset: {top: 0, right: 0, bottom: 0, left: 0},
      zoomScale: 1,
    };
    tell(view, 'topScroll', payload);
    tell(view, 'topMomentumScrollEnd', payload);
  }

  /** Android brings the field that is being filled in into view by itself. What turns views upside down it overlooks. */
  function bringIntoView(field) {
    if (phone.os !== 'android') return;
    let y = 0;
    let around = currentView(field);
    while (around && (!isScrollView(around) || isSideways(around))) {
      y += frames.get(around.tag)?.y ?? 0;
      around = parentOf(around);
    }
    if (!around || around.props.scrollsChildToFocus === false) return;
    const top = offsetOf(around).y;
    const most = y - top;
    const least = y + frames.get(field.tag).height - top - sizesOf(around).own.height;
    const way = most < 0 ? most : Math.max(0, least);
    if (way !== 0) scrollTo(around, {y: top + way});
  }

  /** The keyboard comes with the first field, and goes when none is left. */
  function focus(field) {
    if (field?.tag === focused?.tag) return;
    const before = focused;
    focused = field;
    if (before) tell(before, 'topBlur', {});
    if (field) {
      bringIntoView(field);
      tell(field, 'topFocus', {});
    }
    if (Boolean(before) !== Boolean(field)) onKeyboard(Boolean(field));
  }

  const measure = (view, tellPlace) => {
    const place = findPlace(view) ?? nowhere;
    const {x, y, width, height} = frames.get(view.tag) ?? nowhere;
    run(() => tellPlace(x, y, width, height, place.x, place.y));
  };
  const measureInWindow = (view, tellPlace) => {
    const {x, y, width, height} = findPlace(view) ?? nowhere;
    run(() => tellPlace(x, y, width, height));
  };
  /** Counts without what only moves a view while it is drawn, and with scrolling. */
  function measureLayout(view, ancestor, tellFailure, tellPlace) {
    let [x, y] = [0, 0];
    for (let at = currentView(view); at?.tag !== ancestor.tag; at = parentOf(at)) {
      if (!at) return run(tellFailure);
      const frame = frames.get(at.tag) ?? nowhere;
      const parent = parentOf(at);
      const way = parent && isScrollView(parent) ? wayOf(parent) : nowhere;
      x += frame.x - way.x;
      y += frame.y - way.y;
    }
    const {width, height} = frames.get(view.tag) ?? nowhere;
    run(() => tellPlace(x, y, width, height));
  }

  const renderer = {
    registerEventHandler: handler => {
      tellEvent = handler;
    },
    createNode: make,
    cloneNode: view => ({...view}),
    cloneNodeWithNewChildren: (view, children = []) => change(view, {}, [...children]),
    cloneNodeWithNewProps: (view, props) => change(view, props, view.children),
    cloneNodeWithNewChildrenAndProps: (view, props) => change(view, props, []),
    createChildSet: () => [],
    appendChild: (view, child) => {
      view.children.push(child);
      return view;
    },
    appendChildToSet: (set, child) => set.push(child),
    completeRoot(_rootTag, set) {
      drawn = set;
    },
    dispatchCommand(view, name, args) {
      if (name === 'focus') focus(currentView(view));
      if (name === 'blur' && focused?.tag === view.tag) focus(undefined);
      if (name === 'scrollTo' || name === 'scrollToEnd') {
        const {most} = sizesOf(view);
        const [x, y] = name === 'scrollTo' ? args : isSideways(view) ? [most.x, 0] : [0, most.y];
        hasScrolled ||= y > 0;
        scrollTo(currentView(view) ?? view, {x, y});
      }
    },
    setNativeProps() {},
    configureNextLayoutAnimation: (_settings, tellEnd) => run(tellEnd),
    findShadowNodeByTag_DEPRECATED: tag => allViews().find(view => view.tag === tag),
    setIsJSResponder() {},
    unstable_getCurrentEventPriority: () => 0,
  };

  /** An iPhone opens on such a layer what comes next, and takes both away together. */
  const hasLayer = () => allViews().some(({name}) => name === 'RCTModalHostView');
  const parentOf = ({tag}) => allViews().find(view => view.children.some(child => child.tag === tag));
  /** React Native may still hold an earlier state of it. */
  const currentView = ({tag}) => allViews().find(view => view.tag === tag);
  const allViews = (list = views) => list.flatMap(view => [view, ...allViews(view.children)]);
  const isHidden = ({props}) =>
    props.accessibilityElementsHidden || props.importantForAccessibility === 'no-hide-descendants';
  const readOut = (list = views) =>
    list.flatMap(view => (isHidden(view) ? [] : [view, ...readOut(view.children)]));
  const textOf = ({props, children}) => props.text ?? children.map(textOf).join('');
  const find = (what, among = allViews()) =>
    among.findLast(
      ({name, props, ...view}) =>
        what.test(props.accessibilityLabel) ||
        what.test(props.placeholder) ||
        (name === 'RCTText' && what.test(textOf({props, ...view}))),
    );

  async function waitFor(look, problem) {
    for (let tries = 0; tries < 1200; tries++) {
      const found = look();
      if (found) return found;
      await new Promise(resolve => setTimeout(resolve, 25));
    }
    const texts = allViews().filter(({name}) => name === 'RCTText');
    throw new Error(`${problem}: ${texts.map(textOf).join(' | ')}`);
  }

  /** Waits for a view with this label, placeholder or text. */
  const see = what => waitFor(() => find(what), `${what} is not on the screen`);

  return {
    renderer,
    appear,
    hasLayer,
    changes: () => changes,
    layOutAnew,
    tell,
    animations: animations.module,
    /** Everything that is on the screen now: the views, and what is known of each. */
    look: () => ({
      views,
      textOf,
      placeOf: findPlace,
      wayOf: view => (isScrollView(view) ? wayOf(view) : nowhere),
      propsOf: view => ({...view.props, ...animations.propsOf(view.tag)}),
    }),
    elements: {
      measure,
      measureInWindow,
      measureLayout,
      setNativeProps() {},
      linkRootNode: () => ({}),
      getParentNode: view => parentOf(view)?.handle,
    },
    see,
    /** Waits until a screen reader finds no such view. */
    miss: what => waitFor(() => !find(what, readOut()), `A screen reader still finds ${what}`),
    /** Nothing covers any of it, nor does the keyboard. */
    isWhole(view) {
      const {seen, height} = findPlace(view);
      return (
        seen.height >= height - 1 && seen.y + seen.height <= phone.window.height - phone.keyboardHeight + 1
      );
    },
    /** Waits until the app has scrolled away from the newest messages since the last press. */
    seeScrolling: () => waitFor(() => hasScrolled, 'Nothing scrolls'),
    async press(what) {
      const view = await see(what);
      hasScrolled = false;
      const touch = {target: view.tag, identifier: 0, pageX: 1, pageY: 1, timestamp: Date.now()};
      tell(view, 'topTouchStart', {...touch, touches: [touch], changedTouches: [touch]});
      await new Promise(resolve => setTimeout(resolve, 50));
      tell(view, 'topTouchEnd', {...touch, touches: [], changedTouches: [touch]});
      if (FIELDS.test(view.name) && view.props.editable !== false) focus(view);
    },
    async type(what, text) {
      const view = await see(what);
      const eventCount = (typed.get(view.tag) ?? 0) + 1;
      typed.set(view.tag, eventCount);
      tell(view, 'topChange', {text, eventCount});
      if (focused?.tag === view.tag) bringIntoView(view);
    },
  };
}
