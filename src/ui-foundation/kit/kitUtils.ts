const BASE64_IMAGE = /^data:image\/(gif|png|jpe?g|bmp|webp)(;charset=utf-8)?;base64,[A-Za-z0-9+/]/;

export const isBase64ImageUrl = (text: unknown): text is string =>
  typeof text === 'string' && BASE64_IMAGE.test(text);

let lastUniqueId = 0;

export function generateUniqueAccessibilityId(prefix = 'id__'): string {
  lastUniqueId += 1;
  return `${prefix}${lastUniqueId}`;
}
