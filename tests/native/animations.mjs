/** What Android's batches hold, by number from 1 on, each with how many values follow it there. */
const BATCHED = [
  ['createAnimatedNode', 2],
  ['updateAnimatedNodeConfig', 2],
  ['getValue', 1],
  ['startListeningToAnimatedNodeValue', 1],
  ['stopListeningToAnimatedNodeValue', 1],
  ['connectAnimatedNodes', 2],
  ['disconnectAnimatedNodes', 2],
  ['startAnimatingNode', 3],
  ['stopAnimation', 1],
  ['setAnimatedNodeValue', 2],
  ['setAnimatedNodeOffset', 2],
  ['flattenAnimatedNodeOffset', 1],
  ['extractAnimatedNodeOffset', 1],
  ['connectAnimatedNodeToView', 2],
  ['disconnectAnimatedNodeFromView', 2],
  ['restoreDefaultValues', 1],
  ['dropAnimatedNode', 1],
  ['addAnimatedEventToView', 3],
  ['removeAnimatedEventFromView', 3],
  ['addListener', 1],
  ['removeListeners', 1],
];

/** Keeps the values that a phone animates without JavaScript. Each animation is over at once, but for endless ones. */
export function createAnimations({run, give, emit}) {
  // Nodes by their tag, and for each view the tag of the node that holds its props. The members
  // write both maps, and propsOf reads them.
  const nodes = new Map();
  const viewNodes = new Map();

  const OPERATIONS = {
    addition: (a, b) => a + b,
    subtraction: (a, b) => a - b,
    multiplication: (a, b) => a * b,
    division: (a, b) => a / b,
  };
  // Works a value out anew at each read, back through the nodes it depends on, so a changed input
  // needs no passing on. An unknown tag counts as 0. Arithmetic goes from left to right: a
  // subtraction of inputs 10, 3 and 2 gives 5.
  const readValue = tag => {
    const node = nodes.get(tag);
    if (!node) return 0;
    if (node.type === 'value') return node.value + (node.offset ?? 0);
    if (node.type === 'interpolation') return interpolate(node, readValue(node.parent));
    if (node.type === 'modulus') return readValue(node.input) % node.modulus;
    return node.input.map(readValue).reduce(OPERATIONS[node.type]);
  };
  const transformOf = ({transforms}) =>
    transforms.map(({property, type, nodeTag, value}) => ({
      [property]: type === 'animated' ? readValue(nodeTag) : value,
    }));
  const styleOf = ({style}) =>
    Object.fromEntries(
      Object.entries(style).map(([name, tag]) => [
        name,
        nodes.get(tag)?.type === 'transform' ? transformOf(nodes.get(tag)) : readValue(tag),
      ]),
    );

  /** Values that are set without an animation are told as such. */
  const change = (tag, values) => Object.assign(nodes.get(tag) ?? {}, values);
  /** A batch has no functions to call: what they would be told, everyone is. */
  const emitValue = tag => value => emit('onNativeAnimatedModuleGetValue', {tag, value});
  const emitEnd = animationId => end =>
    emit('onNativeAnimatedModuleAnimationFinished', [{animationId, ...end}]);
  const members = {
    // The config is copied because change later writes into the node.
    createAnimatedNode: (tag, config) => nodes.set(tag, {...config}),
    updateAnimatedNodeConfig: change,
    dropAnimatedNode: tag => nodes.delete(tag),
    // Only an interpolation reads its parent; the arithmetic nodes find their inputs in their
    // config.
    connectAnimatedNodes: (parent, child) => change(child, {parent}),
    connectAnimatedNodeToView: (tag, view) => viewNodes.set(view, tag),
    disconnectAnimatedNodeFromView: (_tag, view) => viewNodes.delete(view),
    setAnimatedNodeValue: (tag, value) => change(tag, {value}),
    setAnimatedNodeOffset: (tag, offset) => change(tag, {offset}),
    getValue: (tag, tell = emitValue(tag)) => run(() => tell(readValue(tag))),
    // An endless animation leaves the value alone and never tells its end. Any other sets its goal
    // before the end is told, except a decay, which keeps the value it has.
    startAnimatingNode(id, tag, {toValue, iterations, type}, tellEnd = emitEnd(id)) {
      if (iterations === -1) return;
      if (type !== 'decay') change(tag, {value: toValue});
      const {value, offset = 0} = nodes.get(tag) ?? {};
      run(() => tellEnd(give({finished: true, value, offset})));
    },
    // A batch is one flat list: an operation's number, then its values. In [10, 7, 0.5] the 10
    // stands for setAnimatedNodeValue with two values, so node 7 gets 0.5 and reading goes on
    // three places later. An operation without a member is skipped along with its values, which
    // keeps the rest in step.
    queueAndExecuteBatchedOperations(batch) {
      for (let at = 0; at < batch.length; ) {
        const [name, count] = BATCHED[batch[at] - 1];
        members[name]?.(...batch.slice(at + 1, at + 1 + count));
        at += 1 + count;
      }
    },
  };

  return {
    module: new Proxy(members, {get: (_, name) => members[name] ?? (() => undefined)}),
    /** The properties that the view has of its animations now. */
    propsOf(viewTag) {
      // A view without a node, or a node without props, ends up with no properties instead of an
      // error.
      const props = nodes.get(viewNodes.get(viewTag))?.props ?? {};
      const {style, ...others} = props;
      const values = Object.fromEntries(Object.entries(others).map(([name, tag]) => [name, readValue(tag)]));
      return style === undefined ? values : {...values, ...styleOf(nodes.get(style) ?? {style: {}})};
    },
  };
}

/**
 * Finds the stretch of inputRange around the input and scales it to outputRange. With [0, 1, 2],
 * [0, 10, 30] and input 1.5, the stretch is 1 to 2, part is 0.5 and the result 20.
 */
function interpolate({inputRange, outputRange, extrapolateLeft, extrapolateRight}, input) {
  const index = inputRange.findIndex((end, place) => place > 0 && input < end);
  // No end above the input gives -1, and the last stretch is used, also for inputs beyond the
  // range.
  const to = index < 1 ? inputRange.length - 1 : index;
  const [from, end, start, finish] = [
    inputRange[to - 1],
    inputRange[to],
    outputRange[to - 1],
    outputRange[to],
  ];
  const isBefore = input < inputRange[0];
  const isBehind = input > inputRange.at(-1);
  // A stretch without length is answered here, before part would divide by zero.
  if ((isBefore && extrapolateLeft === 'clamp') || from === end) return outputRange[isBefore ? 0 : to];
  if (isBehind && extrapolateRight === 'clamp') return outputRange.at(-1);
  const part = (input - from) / (end - from);
  // Outputs that aren't numbers can't be scaled, so the nearer one is taken, and the later one at
  // exactly half.
  return typeof start === 'number' ? start + part * (finish - start) : part < 0.5 ? start : finish;
}
