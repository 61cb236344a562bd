import bootError from './bootError@2x.png';
import landscapeBootError from './landscapeBootError@2x.png';
import noResult from './noResult@2x.png';

/** Pictures of the package, as sources of an image view. */
export const noResultPicture = {uri: noResult};
export const bootErrorPicture = {uri: bootError};
export const landscapeBootErrorPicture = {uri: landscapeBootError};
