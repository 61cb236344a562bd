/** A text of at most this length. The three dots that stand for the rest count as well. */
export const truncate = (text: string, length: number): string =>
  text.length > length ? `${text.slice(0, length - 3)}...` : text;
