/** What an edit has put into a text: one character when it was typed, more when it was pasted or filled in. */
export function insertedText(text: string, before: string): string {
  const shorter = Math.min(text.length, before.length);
  let start = 0;
  while (start < shorter && text[start] === before[start]) start += 1;
  let end = 0;
  while (end < shorter - start && text.at(-1 - end) === before.at(-1 - end)) end += 1;
  return text.slice(start, text.length - end);
}
