import {useEffect, useRef, useState} from 'react';
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native';
import {isRecent} from '../../core/utils/isRecent';
import {useLatest} from '../../ui-foundation/contexts/hooks';

interface PagedList {
  isFailedLoadingMore?: boolean;
  fetchNext: () => void;
}

/** The end is near when less than this part of the list's visible length is left below. */
const THRESHOLD = 0.7;
/** Milliseconds in which the list may still be rolling from the same push. */
const REST_AFTER_FAILURE = 1000;

/** For the content of a list whose next page has failed: one that fits the screen could not be scrolled. */
export const SCROLLABLE = {minHeight: '101%'} as const;

/**
 * Lets a list ask for its next page when its end comes near. After a page that failed only the user's scrolling asks
 * again: a list tells of its end also when nobody has moved it.
 */
export function useNextPageOnScroll(list: PagedList) {
  const latest = useLatest(list);
  const failedAt = useRef(0);
  useEffect(() => {
    if (list.isFailedLoadingMore) failedAt.current = Date.now();
  }, [list.isFailedLoadingMore]);

  const [props] = useState(() => ({
    onEndReachedThreshold: THRESHOLD,
    scrollEventThrottle: 100,
    onEndReached() {
      if (!latest.current.isFailedLoadingMore) latest.current.fetchNext();
    },
    onScroll({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) {
      const {isFailedLoadingMore, fetchNext} = latest.current;
      if (!isFailedLoadingMore || isRecent(failedAt.current, REST_AFTER_FAILURE)) return;
      const {contentOffset, contentSize, layoutMeasurement} = nativeEvent;
      const left = contentSize.height - contentOffset.y - layoutMeasurement.height;
      if (left < THRESHOLD * layoutMeasurement.height) fetchNext();
    },
  }));
  return props;
}
