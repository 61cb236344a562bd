/*
 * Supplies articles that are awkward to display: oversized or slow media, wide tables, long words,
 * right-to-left text, unusual links and absent fields. The markup is put together when the module
 * loads, with helpers for the repetitive parts, and each row then becomes an article in one shared
 * category. A row may bring fields of its own, which are spread last and so win over the defaults.
 */
import type {Article, Category} from './types';

export const hardToShowCategory: Category = {
  id: 'hard-to-show',
  name: 'Hard to show',
  description: 'What articles can bring along',
  picture: 'parcel.png',
};

/**
 * The month counts from zero, so 10 is November. All rows share this time unless they override it,
 * so sorting by date cannot tell them apart.
 */
const MODIFIED = Date.UTC(2025, 10, 3, 14, 5);

/**
 * The third field is pasted straight after the closing quote of `href`, so it has to begin with a
 * space. `#end` leads to the paragraph with that id, below sixty filler paragraphs in the same
 * article. The script link would empty the page's body if it ran, which makes it plain to see
 * whether it did.
 */
const LINKS: [text: string, href: string, more?: string][] = [
  ['Our help pages', 'https://example.com/help'],
  ['The same in a window of its own', 'https://example.com/help?window=new', ' target="_blank"'],
  ['In capitals', 'HTTPS://EXAMPLE.COM/HELP'],
  ['Without a scheme', 'www.example.com/help'],
  ['Without a scheme, in a window of its own', 'www.example.com/window', ' target="_blank"'],
  ['With the scheme of the page', '//example.com/help'],
  ['Call us', 'tel:+442079460018'],
  ['Write a mail', 'mailto:hello@example.com'],
  ['Send a text', 'sms:+442079460018'],
  ['Your order in our app', 'hazelreed://orders/20418'],
  ['A page of ours without a host', '/returns'],
  ['Another one, in a window of its own', 'returns.html', ' target="_blank"'],
  ['To the end of this article', '#end'],
  ['A script', 'javascript:document.body.replaceChildren()'],
  ['An empty link', ''],
];

/**
 * Twelve cells, from 5 to 60 cm. The non-breaking spaces keep each cell on one line, so the row
 * cannot shrink by wrapping and stays wide.
 */
const cells = (row: string) =>
  Array.from({length: 12}, (_, index) => `<td>${row}&nbsp;${(index + 1) * 5}&nbsp;cm</td>`).join('');

/**
 * `{origin}` has no dollar sign, so it stays in the text as a placeholder even inside template
 * strings, while `${...}` is filled in at load. The third field can also take something away:
 * `modifiedTime: undefined` replaces the default date, because spreading copies a key even when
 * its value is undefined. `link: null` differs from leaving `link` out. Ids follow position, so
 * the links article is `hard-9`, and a row added before it would change that.
 */
const texts: [title: string, html?: string, more?: Partial<Article>][] = [
  [
    'A wide photo',
    `<p>This is our shop window, as wide as the camera saw it.</p>
     <p><img src="{origin}/pictures/shop-window.png" width="1600" height="900" alt="The shop window"></p>
     <p>Come in, the door is to the left.</p>`,
  ],
  [
    'A photo that takes five seconds',
    `<p>The text is here at once, its photo comes later.</p>
     <p><img src="{origin}/pictures/workshop.png?delay=5000" alt="Hands at a potter’s wheel"></p>
     <p>This stands below the photo.</p>`,
  ],
  [
    'A photo that never comes',
    `<p>The text is here, whatever happens to its photo.</p>
     <p><img src="{origin}/pictures/workshop.png?delay=3600000" alt="Hands at a potter’s wheel"></p>
     <p><a href="https://example.com/help">Our help pages</a></p>`,
  ],
  [
    'A wide table',
    `<p>Which shade fits which lamp?</p>
     <table border="1"><caption>All sizes</caption>
     ${['Alder', 'Birch', 'Cedar'].map(name => `<tr><th>${name}</th>${cells(name)}</tr>`).join('')}</table>
     <p>Scroll the table sideways; the text stays where it is.</p>`,
  ],
  [
    'Code for your own pages',
    `<p>Put this where the button should be:</p>
     <pre><code>&lt;script src="https://example.com/shop/button.js" data-shop="hazel-and-reed" data-colour="#2f6b52"&gt;&lt;/script&gt;
if (window.shop) window.shop.open({article: 'alder-lamp', shade: 'sand', quantity: 1, voucher: undefined});</code></pre>
     <p>The call <code>window.shop.open({article: 'alder-lamp', shade: 'sand', quantity: 1})</code> does the same.</p>`,
  ],
  [
    'Ein sehr langes Wort',
    '<p>Für den Versand gilt das Rindfleischetikettierungsüberwachungsaufgabenübertragungsgesetz nicht.</p>',
  ],
  [
    'As high as the window',
    `<div style="min-height: 100vh; border: 1px solid"><p>This box wants to be as high as its window.</p></div>
     <p>And this stands below it.</p>`,
  ],
  [
    'With a film',
    `<p>How we glaze, in ten seconds:</p>
     <iframe src="{origin}/pages/film" width="560" height="315" title="Glazing a mug" allowfullscreen></iframe>
     <p>It runs without a sound.</p>`,
  ],
  [
    'Links of every kind',
    `<ul>${LINKS.map(([text, href, more = '']) => `<li><a href="${href}"${more}>${text}</a></li>`).join('')}</ul>
     <p><button data-gwid="send-back">Send something back</button></p>
     <p><button data-gwid="find-my-parcel">A second button</button></p>
     ${'<p>It goes on.</p>'.repeat(60)}
     <p id="end">The end.</p>`,
  ],
  [
    'كيف أعيد المنتج؟',
    `<p>لديك <b>ثلاثون يومًا</b> لإعادة أي منتج.</p><ol><li>اكتب لنا رقم الطلب.</li><li>اطبع الملصق.</li></ol>
     <p><a href="https://example.com/help/ar">اقرأ المزيد</a></p>`,
  ],
  [
    'Kept elsewhere',
    '<p>The potters’ guild wrote this one.</p>',
    {isExternal: true, link: 'https://example.org/guild/glazes?lang=en'},
  ],
  ['Without a link', '<p>You can read this only here.</p>', {link: null}],
  ['Without a text', undefined],
  ['Without a date', '<p>Nobody knows when this was written.</p>', {modifiedTime: undefined}],
];

/** Each has something that a careless page would stumble over. */
export const hardToShowArticles: Article[] = texts.map(([title, html, more], index) => ({
  id: `hard-${index + 1}`,
  categoryId: hardToShowCategory.id,
  title,
  html,
  modifiedTime: MODIFIED,
  ...more,
}));
