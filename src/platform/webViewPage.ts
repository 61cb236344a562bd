export type FrameMessage = {kind: 'message'; text: string} | {kind: 'navigate'; url: string};

/** Gives a page of ours what a native web view gives it: the message channel, and a say in every navigation. */
const bridge = `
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

export function buildPage(html: string, injectedJavaScript = ''): string {
  const later =
    injectedJavaScript && `window.addEventListener('load', function () {${injectedJavaScript}\n});`;
  const scripts = asScript(`${bridge}\n${later}`);
  // A document type must stay first, or the page is laid out by other rules.
  const start = /<head(\s[^>]*)?>/i.exec(html) ?? /^\s*<!doctype[^>]*>/i.exec(html);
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
