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

/** The five ratings from bad to good: in colour, and as an outline for those that were not chosen. */
export const ratingPictures: {filled: number; unfilled: number}[] = [
  {filled: require('./angry.png'), unfilled: require('./angry-unfilled.png')},
  {filled: require('./upset.png'), unfilled: require('./upset-unfilled.png')},
  {filled: require('./okay.png'), unfilled: require('./okay-unfilled.png')},
  {filled: require('./happy.png'), unfilled: require('./happy-unfilled.png')},
  {filled: require('./delighted.png'), unfilled: require('./delighted-unfilled.png')},
];
