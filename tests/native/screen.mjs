const SIZE = {x: 0, y: 0, width: 390, height: 600};
const TEXTS = ['RCTText', 'RCTVirtualText'];

/** Keeps the views that React Native draws, and touches them as a finger does. */
export function createScreen({give, run, fail}) {
  let views = [];
  let drawn;
  let hasScrolled = false;
  let tellEvent;
  const laidOut = new Set();
  const typed = new Map();

  const make = (tag, name, _rootTag, props, handle) => ({tag, name, props: {...props}, handle, children: []});
  const change = (view, props, children) => ({...view, props: {...view.props, ...props}, children});
  const measure = (_view, tell) => run(() => tell(0, 0, SIZE.width, SIZE.height, 0, 0));
  const tell = ({handle, tag}, event, payload) =>
    run(() => tellEvent(handle, event, give({target: tag, ...payload})));

  /** What a task draws is on the screen only when it has ended. */
  function appear() {
    if (!drawn) return;
    views = drawn;
    drawn = undefined;
    for (const view of allViews()) {
      const text = view.children.find(({name}) => name === 'RCTRawText');
      if (text && !TEXTS.includes(view.name)) fail(`"${text.props.text}" stands outside of a text view`);
      if (!view.props.onLayout || laidOut.has(view.tag)) continue;
      laidOut.add(view.tag);
      tell(view, 'topLayout', {layout: SIZE});
    }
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
    dispatchCommand(_view, name, args) {
      hasScrolled ||= name === 'scrollTo' && args[1] > 0;
    },
    findShadowNodeByTag_DEPRECATED: tag => allViews().find(view => view.tag === tag),
    setIsJSResponder() {},
    unstable_getCurrentEventPriority: () => 0,
  };

  /** An iPhone opens on such a layer what comes next, and takes both away together. */
  const hasLayer = () => allViews().some(({name}) => name === 'RCTModalHostView');
  const getParentNode = ({tag}) =>
    allViews().find(view => view.children.some(child => child.tag === tag))?.handle;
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
    elements: {
      measure,
      measureInWindow: measure,
      measureLayout: (_view, _ancestor, _fail, tell) => run(() => tell(0, SIZE.height, SIZE.width, 0)),
      setNativeProps() {},
      linkRootNode: () => ({}),
      getParentNode,
    },
    see,
    /** Waits until a screen reader finds no such view. */
    miss: what => waitFor(() => !find(what, readOut()), `A screen reader still finds ${what}`),
    /** Waits until the app has scrolled away from the newest messages since the last press. */
    seeScrolling: () => waitFor(() => hasScrolled, 'Nothing scrolls'),
    async press(what) {
      const view = await see(what);
      hasScrolled = false;
      const touch = {target: view.tag, identifier: 0, pageX: 1, pageY: 1, timestamp: Date.now()};
      tell(view, 'topTouchStart', {...touch, touches: [touch], changedTouches: [touch]});
      await new Promise(resolve => setTimeout(resolve, 50));
      tell(view, 'topTouchEnd', {...touch, touches: [], changedTouches: [touch]});
    },
    async type(what, text) {
      const view = await see(what);
      const eventCount = (typed.get(view.tag) ?? 0) + 1;
      typed.set(view.tag, eventCount);
      tell(view, 'topChange', {text, eventCount});
    },
  };
}
