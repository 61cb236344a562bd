import {safelyParseJSON} from '../../core/utils/json';
import {toPlainRecord} from '../../core/utils/objects';

/**
 * Hands on what a page tells its own window. Other frames can write there too, so only the page's own site counts. It is
 * run before and after the page has loaded, as phones differ in what they allow.
 */
export const RELAY = `
(function () {
  if (window !== window.top || window.hasMessengerRelay) return;
  window.hasMessengerRelay = true;
  window.addEventListener('message', function (event) {
    if (event.origin !== window.location.origin) return;
    var text = typeof event.data === 'string' ? event.data : JSON.stringify(event.data);
    window.ReactNativeWebView.postMessage(text);
  });
})();
true;`;

/** Keeps the page from being zoomed, by a field that takes the focus or by the user, then runs the script. */
export const getJSForTextInput = (script: string): string => `
(function () {
  var style = document.createElement('style');
  style.textContent = 'textarea, input { font-size: 16px !important; }';
  document.head.appendChild(style);
  var viewport = document.createElement('meta');
  viewport.setAttribute('name', 'viewport');
  viewport.setAttribute(
    'content',
    'width=device-width, initial-scale=1.0, maximum-scale=1.0, user-scalable=0'
  );
  document.head.appendChild(viewport);
})();
${script}`;

/** What a page has told. Anything can arrive here. */
export function readPageMessage(text: string): Record<string, unknown> {
  return toPlainRecord(safelyParseJSON<unknown>(text));
}
