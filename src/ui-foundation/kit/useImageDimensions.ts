/*
 * Asks for a remote picture's size whenever the address changes and keeps the answer in state, so
 * that the component draws again once it arrives.
 */
import {useEffect, useState} from 'react';
import {NetworkImage} from './NetworkImage';

interface ImageDimensions {
  width: number;
  height: number;
}

/** The natural size of a remote picture; nothing until it is known. */
export function useImageDimensions({url}: {url?: string}): {imageDimensions?: ImageDimensions} {
  const [imageDimensions, setImageDimensions] = useState<ImageDimensions>();
  useEffect(() => {
    if (!url) return;
    // Drops an answer that comes after a change of address or an unmount.
    let isCurrent = true;
    NetworkImage.getSize(url, (width, height) => {
      if (isCurrent) setImageDimensions({width, height});
    });
    return () => {
      isCurrent = false;
    };
  }, [url]);
  return {imageDimensions};
}
