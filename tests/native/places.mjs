// Where views stand in the window, with everything that moves, turns or cuts them.

const none = [1, 0, 0, 1, 0, 0];
/**
 * A matrix [a, b, c, d, e, f] takes a point to (a·x + c·y + e, b·x + d·y + f), and the right one
 * of a product acts first. With shift(10, 0) on the left and a scale of 2 on the right, x = 3
 * becomes 6, then 16.
 */
const multiply = ([a, b, c, d, e, f], [g, h, i, j, k, l]) => [
  a * g + c * h,
  b * g + d * h,
  a * i + c * j,
  b * i + d * j,
  a * k + c * l + e,
  b * k + d * l + f,
];
const shift = (x, y) => [1, 0, 0, 1, x, y];
/**
 * A string counts as a percentage of `whole`, so '50%' of 200 is 100.
 */
const toNumber = (value, whole) =>
  typeof value === 'string' ? (Number.parseFloat(value) / 100) * whole : value;
const toAngle = value => {
  if (typeof value === 'number') return value;
  const number = Number.parseFloat(value);
  // '180deg' becomes π; any other string is taken as radians already.
  return /deg$/.test(value) ? (number / 180) * Math.PI : number;
};
const turn = angle => [Math.cos(angle), Math.sin(angle), -Math.sin(angle), Math.cos(angle), 0, 0];

const STEPS = {
  translateX: (x, {width}) => shift(toNumber(x, width), 0),
  translateY: (y, {height}) => shift(0, toNumber(y, height)),
  translate: ([x, y = 0], {width, height}) => shift(toNumber(x, width), toNumber(y, height)),
  scale: factor => [factor, 0, 0, factor, 0, 0],
  scaleX: factor => [factor, 0, 0, 1, 0, 0],
  scaleY: factor => [1, 0, 0, factor, 0, 0],
  rotate: angle => turn(toAngle(angle)),
  rotateZ: angle => turn(toAngle(angle)),
  matrix: values =>
    values.length === 16 ? [values[0], values[1], values[4], values[5], values[12], values[13]] : none,
};

export function transformOf({transform, transformOrigin}, frame) {
  if (!Array.isArray(transform) || !transform.length) return none;
  const [x = '50%', y = '50%'] = Array.isArray(transformOrigin) ? transformOrigin : [];
  const origin = [toNumber(x, frame.width), toNumber(y, frame.height)];
  // A step that STEPS has no entry for changes nothing, and the others keep their order.
  const steps = transform
    .flatMap(step => Object.entries(step))
    .map(([name, value]) => STEPS[name]?.(value, frame) ?? none);
  // The last shift acts first and brings the origin to zero; the first one puts it back after the
  // steps. A view 100 wide, scaled by 2 about its middle, reaches from -50 to 150.
  return [shift(...origin), ...steps, shift(-origin[0], -origin[1])].reduce(multiply);
}

/** The smallest upright box around a view. */
function boxOf([a, b, c, d, e, f], {width, height}) {
  // These are the corners before e and f move them. A quarter turn of a 100 by 40 view gives xs
  // from -40 to 0 and ys from 0 to 100, so the box is 40 wide and 100 high.
  const xs = [0, a * width, c * height, a * width + c * height];
  const ys = [0, b * width, d * height, b * width + d * height];
  const [x, y] = [Math.min(...xs), Math.min(...ys)];
  return {x: x + e, y: y + f, width: Math.max(...xs) - x, height: Math.max(...ys) - y};
}

export function intersect(one, other) {
  const x = Math.max(one.x, other.x);
  const y = Math.max(one.y, other.y);
  // Boxes that don't meet get a size of 0 here instead of a negative one.
  const width = Math.max(0, Math.min(one.x + one.width, other.x + other.width) - x);
  const height = Math.max(0, Math.min(one.y + one.height, other.y + other.height) - y);
  return {x, y, width, height};
}

export const cutsChildren = ({name, props}) =>
  props.overflow === 'hidden' || props.overflow === 'scroll' || /ScrollView$/.test(name);

/**
 * For each view its place in the window as a box, `seen`, the part of it that nothing around it cuts off, and the matrix
 * that leads there.
 */
export function findPlaces({views, frames, window, scrolled, propsOf}) {
  const places = new Map();
  const whole = {x: 0, y: 0, width: window.width, height: window.height};
  const visit = (view, around, isHidden) => {
    const frame = frames.get(view.tag);
    // A view without a frame gets no place, but its children are still placed, as if they stood
    // directly in what is around it.
    if (!frame) {
      for (const child of view.children) visit(child, around, isHidden);
      return;
    }
    const isWindow = view.name === 'RCTModalHostView';
    // A modal begins at the window's corner and is cut by the window alone, wherever its parent
    // stands; only being hidden passes on to it.
    const start = isWindow ? none : multiply(around.matrix, shift(frame.x, frame.y));
    const matrix = multiply(start, transformOf(propsOf(view), frame));
    const box = boxOf(matrix, frame);
    const clip = isWindow ? whole : around.clip;
    const isGone = isHidden || frame.isHidden;
    places.set(view.tag, {
      ...box,
      seen: isGone ? {...box, width: 0, height: 0} : intersect(box, clip),
      matrix,
      frame,
    });
    // Scrolling moves the children and not the view itself, so it enters only the matrix handed
    // down.
    const {x, y} = scrolled(view);
    const inner = {
      matrix: x || y ? multiply(matrix, shift(-x, -y)) : matrix,
      clip: cutsChildren(view) ? intersect(box, clip) : clip,
    };
    for (const child of view.children) visit(child, inner, isGone);
  };
  for (const view of views) visit(view, {matrix: none, clip: whole}, false);
  return places;
}
