/** Pictures of the package, as sources of an image view. */
export const noResultPicture: number = require('./noResult.png');
export const bootErrorPicture: number = require('./bootError.png');
export const landscapeBootErrorPicture: number = require('./landscapeBootError.png');
