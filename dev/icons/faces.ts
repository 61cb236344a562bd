/** Friendly people for the card that invites to a conversation, where a brand shows no faces of its own. 80 by 80. */

interface Face {
  /**
   * Fills the whole 80 by 80 square, so a face has no transparent corners.
   */
  ground: string;
  skin: string;
  hair: string;
  clothes: string;
  /** Behind the head, and over it. */
  back?: string;
  /**
   * Painted after the head but before the eyes and mouth, so a fringe that hangs low can't hide
   * them.
   */
  front: string;
  /**
   * Comes last and outside the hair groups, so it inherits no colour and has to bring its own fill
   * or stroke.
   */
  extra?: string;
}

const INK = '#2b2320';

/**
 * Later shapes cover earlier ones, so the order is the depth. The neck begins at y 50, inside the
 * head that ends at 39 + 17 = 56, which leaves no gap between them. The result is a fragment
 * without an svg element, which pictures.ts wraps.
 */
const draw = ({ground, skin, hair, clothes, back = '', front, extra = ''}: Face) => `
  <rect width="80" height="80" fill="${ground}"/>
  <g fill="${hair}">${back}</g>
  <path d="M10 82c2-16 14-22 30-22s28 6 30 22z" fill="${clothes}"/>
  <path d="M33 50h14v12q-7 6-14 0z" fill="${skin}"/><path d="M33 55q7 6 14 0v3q-7 6-14 0z" fill="${INK}" opacity=".12"/>
  <ellipse cx="40" cy="39" rx="14.5" ry="17" fill="${skin}"/>
  <g fill="${hair}">${front}</g>
  <circle cx="34.5" cy="41" r="1.7" fill="${INK}"/><circle cx="45.5" cy="41" r="1.7" fill="${INK}"/>
  <path d="M34.5 47.5q5.5 4.5 11 0" fill="none" stroke="${INK}" stroke-opacity=".7" stroke-width="1.8" stroke-linecap="round"/>
  ${extra}`;

/**
 * The rings share their centres with the eyes in draw, so both have to move together. With radius
 * 4.6 they end at 39.1 and begin again at 40.9; the bridge from 39 to 41 closes that gap.
 */
const glasses = `<g fill="none" stroke="${INK}" stroke-width="1.5"><circle cx="34.5" cy="41" r="4.6"/><circle cx="45.5" cy="41" r="4.6"/><path d="M39 40.5h2"/></g>`;

const shortHair =
  '<path d="M25 38c-3-17 6-24 16-24s18 7 14 24c-1.5-6-4-10-7-12-6 3-13 3-17 0-3 2-5 6-6 12z"/>';
const sweptHair = '<path d="M25 39c1-14 12-19 27-16 3 4 4 9 3.5 16-6-2-10-6-12-10-4 5-10 9-18.5 10z"/>';

/**
 * The position in this list becomes the file name in pictures.ts: the first is profile1. Add new
 * faces at the end, or the later ones change their names.
 */
export const faces: string[] = [
  {
    ground: '#d5e2fd',
    skin: '#f2c5a5',
    hair: '#8a4b2c',
    clothes: '#1c6cfd',
    back: '<path d="M21 44c-3-22 8-32 20-32s22 10 18 32l4 22H17z"/>',
    front: sweptHair,
  },
  {ground: '#fde3cf', skin: '#8d5a3b', hair: '#241a17', clothes: '#ec5b45', front: shortHair, extra: glasses},
  {
    ground: '#d9f0e3',
    skin: '#e2ac84',
    hair: '#241a17',
    clothes: '#097a4b',
    back: '<circle cx="40" cy="13" r="8"/>',
    front: '<path d="M25 39c-2-16 6-23 15-23s17 7 15 23c-2-8-7-13-15-13s-13 5-15 13z"/>',
  },
  {
    ground: '#efe4fb',
    skin: '#c98f66',
    hair: '#4a2c1d',
    clothes: '#7a5bc7',
    front: `${shortHair}<path d="M25.5 42c1 14 6 16 14.5 16s13.5-2 14.5-16c-2 5-4 6-7 6H32.5c-3 0-5-1-7-6z"/>`,
    extra:
      '<path d="M35 50.5q5 3.5 10 0" fill="none" stroke="#f0dcc0" stroke-width="2" stroke-linecap="round"/>',
  },
  {
    ground: '#fdeec2',
    skin: '#6f452d',
    hair: '#1d1512',
    clothes: '#d99a3d',
    back: '<circle cx="25" cy="30" r="10"/><circle cx="55" cy="30" r="10"/><circle cx="40" cy="20" r="14"/><circle cx="22" cy="42" r="7"/><circle cx="58" cy="42" r="7"/>',
    front: '<path d="M26 35c0-12 6-17 14-17s14 5 14 17c-4-6-8-8-14-8s-10 2-14 8z"/>',
  },
  {
    ground: '#e4eaef',
    skin: '#f5d3b8',
    hair: '#b9bec6',
    clothes: '#535e67',
    front: '<path d="M25 38c-3-16 5-23 15-23s18 7 15 23c-1-5-3-8-5-10-7-1-13-2-18-5-3 4-6 8-7 15z"/>',
    extra: glasses,
  },
].map(draw);
