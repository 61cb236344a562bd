/*
 * Describes each icon as a list of steps that the font build joins, in order, into one outline.
 * Parts that several icons share come first as constants, either as finished steps or as bare path
 * texts that an icon still has to fill, line or turn. The table at the end puts them together
 * under the names that the font uses. A cut works on the steps before it, so solid shapes stand
 * ahead of the marks cut out of them.
 */
import {box, circle, cut, cutLine, dot, fill, gear, line, type Step, slash, soft, star} from './shapes';

/*
 * Every icon stands on a grid of 24 by 24 with 3 free at each edge, 2 for solid ones. Lines are 2 wide with round ends.
 */

const ring = line(circle(12, 12, 9));
/**
 * Its radius of 10 equals the outer edge of `ring`, whose centre line at 9 has half of its width
 * of 2 outside. Outlined and solid round icons thus come out equally large.
 */
const disc = fill(circle(12, 12, 10));
/**
 * Drawn in solid, for use inside `ring`. On `disc` it would vanish in the union, so `alert` cuts a
 * sign of its own.
 */
const exclamation = [line('M12 7.5v5.2'), dot(12, 16.4)];

const page = line(box(4.5, 3, 15, 18, 2.5));
/**
 * The outline leaves out the upper right corner, and the cut draws the fold there, down to y 8.1.
 * The file icons add their own cuts after these steps, with centre lines from y 12 downwards, so a
 * lower fold would run into them.
 */
const solidPage = [
  fill('M6.5 1.5h7.6l6.4 6.4v12a2.5 2.5 0 0 1-2.5 2.5H6.5A2.5 2.5 0 0 1 4 19.9V4a2.5 2.5 0 0 1 2.5-2.5z'),
  cutLine('M13.9 1.5v5a1.6 1.6 0 0 0 1.6 1.6h5', 1.3),
];

/**
 * The lens part starts and ends at x 15, the right edge of the box (2.5 + 12.5), so both lines
 * merge into one shape.
 */
const camera = [line(box(2.5, 6, 12.5, 12, 2.8)), line('M15 10.6l6-3.6v10l-6-3.6')];
/**
 * The hump reaches down to y 7.5 and the body begins at 6.5; this overlap of 1 joins them without
 * a gap.
 */
const photoCamera = [fill(box(2, 6.5, 20, 14, 3)), ...soft('M9.4 5h5.2l1.4 2.5H8z')];
/**
 * A corner radius of 3 is half the width of 6, which makes the ends of the capsule fully round.
 * The bow reaches its lowest point at y 18, where the stem begins.
 */
const microphone = [line(box(9, 3, 6, 11, 3)), line('M5.5 11.5a6.5 6.5 0 0 0 13 0M12 18v3')];
/**
 * Ends at x 11.5. The waves and the cross of the sound icons start at 15.5, so they stay clear of
 * it.
 */
const speaker = soft('M3.5 10h3.3L11.5 6v12l-4.7-4H3.5z');
/**
 * The handle starts at 15.7, within the thickness of the circle's line, which crosses that
 * diagonal at about 15.45.
 */
const magnifier = [line(circle(10.5, 10.5, 7)), line('M15.7 15.7L21 21')];
/**
 * `reach` is half the side of the cross: (12, 12, 3) draws from (9, 9) to (15, 15) and from (15,
 * 9) to (9, 15). The round ends of the line come on top of that.
 */
const smallCross = (x: number, y: number, reach = 2.2) =>
  line(
    `M${x - reach} ${y - reach}l${2 * reach} ${2 * reach}M${x + reach} ${y - reach}l${-2 * reach} ${2 * reach}`,
  );
const playTriangle = 'M8 5.6l10 6.4-10 6.4z';
const cursor = 'M9.6 7.2l6.8 2.7-2.9 1.2-1.2 2.9z';
/**
 * Lies flat with its back upwards, as `solidendcall` shows it. For `phone` the turn of -135 goes
 * anticlockwise and brings the back to the lower left.
 */
const handset =
  'M12 8c-3.5 0-6.7 1-9.3 2.9-.9.7-1.1 2-.5 2.9l1.4 2.2c.6.9 1.8 1.2 2.7.7l2.2-1.2c.7-.4 1-1.1.9-1.9l-.2-1.3c1.9-.4 3.7-.4 5.6 0l-.2 1.3c-.1.8.2 1.5.9 1.9l2.2 1.2c.9.5 2.1.2 2.7-.7l1.4-2.2c.6-.9.4-2.2-.5-2.9C18.7 9 15.5 8 12 8z';
/**
 * Its left edge at x 7.5, from y 10.8 to 20.5, is also the right side of the cuff that the
 * feedback icons add. For the dislike both steps need the same turn, or they would come apart.
 */
const thumb =
  'M7.5 10.8L11.2 3.4c1.7 0 2.8 1.2 2.8 2.8V9.5h4.6a2.2 2.2 0 0 1 2.2 2.6l-1.2 6.6a2.2 2.2 0 0 1-2.2 1.8H7.5z';

/**
 * The names are part of the result: a renamed icon loses its entry in `codePoints`, and the build
 * treats `left` and `right` specially. Icons without a fixed code are numbered in the order of
 * this table. Where `slash` is used it comes last, so that its steps act on the whole picture.
 * Shared lists such as `camera` may stand under several names, each of which becomes a glyph of
 * its own.
 */
export const drawings: Record<string, Step[]> = {
  // Arrows
  chevron_down: [line('M5 8.5l7 7 7-7')],
  chevron_left: [line('M15.5 5l-7 7 7 7')],
  chevron_right: [line('M8.5 5l7 7-7 7')],
  solid_chevron_left: soft('M14.5 6.5L8 12l6.5 5.5z'),
  solid_chevron_right: soft('M9.5 6.5L16 12l-6.5 5.5z'),
  left: [line('M20 12H4.5M11 5l-7 7 7 7')],
  right: [line('M4 12h15.5M13 5l7 7-7 7')],
  'angle-double-down': [line('M5.5 5.5l6.5 6.5 6.5-6.5M5.5 12l6.5 6.5 6.5-6.5')],
  refresh: [line('M20 12a8 8 0 1 1-2.4-5.7L20 8.6M20 3.5v5.1h-5.1')],
  rearrange: [line('M4 8h15.5M15.5 4l4 4-4 4M20 16H4.5M8.5 12l-4 4 4 4')],
  openlink: [
    line(
      'M14 4h6v6M19.5 4.5L11 13M10 5H6.5A2.5 2.5 0 0 0 4 7.5v10A2.5 2.5 0 0 0 6.5 20h10a2.5 2.5 0 0 0 2.5-2.5V14',
    ),
  ],
  solidexitfullscreen: [line('M9.5 4v5.5H4M14.5 4v5.5H20M9.5 20v-5.5H4M14.5 20v-5.5H20', 2.4)],

  // Signs
  close: [line('M5.5 5.5l13 13M18.5 5.5l-13 13')],
  check: [line('M4.5 12.8l5 5L19.5 7')],
  tickmark: [ring, line('M8 12.3l2.8 2.8L16 9.5')],
  solidtick: [line('M4 12.8l5.5 5.4L20 6.5', 3.6)],
  reject: [ring, smallCross(12, 12, 3)],
  remove: [ring, line('M8 12h8')],
  more: [dot(12, 5, 1.9), dot(12, 12, 1.9), dot(12, 19, 1.9)],
  info: [ring, line('M12 11.5v5'), dot(12, 7.8)],
  error: [ring, ...exclamation],
  alert: [disc, cutLine('M12 6.8v6', 2.2), cut(circle(12, 16.8, 1.4))],
  'triangle-error': [line('M12 4l9 15.5H3z'), line('M12 10v4'), dot(12, 16.8, 1.2)],
  toast_error: [line('M12 4v10', 3), dot(12, 19.2, 1.9)],
  'upload-error': [
    line('M11 15.5V4.5M6 9.3l5-5 5 5M4 16v2.5A1.5 1.5 0 0 0 5.5 20H12'),
    smallCross(18.3, 17.8),
  ],
  loading: [line('M12 3a9 9 0 1 0 9 9')],
  star: [line(star(9.5, 4.4))],
  solidstar: soft(star(9.5, 4.4)),
  'raise-flag': [line('M5 21.5V3.5M5 4.5c4.5-2.5 8.5 2.3 14.5 0v9.5c-6 2.3-10-2.5-14.5 0')],
  crosshair: [line(circle(12, 12, 6)), line('M12 2.5V6M12 18v3.5M2.5 12H6M18 12h3.5'), dot(12, 12, 1.6)],

  // Things to do
  send: [...soft('M4.8 4.6L20 12 4.8 19.4 6.9 12z'), cutLine('M6.5 12h6', 1.6)],
  attachment: [
    line(
      'M20 11.3l-8.4 8.4a5.1 5.1 0 0 1-7.2-7.2l8.7-8.7a3.4 3.4 0 0 1 4.8 4.8l-8.6 8.6a1.7 1.7 0 0 1-2.4-2.4l7.8-7.8',
    ),
  ],
  download: [line('M12 3.5v12M6.5 10.5l5.5 5.5 5.5-5.5M4 20.5h16')],
  delete: [
    line(
      'M3.5 6.5h17M8.5 6.5V5A1.5 1.5 0 0 1 10 3.5h4A1.5 1.5 0 0 1 15.5 5v1.5M5.5 6.5l.9 12.2a2 2 0 0 0 2 1.8h7.2a2 2 0 0 0 2-1.8l.9-12.2M10 11v5M14 11v5',
    ),
  ],
  copy: [
    line(box(8.5, 8.5, 12, 12, 2.5)),
    line('M15.5 8.5V6A2.5 2.5 0 0 0 13 3.5H6A2.5 2.5 0 0 0 3.5 6v7A2.5 2.5 0 0 0 6 15.5h2.5'),
  ],
  search: magnifier,
  'no-search': [...magnifier, smallCross(10.5, 10.5)],
  eye: [
    line('M2.5 12C4.8 7.7 8 5.5 12 5.5s7.2 2.2 9.5 6.5c-2.3 4.3-5.5 6.5-9.5 6.5S4.8 16.3 2.5 12z'),
    line(circle(12, 12, 2.8)),
  ],
  'feedback-like': [line(thumb), line('M7.5 10.8H3.5v9.7h4')],
  'feedback-dislike': [
    {...line(thumb), turn: 180},
    {...line('M7.5 10.8H3.5v9.7h4'), turn: 180},
  ],

  'chat-trigger-bubble': [
    line(
      'M6.5 4h11A3.5 3.5 0 0 1 21 7.5v6a3.5 3.5 0 0 1-3.5 3.5H12l-5 4v-4h-.5A3.5 3.5 0 0 1 3 13.5v-6A3.5 3.5 0 0 1 6.5 4z',
    ),
    line('M12 7.5v6M9 10.5h6', 1.8),
  ],

  // People and places
  // The round of an avatar cuts its shoulders off, so they reach down to the edge.
  soliduser: [fill(circle(12, 7.5, 4.7)), fill('M2.5 24v-2c0-4.9 4.2-8 9.5-8s9.5 3.1 9.5 8v2z')],
  'bot-user': [
    line(box(4.5, 8, 15, 11.5, 3.5)),
    line('M12 8V4.5M2 12.5v2.5M22 12.5v2.5'),
    dot(12, 3.6, 1.5),
    dot(9, 13.3, 1.4),
    dot(15, 13.3, 1.4),
  ],
  location: [
    line('M12 21.5c4.8-4.7 7.2-8.4 7.2-11.6a7.2 7.2 0 1 0-14.4 0c0 3.2 2.4 6.9 7.2 11.6z'),
    line(circle(12, 10, 2.5)),
  ],
  language: [
    ring,
    line(
      'M3.4 12h17.2M12 3.4c2.6 2.6 3.9 5.4 3.9 8.6s-1.3 6-3.9 8.6c-2.6-2.6-3.9-5.4-3.9-8.6s1.3-6 3.9-8.6z',
    ),
  ],
  lock: [line(box(4.5, 10.5, 15, 10.5, 2.5)), line('M8 10.5V7.5a4 4 0 0 1 8 0v3'), dot(12, 15.7, 1.5)],

  // Lists, pages and files
  linelist: [line('M9 6h11.5M9 12h11.5M9 18h11.5'), dot(4.5, 6, 1.5), dot(4.5, 12, 1.5), dot(4.5, 18, 1.5)],
  feed: [page, line('M8.5 8h7M8.5 12h7M8.5 16h4')],
  'no-articles': [page, smallCross(12, 12, 2.6)],
  'knowledge-base': [
    line('M12 6.5C10 4.8 7 4 3 4v14c4 0 7 .8 9 2.5 2-1.7 5-2.5 9-2.5V4c-4 0-7 .8-9 2.5zM12 6.5v14'),
  ],
  solidrule: [
    fill(box(7.5, 1.5, 9, 7, 2)),
    fill(box(1.5, 15.5, 8.5, 7, 2)),
    fill(box(14, 15.5, 8.5, 7, 2)),
    line('M12 8v4M5.8 15.5V14a2 2 0 0 1 2-2h8.4a2 2 0 0 1 2 2v1.5'),
  ],
  solidtextasset: [...solidPage, cutLine('M8 12.5h8M8 15.5h8M8 18.5h4.5', 1.5)],
  soliddocasset: [...solidPage, cutLine('M7.6 12.5l1.8 6L12 13.5l2.6 5 1.8-6', 1.6)],
  solidxlxsasset: [...solidPage, cutLine('M7.5 12h9v7h-9zM7.5 15.5h9M12 12v7', 1.4)],
  solidpptasset: [...solidPage, cutLine('M8 18.7v-3M12 18.7v-6.2M16 18.7v-4.5', 2)],
  solidpdfasset: [
    ...solidPage,
    cutLine(
      'M6.9 18.3v-5.1h1.2a1.5 1.5 0 0 1 0 3H6.9M11 13.2v5.1h.7a2.5 2.5 0 0 0 0-5.1zM15.8 18.3v-5.1h2.4M15.8 15.8h2',
      1.1,
    ),
  ],
  gallery: [line(box(3, 4, 18, 16, 3)), dot(8.3, 9.2, 1.7), line('M3.5 17.5L8.8 13l3.4 3 3.8-4.3 4.7 4.8')],

  // Sound, picture and calls
  play: soft(playTriangle),
  'play-arrow': soft(playTriangle),
  'play-circle-filled': [disc, cut('M9.8 7.8l6.7 4.2-6.7 4.2z')],
  pause: [fill(box(5.5, 4, 4.8, 16, 1.5)), fill(box(13.7, 4, 4.8, 16, 1.5))],
  stop: [fill(box(4.5, 4.5, 15, 15, 3))],
  'play-forward': [
    line('M20.5 13A8.5 8.5 0 1 1 12 4.5h3.5M13 1.8l2.7 2.7L13 7.2', 1.7),
    line('M8.7 11.4l1.5-1v6M13 12a1.6 1.6 0 0 1 3.2 0v2.8a1.6 1.6 0 0 1-3.2 0z', 1.4),
  ],
  'play-back': [
    line('M3.5 13A8.5 8.5 0 1 0 12 4.5H8.5M11 1.8L8.3 4.5 11 7.2', 1.7),
    line('M8.2 11.4l1.5-1v6M12.5 12a1.6 1.6 0 0 1 3.2 0v2.8a1.6 1.6 0 0 1-3.2 0z', 1.4),
  ],
  mic: microphone,
  'mic-off': [...microphone, ...slash],
  video: camera,
  'video-on': camera,
  'video-off': [...camera, ...slash],
  phone: [{...fill(handset), turn: -135}],
  solidendcall: [fill(handset)],
  solidcamera: [...photoCamera, cutLine(circle(12, 13.5, 3.7), 1.9)],
  solidcameraswitch: [
    ...photoCamera,
    cutLine(
      'M8 13.3a4 4 0 0 1 6.9-2.6l.8.8M16 13.7a4 4 0 0 1-6.9 2.6l-.8-.8M15.9 9.2v2.4h-2.4M8.1 17.8v-2.4h2.4',
      1.4,
    ),
  ],
  solidaudio: [...speaker, line('M15.5 9.3a4 4 0 0 1 0 5.4')],
  solidvolume: [...speaker, line('M15.5 9.3a4 4 0 0 1 0 5.4M18.3 6.5a8 8 0 0 1 0 11')],
  solidnoaudio: [...speaker, smallCross(18.2, 12, 2.7)],
  earphones: [
    line('M4 15v-3a8 8 0 0 1 16 0v3'),
    fill(box(2.5, 13.5, 5, 7.5, 2)),
    fill(box(16.5, 13.5, 5, 7.5, 2)),
  ],
  bluetooth: [line('M6.5 7.5l11 9L12 21V3l5.5 4.5-11 9')],

  // State of the device and of services
  'internet-disconnected': [
    line('M2.5 9.6a13.5 13.5 0 0 1 19 0M6.6 14a7.7 7.7 0 0 1 10.8 0'),
    dot(12, 18.8, 1.8),
    ...slash,
  ],
  solidclock: [disc, cutLine('M12 6.5V12l3.7 2.3', 2)],
  gears: [line(gear(9.2, 6.8)), line(circle(12, 12, 2.7))],
  tool: [
    line(
      'M20 7.3a5.2 5.2 0 0 1-6.8 6.2l-6.1 6.1a2.2 2.2 0 0 1-3.1-3.1l6.1-6.1A5.2 5.2 0 0 1 16.7 4L13.8 6.9l.6 2.7 2.7.6z',
    ),
  ],
  screencontrol: [line(box(2.5, 4, 19, 13, 2.5)), line('M8.5 20.5h7'), fill(cursor)],
  solidcobrowsingcircle: [
    disc,
    cutLine(box(5.8, 6.8, 12.4, 8.4, 1.6), 1.5),
    cutLine('M9.7 17.7h4.6', 1.5),
    cut('M10.3 8.7l4.7 1.9-2 .8-.8 2z'),
  ],
};
