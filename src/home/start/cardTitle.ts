import {filterUnwantedHTMLAttributes} from '../../ui-foundation/kit/htmlText';

const UNFINISHED_STYLE = /(\sstyle="[^"]*[^";\s])\s*"/gi;

/** The configured title without fonts and border styles of its own, also where the last of them has no ";". */
export const cleanCardTitle = (html: string): string =>
  filterUnwantedHTMLAttributes(html.replace(UNFINISHED_STYLE, '$1;"'));
