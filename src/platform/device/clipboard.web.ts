/*
 * Copies text with the asynchronous clipboard, or by way of a selected text field when that fails.
 */
import type {Clipboard} from '../services';

export const clipboard: Clipboard = {
  async copyText(text) {
    try {
      // Where navigator.clipboard is undefined this line throws as well, and so leads to the
      // fallback.
      await navigator.clipboard.writeText(text);
      return true;
    } catch {
      return copyBySelection(text);
    }
  },
};

/** Pages that are not served over https have no clipboard of their own. */
function copyBySelection(text: string): boolean {
  const field = document.createElement('textarea');
  field.value = text;
  field.style.cssText = 'position:fixed;opacity:0';
  // Has to be read before select(), which can move the focus.
  const focused = document.activeElement;
  document.body.append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  if (focused instanceof HTMLElement) focused.focus({preventScroll: true});
  return isCopied;
}
