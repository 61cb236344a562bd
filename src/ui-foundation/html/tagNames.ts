export const BLOCKS = new Set(
  'address article aside blockquote center dd div dl dt figcaption figure footer h1 h2 h3 h4 h5 h6 header hr li main nav ol p pre section table tbody td tfoot th thead tr ul img video'.split(
    ' ',
  ),
);
export const INLINE = new Set(
  'a abbr b big br button cite code del em font i ins kbd label mark q s samp small source span strike strong sub sup time u var'.split(
    ' ',
  ),
);
/** What stands in these is code or belongs to a page of its own; it is left out with everything in it. */
export const DROPPED = new Set(
  '!-- !doctype applet audio base canvas embed frame frameset head iframe link math meta noembed noframes noscript object param script style svg template textarea title'.split(
    ' ',
  ),
);
/** These hold nothing, and have no end. */
export const EMPTY = new Set(
  'area base basefont bgsound br col command embed frame hr image img input keygen link meta param source track wbr'.split(
    ' ',
  ),
);
/** These mean nothing here, but what they hold does. */
const OTHERS = new Set('bdi bdo body dfn fieldset form html legend summary tt wbr'.split(' '));

export const isTagName = (name: string): boolean =>
  [BLOCKS, INLINE, DROPPED, OTHERS].some(names => names.has(name.toLowerCase()));
