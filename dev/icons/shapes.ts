/** One step of a drawing: a line or a filled shape that is added to what is there, or cut out of it. */
export interface Step {
  path: string;
  /** A line of this width; a filled shape without one. */
  width?: number;
  cut?: boolean;
  /** Degrees around the middle of the grid. */
  turn?: number;
}

export const STROKE = 2;

export const line = (path: string, width = STROKE): Step => ({path, width});
export const fill = (path: string): Step => ({path});
export const cutLine = (path: string, width = 1.6): Step => ({path, width, cut: true});
export const cut = (path: string): Step => ({path, cut: true});
/** A filled shape with soft corners. */
export const soft = (path: string): Step[] => [fill(path), line(path)];

export const circle = (x: number, y: number, r: number): string =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;

export function box(x: number, y: number, width: number, height: number, r: number): string {
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
  const [w, h] = [width - 2 * r, height - 2 * r];
  return `M${x + r} ${y}h${w}${corner(r, r)}v${h}${corner(-r, r)}h${-w}${corner(-r, -r)}v${-h}${corner(r, -r)}z`;
}

export const dot = (x: number, y: number, r = 1.35): Step => fill(circle(x, y, r));

const point = (radius: number, degrees: number, y = 12): string => {
  const angle = (degrees * Math.PI) / 180;
  return `${(12 + radius * Math.sin(angle)).toFixed(3)} ${(y - radius * Math.cos(angle)).toFixed(3)}`;
};

export const star = (outer: number, inner: number): string =>
  `M${Array.from({length: 10}, (_, i) => point(i % 2 ? inner : outer, i * 36, 12.6)).join('L')}z`;

/** A wheel with eight teeth. */
export function gear(outer: number, inner: number): string {
  const teeth = Array.from({length: 8}, (_, i) => {
    const middle = i * 45;
    return [
      point(inner, middle - 13),
      point(outer, middle - 8),
      point(outer, middle + 8),
      point(inner, middle + 13),
    ];
  });
  return `M${teeth.flat().join('L')}z`;
}

/** Says that what is drawn before it is off. */
export const slash: Step[] = [cutLine('M2.6 5.4l16 16', 2), line('M4 4l16 16')];
