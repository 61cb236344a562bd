import angry from './angry@3x.png';
import angryUnfilled from './angry-unfilled@3x.png';
import bootError from './bootError@2x.png';
import delighted from './delighted@3x.png';
import delightedUnfilled from './delighted-unfilled@3x.png';
import flags from './flags@3x.webp';
import happy from './happy@3x.png';
import happyUnfilled from './happy-unfilled@3x.png';
import landscapeBootError from './landscapeBootError@2x.png';
import noResult from './noResult@2x.png';
import okay from './okay@3x.png';
import okayUnfilled from './okay-unfilled@3x.png';
import profile1 from './profile1@3x.png';
import profile2 from './profile2@3x.png';
import profile3 from './profile3@3x.png';
import profile4 from './profile4@3x.png';
import profile5 from './profile5@3x.png';
import profile6 from './profile6@3x.png';
import upset from './upset@3x.png';
import upsetUnfilled from './upset-unfilled@3x.png';

const kept: HTMLImageElement[] = [];

/** For what is shown when the browser may be offline: it comes with the page, and stays. */
function fetchAtOnce(address: string): string {
  if (globalThis.Image) {
    const picture = new Image();
    picture.src = address;
    kept.push(picture);
  }
  return address;
}

/** Pictures of the package, as sources of an image view. */
export const noResultPicture = {uri: noResult};
export const bootErrorPicture = {uri: fetchAtOnce(bootError)};
export const landscapeBootErrorPicture = {uri: fetchAtOnce(landscapeBootError)};

/** Those who answer, where the brand shows no faces of its own. */
export const profilePictures = [profile1, profile2, profile3, profile4, profile5, profile6].map(uri => ({
  uri,
}));

/** All countries' flags in one picture. */
export const flagsPicture = {uri: flags};

/** The five ratings from bad to good: in colour, and as an outline for those that were not chosen. */
export const ratingPictures = [
  [angry, angryUnfilled],
  [upset, upsetUnfilled],
  [okay, okayUnfilled],
  [happy, happyUnfilled],
  [delighted, delightedUnfilled],
].map(([filled, unfilled]) => ({filled: {uri: filled}, unfilled: {uri: unfilled}}));
