import type {TextEntity} from '../../core/records';

export interface TextPiece {
  piece: string;
  isLink: boolean;
  /** Where it begins in the text. */
  start: number;
}

const escapePattern = (text: string): string => text.replace(/[.*+?^${}()|[\]\\/-]/g, '\\$&');

/** Letters of the text by letters of the addresses: looking for more could keep the user waiting. */
const LONGEST_SEARCH = 50_000_000;

/** Cuts a text into plain pieces and links. Addresses are taken literally; where two begin alike the first counts. */
export function splitAtLinks(text: string, entities: readonly TextEntity[] = []): TextPiece[] {
  const urls = entities.flatMap(({url}) => (url && typeof url === 'string' ? [escapePattern(url)] : []));
  const isTooLong = text.length * urls.join('').length > LONGEST_SEARCH;
  if (urls.length === 0 || isTooLong) return [{piece: text, isLink: false, start: 0}];

  let start = 0;
  return text.split(new RegExp(`(${urls.join('|')})`)).flatMap((piece, index) => {
    const found = {piece, isLink: index % 2 === 1, start};
    start += piece.length;
    return piece ? [found] : [];
  });
}
