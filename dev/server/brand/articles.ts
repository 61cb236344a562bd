/*
 * Holds the shop's help content and a few lookups over it. The shop's own texts are written by
 * hand, get ids and dates from their position, and are joined with the hard-to-show and care-guide
 * sets into one flat list of categories and one of articles. An article points to its category by
 * `categoryId`, and a category to the one above it by `parentId`. Nothing checks these links when
 * the lists are built, so a mistyped id simply finds no match. The lists are made once, when the
 * module loads, and the lookups only read them.
 */
import {careGuideArticles, careGuideCategories} from './help/careGuide';
import {hardToShowArticles, hardToShowCategory} from './help/hardToShow';
import type {Article, Category} from './help/types';

const DAY = 24 * 60 * 60 * 1000;
/**
 * Months count from zero in `Date.UTC`, so 8 is September. The fixed start keeps the dates the
 * same on every run.
 */
const WRITTEN = Date.UTC(2025, 8, 1);

/** The shop's knowledge base. */
export const categories: Category[] = [
  {id: 'delivery', name: 'Delivery', description: 'When it comes, who brings it', picture: 'parcel-box.png'},
  {
    id: 'returns',
    name: 'Returns and refunds',
    description: 'Thirty days, no questions',
    picture: 'returns.png',
  },
  {id: 'care', name: 'Care', description: 'So that things last', picture: 'vase.png'},
  {
    id: 'care-ceramics',
    parentId: 'care',
    name: 'Ceramics',
    description: 'Mugs, pots, plates',
    picture: 'mug.png',
  },
  {
    id: 'care-textiles',
    parentId: 'care',
    name: 'Textiles',
    description: 'Wool, linen',
    picture: 'blanket.png',
  },
  {id: 'payment', name: 'Payment', description: 'Cards, vouchers, invoices', picture: 'voucher.png'},
  {id: 'account', name: 'Your account', description: 'Signing in, your data', picture: 'person.png'},
  {id: 'workshops', name: 'Workshops', description: 'Make something with us', picture: 'workshop.png'},
  ...careGuideCategories,
  hardToShowCategory,
];

/**
 * Order matters: the position of a row decides its id, its date and whether it is pinned. A row
 * put in the middle renumbers all that follow, while one added at the end leaves the existing ids
 * alone. The first field has to be an id from `categories`.
 */
const texts: [category: string, title: string, html: string][] = [
  [
    'delivery',
    'When will my order arrive?',
    `<p>We pack everything in our own workshop, usually <b>on the day you order</b>. After that it takes:</p>
     <table><tr><th>Where</th><th>How long</th></tr>
     <tr><td>United Kingdom</td><td>1 to 2 days</td></tr>
     <tr><td>Europe</td><td>3 to 5 days</td></tr>
     <tr><td>Elsewhere</td><td>about 10 days</td></tr></table>
     <p>You get a link to follow the parcel as soon as it leaves us. No link after two days?
     <a href="https://example.com/contact">Tell us</a> and we look into it.</p>
     <p><button data-gwid="find-my-parcel">Find my parcel</button></p>`,
  ],
  [
    'delivery',
    'What delivery costs',
    '<p>Free above £60. Below that it is £3.90, wherever you live in the country.</p>',
  ],
  [
    'delivery',
    'Can I change the address?',
    '<p>Yes, until the parcel has left us. Write to us with your order number and the new address.</p>',
  ],
  [
    'delivery',
    'My parcel is damaged',
    '<p>We are sorry. Take a photo of the box, then write to us: we send a new one.</p>',
  ],
  [
    'delivery',
    'Collecting from the shop',
    '<p>Choose “I will come by” at the checkout. We keep it for two weeks.</p>',
  ],
  [
    'returns',
    'How to send something back',
    `<ol><li>Write “return” in the chat, and say what it is.</li><li>Print the label, or show the code at the
     counter.</li><li>Use the box it came in.</li></ol><p>Your money is back within three days of its arrival.</p>`,
  ],
  [
    'returns',
    'When do I get my money back?',
    '<p>Three days after the parcel has reached us, the way you paid.</p>',
  ],
  [
    'returns',
    'Swapping for another colour',
    '<p>Order the new colour and send the old one back. Both ways are free.</p>',
  ],
  ['returns', 'What cannot be returned', '<p>Things made to order, and vouchers. Everything else can.</p>'],
  [
    'care-ceramics',
    'May my mug go into the dishwasher?',
    '<p>All our <i>stoneware</i> may. Gilded rims wash by hand, or the gold wears off.</p>',
  ],
  [
    'care-ceramics',
    'Getting tea stains out',
    '<p>A spoon of baking soda, hot water, half an hour. Rinse well.</p>',
  ],
  [
    'care-ceramics',
    'Chipped glaze',
    '<p>Sand the edge lightly and keep it for plants: glaze splinters do not belong in tea.</p>',
  ],
  ['care-textiles', 'Washing wool', '<p>Cold, by hand, and dry it flat. Better still: air it overnight.</p>'],
  ['care-textiles', 'Linen and the iron', '<p>Iron it damp. Or do not iron it at all, it is linen.</p>'],
  [
    'care',
    'Oiling wooden boards',
    '<p>Once a month, with food-safe oil. Let it soak in overnight, then wipe.</p>',
  ],
  [
    'care',
    'Plants that forgive you',
    '<p>A snake plant takes three weeks without water. So does a spider plant.</p>',
  ],
  ['payment', 'How can I pay?', '<p>By card, bank transfer, voucher, or by invoice within 14 days.</p>'],
  [
    'payment',
    'Using a voucher',
    '<p>Type its code at the checkout. What is left stays on it for three years.</p>',
  ],
  [
    'payment',
    'I need an invoice',
    '<p>It is in the mail that confirmed your order. We can make one out to a company too.</p>',
  ],
  ['account', 'I cannot sign in', '<p>Ask for a new link on the sign-in page. It works for ten minutes.</p>'],
  [
    'account',
    'Deleting my account',
    '<p>Settings, then “Leave us”. We delete everything but the invoices.</p>',
  ],
  [
    'workshops',
    'What happens at a workshop',
    '<p>You make a mug, we fire it, you fetch it two weeks later.</p>',
  ],
  [
    'workshops',
    'Bringing children',
    '<p>From eight years on, with a grown-up who gets their hands dirty too.</p>',
  ],
  ['workshops', 'I have to cancel', '<p>Until two days before, for nothing. After that, send a friend.</p>'],
];

/**
 * Ids count from 1 and dates from 0, two days apart: the first row becomes `article-1` at
 * `WRITTEN`, the tenth `article-10`, eighteen days later. Later rows therefore count as more
 * recently modified.
 */
const shopArticles: Article[] = texts.map(([categoryId, title, html], index) => ({
  id: `article-${index + 1}`,
  categoryId,
  title,
  html,
  modifiedTime: WRITTEN + index * 2 * DAY,
}));

/**
 * The shop's articles have to come first, because `pinnedArticles` picks by position in this
 * joined list. The imported sets carry id prefixes of their own, `hard-` and `guide-`, so the ids
 * do not collide.
 */
export const articles: Article[] = [...shopArticles, ...hardToShowArticles, ...careGuideArticles];

/**
 * Taken by position, so whichever category stands first is featured, at present Delivery.
 */
export const featuredCollection = categories[0];
/**
 * Positions count from zero while ids count from one: these are `article-6`, on sending something
 * back, and `article-10`, on mugs in the dishwasher. Reordering `texts` changes the choice without
 * any error.
 */
export const pinnedArticles = [articles[5], articles[9]];

/** The article with the ids of its category and of those above it. */
export function categoriesOf(article: Article): string[] {
  // One step up is enough because no category here lies deeper than two levels; a third level
  // would need a loop. An article in `care-ceramics` gives `['care-ceramics', 'care']`, one in
  // `delivery` just `['delivery']`. An unknown category also gives its own id alone.
  const parent = categories.find(({id}) => id === article.categoryId)?.parentId;
  return parent ? [article.categoryId, parent] : [article.categoryId];
}

/**
 * Articles of the same category come first, the rest fill up to `count`, and both groups keep the
 * order of the list. For `article-10` and a count of 3 that is `article-11`, `article-12`, then
 * `article-1`. The article itself is left out.
 */
export function similarArticles(articleId: string, count: number): Article[] {
  const article = articles.find(({id}) => id === articleId);
  const others = articles.filter(other => other.id !== articleId);
  // With an unknown `articleId` there is no category to compare with, so nothing is related and
  // the result is just the first `count` articles.
  const isRelated = (other: Article) => other.categoryId === article?.categoryId;
  return [...others.filter(isRelated), ...others.filter(other => !isRelated(other))].slice(0, count);
}
