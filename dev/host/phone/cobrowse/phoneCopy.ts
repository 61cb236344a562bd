/** What belongs to the phone, and not to the app that is shared. */
const OF_THE_PHONE = '#system, .notification, .sharing';
/** Shows something of its own, or nothing, in a copy. */
const WITHOUT_CONTENT = 'script, iframe, canvas, video';

const isField = (element: Element): element is HTMLInputElement | HTMLTextAreaElement =>
  element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement;

/** The phone's page as it is now: without its scripts, and with what the page's elements alone don't tell. */
export function copyPhone(isFullDevice: boolean): HTMLElement {
  const body = document.body.cloneNode(true) as HTMLElement;
  const copies = [...body.querySelectorAll('*')];
  for (const [index, original] of [...document.body.querySelectorAll('*')].entries()) {
    const copy = copies[index];
    if (isField(original)) {
      copy.setAttribute('value', original.value);
      if (copy instanceof HTMLTextAreaElement) copy.textContent = original.value;
    }
    if (original.scrollTop) copy.setAttribute('data-scroll', String(original.scrollTop));
  }
  for (const element of body.querySelectorAll(WITHOUT_CONTENT)) element.removeAttribute('src');
  for (const element of body.querySelectorAll('script')) element.remove();
  if (!isFullDevice) for (const element of body.querySelectorAll(OF_THE_PHONE)) element.remove();

  const style = document.createElement('style');
  // Each copy is a new one, in which all that moves would begin anew.
  const still = '* {animation: none !important; transition: none !important}';
  style.textContent = [...[...document.styleSheets].flatMap(readRules), still].join('\n');
  body.prepend(style);
  return body;
}

/** Many rules are made while the page runs, and stand in no element. */
function readRules(sheet: CSSStyleSheet): string[] {
  try {
    return [...sheet.cssRules].map(rule => rule.cssText);
  } catch {
    return [];
  }
}

/** A press in the copy is a press in the phone. */
export function pressPhone(x: number, y: number): void {
  const target = document.elementFromPoint(x, y);
  const place = {bubbles: true, cancelable: true, view: window, clientX: x, clientY: y, button: 0};
  target?.dispatchEvent(new MouseEvent('mousedown', {...place, buttons: 1}));
  const focusable = target?.closest<HTMLElement>('input, textarea, button, [tabindex]');
  focusable?.focus({preventScroll: true});
  target?.dispatchEvent(new MouseEvent('mouseup', place));
  target?.dispatchEvent(new MouseEvent('click', {...place, detail: 1}));
}
