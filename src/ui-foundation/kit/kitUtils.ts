let lastUniqueId = 0;

/** A number that nothing else in this process has. */
export function nextUniqueId(): number {
  lastUniqueId += 1;
  return lastUniqueId;
}

export const generateUniqueAccessibilityId = (prefix = 'id__'): string => `${prefix}${nextUniqueId()}`;

const BASE64_IMAGE = /^data:image\/(gif|png|jpe?g|bmp|webp)(;charset=utf-8)?;base64,[A-Za-z0-9+/]/;

export const isBase64ImageUrl = (text: unknown): text is string =>
  typeof text === 'string' && BASE64_IMAGE.test(text);

/** From the minimum up to, but not including, the maximum. */
export const getRandomValueInRange = (minimum: number, maximum: number): number =>
  minimum + Math.random() * (maximum - minimum);
