/*
 * Makes a large body of filler help by crossing a list of things with a list of guide templates.
 * Each thing becomes a folder under `guide`, and each template is then applied to all things in
 * turn until the limit is reached. Folders and articles meet through `idOf`, so both sides have to
 * build their ids with it.
 */
import type {Article, Category} from './types';

const THINGS = [
  ...['Baskets', 'Blankets', 'Books', 'Bowls', 'Bread bins', 'Brushes', 'Candlesticks', 'Chairs'],
  ...['Chopping boards', 'Clocks', 'Coat hooks', 'Copper pans', 'Curtains', 'Cushions', 'Forks', 'Door mats'],
  ...[
    'Enamel pots',
    'Felt slippers',
    'Flower pots',
    'Glasses',
    'Iron pans',
    'Knives',
    'Lampshades',
    'Linen sheets',
  ],
  ...['Mirrors', 'Mugs', 'Pepper mills', 'Picture frames', 'Pillows', 'Plates', 'Rugs', 'Shelves'],
  ...['Soap dishes', 'Stools', 'Tables', 'Teapots', 'Towels', 'Trays', 'Vases', 'Wool hats'],
];

const GUIDES: [title: (things: string) => string, html: string][] = [
  [things => `${things}: the first day`, '<p>Unpack them, wipe them, and let them stand for a night.</p>'],
  [
    things => `Cleaning ${things.toLowerCase()}`,
    '<p>A damp cloth does it. Soap only where a damp cloth does not.</p>',
  ],
  [things => `How long do ${things.toLowerCase()} last?`, '<p>Longer than we do, if nobody drops them.</p>'],
  [things => `Storing ${things.toLowerCase()} in winter`, '<p>Dry, dark, and not above the heating.</p>'],
  [
    things => `Mending ${things.toLowerCase()}`,
    '<p>Bring them to the shop on a Thursday. We try, and it costs nothing when we fail.</p>',
  ],
  [
    things => `${things} and children`,
    '<p>Everything we sell may be touched. What may be bitten says so below.</p>',
  ],
  [things => `What our ${things.toLowerCase()} are made of`, '<p>The label tells, down to the glue.</p>'],
  [
    things => `Giving ${things.toLowerCase()} away`,
    '<p>We wrap them in old maps. Say so at the checkout.</p>',
  ],
];

const WRITTEN = Date.UTC(2024, 0, 8);
const DAY = 24 * 60 * 60 * 1000;
/**
 * Forty things times eight guides would give 320; the limit cuts the last 20. The things from Iron
 * pans onward therefore lack the eighth guide, on giving them away.
 */
const ARTICLE_COUNT = 300;

/**
 * "Bread bins" becomes `guide-bread-bins`. Names must stay distinct after lowercasing, or two
 * folders would share an id.
 */
const idOf = (things: string) => `guide-${things.toLowerCase().replaceAll(' ', '-')}`;

/** Enough folders and articles to scroll through for a while. */
export const careGuideCategories: Category[] = [
  {id: 'guide', name: 'Care from A to Z', description: 'All that we sell, one by one', picture: 'lamp.png'},
  ...THINGS.map(things => ({
    id: idOf(things),
    parentId: 'guide',
    name: things,
    description: 'From the first day to the last',
  })),
];

/**
 * The guides are the outer loop, so a folder's articles lie 40 places apart in the list. Dates
 * advance one day per article: the second guide for Bread bins, round 1 and index 4, is
 * `guide-bread-bins-2`, 44 days after `WRITTEN`.
 */
export const careGuideArticles: Article[] = GUIDES.flatMap(([title, html], round) =>
  THINGS.map((things, index) => ({
    id: `${idOf(things)}-${round + 1}`,
    categoryId: idOf(things),
    title: title(things),
    html,
    modifiedTime: WRITTEN + (round * THINGS.length + index) * DAY,
  })),
).slice(0, ARTICLE_COUNT);
