/** Five faces for how it went, from bad to good, each in colour and as an outline. 32 by 32. */

interface Mood {
  /**
   * Becomes the key in moods and so the file name of the picture; the outline adds "-unfilled" to
   * it.
   */
  name: string;
  colour: string;
  /** Darker than the face. */
  ink: string;
  eyes: string;
  mouth: string;
}

const dots = '<circle cx="11.3" cy="13" r="1.9"/><circle cx="20.7" cy="13" r="1.9"/>';
/**
 * INK is literal text here, which draw replaces by a colour. The same mood is drawn in two
 * colours, so the stroke can't be settled yet.
 */
const line = (path: string, width = 2) =>
  `<path d="${path}" fill="none" stroke="INK" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

const list: Mood[] = [
  {
    name: 'angry',
    colour: '#f0705a',
    ink: '#5f1a10',
    eyes: `<circle cx="11.5" cy="14.6" r="1.8"/><circle cx="20.5" cy="14.6" r="1.8"/>${line('M8 10.2l5.2 2.4M24 10.2l-5.2 2.4')}`,
    mouth: line('M10.6 23.2q5.4-5.4 10.8 0'),
  },
  {name: 'upset', colour: '#f7a34a', ink: '#67340a', eyes: dots, mouth: line('M11 22.6q5-3.8 10 0')},
  {name: 'okay', colour: '#fbc940', ink: '#684609', eyes: dots, mouth: line('M11 21h10')},
  {name: 'happy', colour: '#fbc940', ink: '#684609', eyes: dots, mouth: line('M10.4 19.6q5.6 5.6 11.2 0')},
  {
    name: 'delighted',
    colour: '#fbc940',
    ink: '#684609',
    eyes: line('M8.6 13.6q2.7-3.6 5.4 0M18 13.6q2.7-3.6 5.4 0'),
    mouth: '<path d="M8.8 18.2h14.4a7.2 7.2 0 0 1-14.4 0z"/>',
  },
];

/**
 * Shapes without a fill, like the dots, take the ink from the group. Lines have no fill, so their
 * stroke needs the replacement. It touches only eyes and mouth, not the face behind them.
 */
const draw = (face: string, ink: string, {eyes, mouth}: Mood) =>
  `${face}<g fill="${ink}">${(eyes + mouth).replaceAll('INK', ink)}</g>`;

/** Readable on light and on dark ground. */
const GREY = '#8f97a1';

/**
 * Each mood gives two entries, such as angry and angry-unfilled. The outline's radius of 14 and
 * half its stroke, 0.9, reach 14.9, so it looks as large as the filled circle of 15.
 */
export const moods: Record<string, string> = Object.fromEntries(
  list.flatMap(mood => [
    [mood.name, draw(`<circle cx="16" cy="16" r="15" fill="${mood.colour}"/>`, mood.ink, mood)],
    [
      `${mood.name}-unfilled`,
      draw(`<circle cx="16" cy="16" r="14" fill="none" stroke="${GREY}" stroke-width="1.8"/>`, GREY, mood),
    ],
  ]),
);
