import {Animated, Easing, type NativeScrollEvent, type NativeSyntheticEvent} from 'react-native';
import {platform} from '../../../platform/platform';
import type {ListEntry} from '../../../templates/types';
import {createViewState} from '../viewState';

/** From here on the list counts as scrolled away from the newest message. */
export const NEAR_NEWEST = 50;
const FAR_FROM_NEWEST = 200;
const RETURN_TAKES = 500;

const DAY_APPEARS = 50;
const DAY_STAYS = 1200;
const DAY_GOES = 200;
const PILL_FADES = 100;

export interface OverlayState {
  /** The topmost message on screen. */
  firstMessageInView?: ListEntry;
  isFarFromNewest: boolean;
  isUnreadPillShown: boolean;
  isDayShown: boolean;
}

export type ListScroll = ReturnType<typeof createListScroll>;

/** Where a list of messages is scrolled to, and what floats over it because of that. */
export function createListScroll() {
  const state = createViewState<OverlayState>({
    isFarFromNewest: false,
    isUnreadPillShown: false,
    isDayShown: false,
  });
  const dayOpacity = new Animated.Value(0);
  const unreadPillOpacity = new Animated.Value(0);
  let offset = 0;
  let hidingDay: ReturnType<typeof setTimeout> | undefined;
  let endOfReturn: ReturnType<typeof setTimeout> | undefined;

  const fade = (value: Animated.Value, toValue: number, duration: number) =>
    Animated.timing(value, {
      toValue,
      duration,
      easing: Easing.linear,
      useNativeDriver: platform.useNativeDriver,
      isInteraction: false,
    }).start();

  function hideDay(): void {
    state.set({isDayShown: false});
    fade(dayOpacity, 0, DAY_GOES);
  }

  function showDay(): void {
    clearTimeout(hidingDay);
    hidingDay = setTimeout(hideDay, DAY_APPEARS + DAY_STAYS);
    if (state.get().isDayShown) return;
    state.set({isDayShown: true});
    fade(dayOpacity, 1, DAY_APPEARS);
  }

  function endReturn(): void {
    clearTimeout(endOfReturn);
    endOfReturn = undefined;
    state.set({isFarFromNewest: offset > FAR_FROM_NEWEST});
  }

  return {
    state,
    dayOpacity,
    unreadPillOpacity,
    /** Counted from the newest message. */
    getOffset: () => offset,
    /** A list on its way there counts as being there, or the second of two messages in a row would not be followed. */
    isNearNewest: () => endOfReturn !== undefined || offset <= NEAR_NEWEST,
    onScroll(event: NativeSyntheticEvent<NativeScrollEvent>): void {
      offset = event.nativeEvent.contentOffset.y;
      // A phone keeps in place what is on screen: a new message first pushes the list away, and nobody has scrolled.
      if (endOfReturn !== undefined && !state.get().isFarFromNewest) return;
      showDay();
      state.set({isFarFromNewest: offset > FAR_FROM_NEWEST});
    },
    /** The list begins to scroll to the newest message. What has come below it on the way needs another step. */
    startReturn(goOn: () => void): void {
      clearTimeout(endOfReturn);
      endOfReturn = setTimeout(() => {
        endReturn();
        if (offset > 0 && offset <= NEAR_NEWEST) goOn();
      }, RETURN_TAKES);
    },
    /** The user has taken hold of the list. */
    endReturn,
    showUnreadPill(isShown: boolean): void {
      if (state.get().isUnreadPillShown === isShown) return;
      state.set({isUnreadPillShown: isShown});
      fade(unreadPillOpacity, isShown ? 1 : 0, PILL_FADES);
    },
    stop(): void {
      clearTimeout(hidingDay);
      clearTimeout(endOfReturn);
    },
  };
}
