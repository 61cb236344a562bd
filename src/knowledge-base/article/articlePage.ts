/*
 * Builds the HTML document around an article's text, and holds the script that runs inside it. The
 * script mends links, puts wide tables into frames that scroll, and reports to the app with JSON
 * messages of a type and a payload. The reported height sizes the native view, which resizes the
 * window and makes the script measure again. It therefore counts the times the text grew only
 * because the window did: the first time it adds rules against window-high elements, and after the
 * third it stops answering such growth.
 */
import {getArticleStyleSheet} from './articleStyleSheet';

/**
 * Ties three things together: the element in the document, the rule for it and the script's
 * lookup. They all have to use this constant.
 */
const CONTAINER_ID = 'qlr-kb-webview';
/**
 * The bottom padding also keeps the margin of the last paragraph inside the container. Without it
 * that margin would collapse through the edge, and the measured height would come out too small.
 * The base sheet sets border-box, so the padding is part of the height.
 */
const CONTAINER_RULE = `#${CONTAINER_ID} { padding-bottom: 13px; width: calc(100% - 1px); }`;
/**
 * At device width and scale 1 a CSS pixel matches a layout unit of the app, so the heights and
 * places that the script reports are used there without conversion.
 */
const VIEWPORT = 'width=device-width, viewport-fit=cover, initial-scale=1, shrink-to-fit=no';

export interface PageStyles {
  /**
   * A CSS length with its unit, such as 18px, written into the sheet as it is. When left out, the
   * sheet falls back to its own default.
   */
  fontSizeBase?: string;
}

/** The page around an article's text. Without a text there is no page. */
export function getWebViewHtmlConfig({
  styles = {},
  markUpText,
}: {
  styles?: PageStyles;
  markUpText?: string;
}): string | undefined {
  // Gives back undefined or the empty text as it came. The caller turns both into an empty string
  // and then mounts no web view.
  if (!markUpText) return markUpText;
  // The container's rule is passed separately so that it ends up after the base sheet.
  const sheet = getArticleStyleSheet(styles, CONTAINER_RULE);
  // The text says by itself in which direction it runs: it need not be in the language of the messenger.
  return `<html><head><meta name="viewport" content="${VIEWPORT}"><style>${sheet}</style></head><body><div id="${CONTAINER_ID}" dir="auto">${markUpText}</div></body></html>`;
}

/**
 * The script has these values written into it and useKBArticle compares against them, so both
 * sides change together. LAYOUT carries the height, and is sent only when it differs from the last
 * one told. BUTTON_CLICK carries the data-gwid of the pressed element, and PLACE the distance from
 * the top of the container to the link's target.
 */
export const PAGE_MESSAGES = {LAYOUT: 'LAYOUT', BUTTON_CLICK: 'BUTTON_CLICK', PLACE: 'PLACE'} as const;

/** Runs in the page. Old web views read it too. */
export const ARTICLE_SCRIPT = `
var article = document.getElementById('${CONTAINER_ID}');
var each = function (list, run) { Array.prototype.slice.call(list).forEach(run); };
var tell = function (type, payload) {
  window.ReactNativeWebView.postMessage(JSON.stringify({type: type, payload: payload}));
};

// The page has no address that a link could be relative to.
each(document.links, function (link) {
  var address = link.getAttribute('href').trim();
  link.removeAttribute('target');
  if (/^www\\./i.test(address)) link.href = 'https://' + address;
  else if (/^\\/\\/[^/]/.test(address)) link.href = 'https:' + address;
  else if (!/^(#|[a-z][a-z0-9+.-]*:)/i.test(address)) link.removeAttribute('href');
});

each(article.querySelectorAll('table'), function (table) {
  if (table.parentElement.closest('table')) return;
  var frame = document.createElement('div');
  frame.className = 'wide';
  table.parentNode.insertBefore(frame, table);
  frame.appendChild(table);
});

var button = document.querySelector('button');
if (button) button.addEventListener('click', function (event) {
  var pressed = event.target.closest('[data-gwid]');
  if (pressed && button.contains(pressed)) tell('${PAGE_MESSAGES.BUTTON_CLICK}', pressed.getAttribute('data-gwid'));
});

// The page is as high as its text: it is the screen around it that scrolls to a place in it.
document.addEventListener('click', function (event) {
  var link = event.target.closest('a[href^="#"]');
  if (!link) return;
  var name = link.getAttribute('href').slice(1);
  try { name = decodeURIComponent(name); } catch (error) {}
  var place = document.getElementById(name) || document.getElementsByName(name)[0];
  if (place) tell('${PAGE_MESSAGES.PLACE}', place.getBoundingClientRect().top - article.getBoundingClientRect().top);
});

var told, width, windowHeight, answers = 0;

// An element as high as the window would make the article higher, and that the window, without an end.
var leaveWindowHeight = function () {
  var sheet = document.createElement('style');
  var framed = 'img, svg, svg *, video, iframe, canvas, object, embed';
  sheet.textContent =
    '#${CONTAINER_ID} :not(' + framed + ') { height: auto !important; min-height: 0 !important; }' +
    '#${CONTAINER_ID} :is(' + framed + ') { max-height: ' + screen.height + 'px !important; }';
  document.head.appendChild(sheet);
};
var measure = function () {
  var grown = window.innerHeight - windowHeight;
  var isAnswer = grown > 0 && article.offsetWidth === width && article.offsetHeight - told >= grown;
  width = article.offsetWidth;
  windowHeight = window.innerHeight;
  if (isAnswer) answers += 1;
  if (isAnswer && answers === 1) leaveWindowHeight();
  if (isAnswer && answers > 3 || article.offsetHeight === told) return;
  told = article.offsetHeight;
  tell('${PAGE_MESSAGES.LAYOUT}', told);
};
measure();
window.addEventListener('resize', measure);
new ResizeObserver(measure).observe(article);
`;
