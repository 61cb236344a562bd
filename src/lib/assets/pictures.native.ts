/** Pictures of the package, as sources of an image view. */
export const noResultPicture: number = require('./noResult.png');
export const bootErrorPicture: number = require('./bootError.png');
export const landscapeBootErrorPicture: number = require('./landscapeBootError.png');

/** Those who answer, where the brand shows no faces of its own. */
export const profilePictures: number[] = [
  require('./profile1.png'),
  require('./profile2.png'),
  require('./profile3.png'),
  require('./profile4.png'),
  require('./profile5.png'),
  require('./profile6.png'),
];

/** All countries' flags in one picture. */
export const flagsPicture: number = require('./flags.webp');
