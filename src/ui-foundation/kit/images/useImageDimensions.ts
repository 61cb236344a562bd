/*
 * Measures a remote picture with `NetworkImage.getSize` and keeps its size in a map shared by all
 * views, keyed by the address alone. The map is not React state, so a success has to force a
 * redraw. A failure is held as state and stops further measuring until it is cleared.
 */
import {useEffect, useEffectEvent, useReducer, useState} from 'react';
import {useOnceOnlineAgain} from '../../contexts/onlineAgain';
import type {ImageCacheOptions} from './imageCache/cachePath';
import {NetworkImage} from './NetworkImage';

interface ImageDimensions {
  width: number;
  height: number;
}

/** Sizes don't change, and what comes into view again must not jump. */
const known = new Map<string, ImageDimensions>();

/** The natural size of a remote picture; nothing until it is known. */
export function useImageDimensions({url, ...options}: ImageCacheOptions & {url?: string}): {
  imageDimensions?: ImageDimensions;
  hasFailed: boolean;
} {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const [failedUrl, setFailedUrl] = useState<string>();
  // Comparing addresses lets a failure lapse by itself when `url` changes.
  const hasFailed = failedUrl !== undefined && failedUrl === url;
  useOnceOnlineAgain(hasFailed, () => setFailedUrl(undefined));
  const measure = useEffectEvent(
    (address: string, onSuccess: (width: number, height: number) => void, onFailure: () => void) =>
      NetworkImage.getSize(address, onSuccess, onFailure, options),
  );
  useEffect(() => {
    if (!url || hasFailed || known.has(url)) return;
    let isCurrent = true;
    measure(
      url,
      (width, height) => {
        // Stored even if the view is gone or shows another address by now, since the size still
        // belongs to this one.
        known.set(url, {width, height});
        if (isCurrent) redraw();
      },
      () => isCurrent && setFailedUrl(url),
    );
    return () => {
      isCurrent = false;
    };
  }, [url, hasFailed]);
  return {imageDimensions: url ? known.get(url) : undefined, hasFailed};
}
