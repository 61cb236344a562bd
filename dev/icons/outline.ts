/**
 * Turns drawing commands into the text of one path whose holes stay open when it is filled by
 * winding. Commands are first gathered into contours, with round pieces split into quadratic
 * curves; then each contour is turned to run the way its nesting asks for; last the points are
 * scaled, rounded and written. Contours are not changed in place: reversing one makes a new one.
 */
type Point = [x: number, y: number];

/** A line, or a curve with its control points, to the last of the points. */
type Segment = Point[];

/**
 * A segment leaves out its first point, which is the end of the one before, or start for the
 * first.
 */
interface Contour {
  start: Point;
  segments: Segment[];
}

const MOVE = 0;
const CONIC = 3;
const CLOSE = 5;
/**
 * Indexed by how many points a segment has: one is a line, two a quadratic and three a cubic
 * curve.
 */
const LETTERS = ['', 'L', 'Q', 'C'];
/** In units of the grid; larger round pieces are made of more curves. */
const LARGE_PIECE = 3;

/**
 * Pairs up the numbers: 1, 2, 3, 4 become [1, 2] and [3, 4]. The extra brackets are there because
 * flatMap takes one level away.
 */
const toPoints = (numbers: readonly number[]): Point[] =>
  numbers.flatMap((x, index) => (index % 2 ? [] : [[x, numbers[index + 1]] as Point]));

/** A round piece as quadratic curves, which is what a TrueType font holds. */
function toQuads(from: Point, control: Point, to: Point, weight: number, depth: number): Segment[] {
  // The weight is dropped here, so depth decides how close the curve comes: depth 1 gives two
  // curves, depth 2 gives four.
  if (depth === 0) return [[control, to]];
  const blend = (end: Point): Point => [
    (end[0] + weight * control[0]) / (1 + weight),
    (end[1] + weight * control[1]) / (1 + weight),
  ];
  const [first, second] = [blend(from), blend(to)];
  const middle: Point = [(first[0] + second[0]) / 2, (first[1] + second[1]) / 2];
  // Each split brings the weight nearer to 1, where the piece is exactly a quadratic curve: 0.707
  // of a quarter circle becomes 0.924.
  const halfWeight = Math.sqrt((1 + weight) / 2);
  return [
    ...toQuads(from, first, middle, halfWeight, depth - 1),
    ...toQuads(middle, second, to, halfWeight, depth - 1),
  ];
}

function toContours(commands: readonly number[][]): Contour[] {
  const contours: Contour[] = [];
  let at: Point = [0, 0];
  for (const [verb, ...numbers] of commands) {
    // Has no points, so it must be skipped before the position is updated. toPathText closes every
    // contour itself.
    if (verb === CLOSE) continue;
    // The fifth number of a conic is its weight. Read as a coordinate, it would become a broken
    // last point and the next position.
    const points = toPoints(numbers.slice(0, verb === CONIC ? 4 : undefined));
    const from = at;
    at = points[points.length - 1];
    if (verb === MOVE) {
      contours.push({start: at, segments: []});
    } else if (verb === CONIC) {
      const isLarge = Math.hypot(at[0] - from[0], at[1] - from[1]) > LARGE_PIECE;
      contours.at(-1)?.segments.push(...toQuads(from, points[0], at, numbers[4], isLarge ? 2 : 1));
    } else {
      contours.at(-1)?.segments.push(points);
    }
  }
  // A contour needs two segments to stay; a move with nothing after it goes here.
  return contours.filter(({segments}) => segments.length > 1);
}

/**
 * Control points count as corners, so area and nesting are measured on this polygon and not on the
 * curve itself.
 */
const corners = ({start, segments}: Contour): Point[] => [start, ...segments.flat()];

/**
 * Only the sign matters to windHoles. The square 0 0, 1 0, 1 1, 0 1 gives 1, and run backwards -1.
 */
const signedArea = (contour: Contour): number =>
  corners(contour).reduce((sum, [x, y], index, points) => {
    const [nextX, nextY] = points[(index + 1) % points.length];
    return sum + x * nextY - nextX * y;
  }, 0) / 2;

function isInside([x, y]: Point, contour: Contour): boolean {
  const points = corners(contour);
  return points.reduce((inside, [ax, ay], index) => {
    const [bx, by] = points[(index + 1) % points.length];
    // Counts the edges that a ray to the right meets; an odd count is inside. The first test also
    // rules out level edges, for which the division would be by zero.
    const crosses = ay > y !== by > y && x < ((bx - ax) * (y - ay)) / (by - ay) + ax;
    return crosses ? !inside : inside;
  }, false);
}

/**
 * From start A with segments [B] and [C, D] it makes start D with [C, B] and [A]: each control
 * point stays between the same two ends.
 */
function reverse({start, segments}: Contour): Contour {
  const points = [[start], ...segments].flat();
  const reversed: Segment[] = [];
  let end = points.length - 1;
  for (const segment of segments.toReversed()) {
    reversed.push(points.slice(end - segment.length, end).toReversed());
    end -= segment.length;
  }
  return {start: points[points.length - 1], segments: reversed};
}

/** Fonts fill by winding, so a hole has to run against the contour around it. */
function windHoles(contours: readonly Contour[]): Contour[] {
  return contours.map(contour => {
    // Testing the start alone is enough, because contours do not cross.
    const around = contours.filter(other => other !== contour && isInside(contour.start, other));
    const isHole = around.length % 2 === 1;
    // An odd depth is a hole, so an island within a hole is filled again. Outer contours end up
    // with a positive area and holes with a negative one.
    return signedArea(contour) > 0 === isHole ? reverse(contour) : contour;
  });
}

/** Path commands, whose contours do not cross, as the text of one path. */
export function toPathText(commands: readonly number[][], scale: number): string {
  const write = (points: readonly Point[]) =>
    points
      .flat()
      .map(number => Math.round(number * scale))
      .join(' ');
  return windHoles(toContours(commands))
    .map(({start, segments}) => {
      const pieces = segments.map(points => LETTERS[points.length] + write(points));
      return `M${write([start])}${pieces.join('')}Z`;
    })
    .join('');
}
