import {isColor} from '../../theme/colors';

export interface GradientPoint {
  x: number;
  y: number;
}

export interface LinearGradientProps {
  colors: string[];
  /** From 0 to 1, one for each colour; evenly spread without them. */
  locations?: number[];
  /** Shares of the view's width and height. */
  start: GradientPoint;
  end: GradientPoint;
}

export type CssGradient = string | readonly string[];

interface GradientRequest {
  cssGradient?: CssGradient;
  heightWidthRatio?: number;
}

interface Stop {
  color: string;
  location?: number;
}

const SIDE_DEGREES: Record<string, number> = {top: 0, right: 90, bottom: 180, left: 270};
const LIST_DEGREES = 64;

const GRADIENT = /^linear-gradient\((.+)\)$/;
const OUTER_COMMA = /,(?![^(]*\))/;
const OUTER_BLANK = / (?![^(]*\))/;
const TO_SIDES = /^to (top|bottom|left|right)(?: (top|bottom|left|right))?$/;
const ANGLE = /^(-?(?:\d+(?:\.\d+)?|\.\d+))(deg|grad|rad|turn)$/;
const ZERO_ANGLE = /^-?(?:0+(?:\.0+)?|\.0+)$/;
const PERCENTAGE = /^(-?(?:\d+(?:\.\d+)?|\.\d+))%$/;
const ZERO = /^(?:0+(?:\.0+)?|\.0+)$/;

const toRadians = (degrees: number): number => (degrees * Math.PI) / 180;
const RADIANS: Record<string, number> = {
  deg: Math.PI / 180,
  grad: Math.PI / 200,
  turn: 2 * Math.PI,
  rad: 1,
};

function cornerDegrees(one: number, other: number): number {
  const isTopLeft = Math.abs(one - other) === SIDE_DEGREES.left;
  return isTopLeft ? 315 : (one + other) / 2;
}

/** The direction in radians, clockwise from upwards; nothing when the text is no direction. */
function readDirection(text: string): number | undefined {
  const [, side, secondSide] = TO_SIDES.exec(text) ?? [];
  if (side) return toRadians(cornerDegrees(SIDE_DEGREES[side], SIDE_DEGREES[secondSide ?? side]));
  const [, amount, unit] = ANGLE.exec(text) ?? [];
  if (unit) return Number(amount) * RADIANS[unit];
  return ZERO_ANGLE.test(text) ? 0 : undefined;
}

function readPosition(text: string): number | undefined {
  const percentage = PERCENTAGE.exec(text)?.[1];
  if (percentage !== undefined) return Math.min(1, Math.max(0, Number(percentage) / 100));
  return ZERO.test(text) ? 0 : undefined;
}

/** One colour stop, or two when it stands at two positions. Nothing when it is not valid. */
function readStop(text: string): Stop[] | undefined {
  const [color, ...positions] = text.split(OUTER_BLANK);
  const locations = positions.map(readPosition);
  if (positions.length > 2 || locations.includes(undefined) || !isColor(color)) return undefined;
  return locations.length > 0 ? locations.map(location => ({color, location})) : [{color}];
}

/** Gives the stops between two known places evenly spread places of their own. */
function locate(stops: readonly Stop[]): number[] {
  const places = stops.map(({location}, index) => {
    if (location !== undefined) return location;
    if (index === 0) return 0;
    return index === stops.length - 1 ? 1 : undefined;
  });
  return places.map((place, index) => {
    if (place !== undefined) return place;
    const before = places.findLastIndex((known, at) => at < index && known !== undefined);
    const after = places.findIndex((known, at) => at > index && known !== undefined);
    const [from, to] = [places[before] as number, places[after] as number];
    return from + ((to - from) * (index - before)) / (after - before);
  });
}

/** Where the gradient's line enters and leaves the view. */
function linePoints(angle: number, ratio: number): Pick<LinearGradientProps, 'start' | 'end'> {
  const full = 2 * Math.PI;
  const turned = ((angle % full) + full) % full;
  const corner = Math.atan(ratio);
  const slope = Math.tan(turned) * ratio;
  const isWithin = (middle: number, reach: number) => turned >= middle - reach && turned <= middle + reach;

  const across = {x: 0, y: (1 + 1 / slope) / 2};
  const acrossEnd = {x: 1, y: (1 - 1 / slope) / 2};
  const down = {x: (1 + slope) / 2, y: 0};
  const downEnd = {x: (1 - slope) / 2, y: 1};
  if (isWithin(Math.PI / 2, corner)) return {start: across, end: acrossEnd};
  if (isWithin(Math.PI, Math.PI / 2 - corner)) return {start: down, end: downEnd};
  if (isWithin(1.5 * Math.PI, corner)) return {start: acrossEnd, end: across};
  return {start: downEnd, end: down};
}

/**
 * What a gradient view needs to draw a CSS linear-gradient or a plain list of colours. Nothing when there is no
 * gradient, or none that can be read.
 */
export function getLinearGradientProps({
  cssGradient,
  heightWidthRatio = 1,
}: GradientRequest = {}): LinearGradientProps | undefined {
  if (!cssGradient?.length) return undefined;
  if (typeof cssGradient !== 'string') {
    return {colors: cssGradient.filter(Boolean), ...linePoints(toRadians(LIST_DEGREES), heightWidthRatio)};
  }
  const content = GRADIENT.exec(cssGradient.toLowerCase())?.[1];
  if (!content) return undefined;
  const parts = content.split(OUTER_COMMA).map(part => part.replace(/\s+/g, ' ').trim());
  const direction = readDirection(parts[0]);
  const stopLists = (direction === undefined ? parts : parts.slice(1)).map(readStop);
  if (stopLists.length === 0 || stopLists.includes(undefined)) return undefined;

  const stops = stopLists.flatMap(list => list ?? []);
  return {
    colors: stops.map(({color}) => color),
    locations: locate(stops),
    ...linePoints(direction ?? Math.PI, heightWidthRatio),
  };
}

export const linearGradientUtils = {getLinearGradientProps};
