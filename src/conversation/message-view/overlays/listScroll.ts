import {Animated, Easing, type NativeScrollEvent, type NativeSyntheticEvent} from 'react-native';
import {keyboard} from '../../../platform/input/keyboard';
import {platform} from '../../../platform/platform';
import type {ListEntry} from '../../../templates/types';
import {createViewState} from '../viewState';

/** From here on the list counts as scrolled away from the newest message. */
export const NEAR_NEWEST = 50;
const FAR_FROM_NEWEST = 200;
/** Closer than this it has arrived there. */
const AT_NEWEST = 1;
/** A list that has not moved for so long stands still. */
const COMES_TO_REST = 500;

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
export function createListScroll(scrollToNewest: () => void) {
  const state = createViewState<OverlayState>({
    isFarFromNewest: false,
    isUnreadPillShown: false,
    isDayShown: false,
  });
  const dayOpacity = new Animated.Value(0);
  const unreadPillOpacity = new Animated.Value(0);
  let offset = 0;
  let hidingDay: ReturnType<typeof setTimeout> | undefined;
  let heldField: unknown;
  /** Runs while the list is on its way to the newest message. */
  let rest: ReturnType<typeof setTimeout> | undefined;
  let restedAt: number | undefined;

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

  const getHeldField = () => (heldField === keyboard.focusedField() ? heldField : undefined);
  const isHeld = () => getHeldField() !== undefined;

  function endReturn(): void {
    clearTimeout(rest);
    rest = undefined;
    state.set({isFarFromNewest: offset > FAR_FROM_NEWEST});
  }

  function awaitRest(): void {
    clearTimeout(rest);
    rest = setTimeout(goOn, COMES_TO_REST);
  }

  function scrollOn(): void {
    scrollToNewest();
    awaitRest();
  }

  /** What comes in on the way pushes the list back, so that it stops short of the end. */
  function goOn(): void {
    const isStuck = offset === restedAt;
    restedAt = offset;
    if (offset <= AT_NEWEST || isStuck) endReturn();
    else scrollOn();
  }

  return {
    state,
    dayOpacity,
    unreadPillOpacity,
    /** Counted from the newest message. */
    getOffset: () => offset,
    /** A list on its way there counts as being there, or the second of two messages in a row would not be followed. */
    isNearNewest: () => !isHeld() && (rest !== undefined || offset <= NEAR_NEWEST),
    /** The newest message is in sight. */
    isAtNewest: () => offset <= NEAR_NEWEST,
    /** What the user fills in, in a message. */
    getHeldField,
    /** What the user has begun to fill in does not move away under their hands. */
    holdFocusedField(): void {
      heldField = keyboard.focusedField();
      if (isHeld()) endReturn();
    },
    onScroll(event: NativeSyntheticEvent<NativeScrollEvent>): void {
      offset = event.nativeEvent.contentOffset.y;
      // A phone keeps in place what is on screen: a new message first pushes the list away, and nobody has scrolled.
      if (rest !== undefined) {
        awaitRest();
        if (!state.get().isFarFromNewest) return;
      }
      showDay();
      state.set({isFarFromNewest: offset > FAR_FROM_NEWEST});
    },
    returnToNewest(): void {
      restedAt = undefined;
      scrollOn();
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
      clearTimeout(rest);
    },
  };
}
