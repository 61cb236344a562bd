import {EMPTY_OBJECT} from '../../core/utils/objects';
import type {MediaItem} from '../mediaPayload';

interface Additional {
  isSecuredMedia?: boolean;
  headers?: Record<string, string>;
}

const additionalOf = (item: MediaItem | undefined): Additional | undefined => item?.additional as Additional;

export const isSecuredMedia = (item: MediaItem | undefined): boolean =>
  additionalOf(item)?.isSecuredMedia ?? false;

/** What a request for a protected file needs. Always the same record when it needs nothing. */
export const getMediaHeaders = (item: MediaItem | undefined): Record<string, string> =>
  (isSecuredMedia(item) && additionalOf(item)?.headers) || (EMPTY_OBJECT as Record<string, string>);
