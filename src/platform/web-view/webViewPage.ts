import {openUrl} from '../network/openUrl';

export type FrameMessage = {kind: 'message'; text: string} | {kind: 'navigate'; url: string};

/** Gives a page in a browser what a phone's web view gives it: the message channel, and a say in every navigation. */
export const FRAME_BRIDGE = `
window.ReactNativeWebView = {
  postMessage: function (text) { parent.postMessage({kind: 'message', text: String(text)}, '*'); }
};
document.addEventListener('click', function (event) {
  var link = event.target.closest && event.target.closest('a[href]');
  var href = link && link.getAttribute('href');
  if (!href || href.charAt(0) === '#' || event.defaultPrevented) return;
  event.preventDefault();
  parent.postMessage({kind: 'navigate', url: link.href}, '*');
});`;

/** A script's text inside a page must not end the element that holds it. */
const asScript = (code: string): string => `<script>${code.replace(/<\/(script)/gi, '<\\/$1')}</script>`;

/** A page made here, with a script that runs as soon as the text is there, however long the pictures take. */
export function buildPage(html: string, injectedJavaScript = '', firstScript = ''): string {
  const later =
    injectedJavaScript &&
    `document.addEventListener('DOMContentLoaded', function () {${injectedJavaScript}\n});`;
  const scripts = asScript(`${firstScript}\n${later}`);
  // A document type must stay first, or the page is laid out by other rules.
  const start = /<head(\s[^<>]*)?>/i.exec(html) ?? /^\s*<!doctype[^>]*>/i.exec(html);
  const end = start ? start.index + start[0].length : 0;
  return html.slice(0, end) + scripts + html.slice(end);
}

/** Pages of other origins post plain texts. */
export function readFrameMessage(data: unknown): FrameMessage | undefined {
  if (typeof data === 'string') return {kind: 'message', text: data};
  if (typeof data !== 'object' || data === null) return undefined;
  const {kind, text, url} = data as Record<string, unknown>;
  if (kind === 'message' && typeof text === 'string') return {kind, text};
  if (kind === 'navigate' && typeof url === 'string') return {kind, url};
  return undefined;
}

/** Whole addresses alone: a relative one would lead to the app's own site, with that site's rights. */
export const isWebAddress = (url: string): boolean => /^https?:\/\/[^\s/]/i.test(url.trim());

interface Navigation {
  url: string;
  /** The user has just pressed something in the page. What it does by itself opens nothing outside. */
  isPressed: boolean;
  opensLinksOutside?: boolean;
}

/** Whether the web view itself is to load an address that the page leads to. */
export function mayNavigate({url, isPressed, opensLinksOutside}: Navigation): boolean {
  // A page made here has this address, and so have the places in it.
  if (/^about:/i.test(url)) return true;
  if (isWebAddress(url) && !opensLinksOutside) return true;
  if (isPressed) void openUrl(url);
  return false;
}
