const BASE64_IMAGE = /^data:image\/(gif|png|jpe?g|bmp|webp)(;charset=utf-8)?;base64,[A-Za-z0-9+/]/;

export const isBase64ImageUrl = (text: unknown): text is string =>
  typeof text === 'string' && BASE64_IMAGE.test(text);

let lastUniqueId = 0;

export function generateUniqueAccessibilityId(prefix = 'id__'): string {
  lastUniqueId += 1;
  return `${prefix}${lastUniqueId}`;
}

/** In the middle of an emoji a text cannot be cut. */
export function getInitialLetterFromString(text: string | undefined): string | false {
  const [first] = text ?? '';
  return first ? first.toUpperCase() : false;
}

/** From the minimum up to, but not including, the maximum. */
export const getRandomValueInRange = (minimum: number, maximum: number): number =>
  minimum + Math.random() * (maximum - minimum);

/** The view itself, where a component of the kit wraps it. */
export const getRootElement = <Element extends {rootRef?: unknown}>(element: Element) =>
  element.rootRef ?? element;
