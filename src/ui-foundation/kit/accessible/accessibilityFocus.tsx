import {
  createContext,
  type RefObject,
  useCallback,
  useContext,
  useEffect,
  useEffectEvent,
  useRef,
} from 'react';
import type {ViewProps} from 'react-native';
import {screenReader} from '../../../platform/accessibility/screenReader';
import {keyboard} from '../../../platform/input/keyboard';
import {platform} from '../../../platform/platform';
import type {ViewTarget} from '../../../platform/services';
import {injectValue} from '../../contexts/injectValue';
import {useAccessibilityContext} from './AccessibilityContext';

/** The system may move the focus by itself right after a view has appeared. */
const SECOND_TRY = 300;

/** Only the latest wish is tried again, whichever view it came from. */
let secondTry: ReturnType<typeof setTimeout> | undefined;

export type SetAccessibilityFocus = (target: ViewTarget) => void;

/** Moves the screen reader to a view. Without a screen reader nothing happens. */
export function useSetAccessibilityFocus(): SetAccessibilityFocus {
  const {isScreenReaderEnabled = screenReader.isEnabledNow()} = useAccessibilityContext() ?? {};
  return useCallback(
    target => {
      if (!isScreenReaderEnabled || !target) return;
      screenReader.focus(target);
      clearTimeout(secondTry);
      secondTry = setTimeout(() => screenReader.focusIfFree(target), SECOND_TRY);
    },
    [isScreenReaderEnabled],
  );
}

export const withSetAccessibilityFocus = injectValue('setAccessibilityFocus', useSetAccessibilityFocus);

/** For a control that goes away while it has the focus: a keyboard needs the next one as a screen reader does. */
export function useMoveFocus(): SetAccessibilityFocus {
  const setAccessibilityFocus = useSetAccessibilityFocus();
  return platform.isWeb ? screenReader.focus : setAccessibilityFocus;
}

/** The same for a text field, unless that would open a keyboard that nobody has asked for. */
export function useMoveFocusToField(): SetAccessibilityFocus {
  const setAccessibilityFocus = useSetAccessibilityFocus();
  const moveFocus = useMoveFocus();
  return keyboard.isOnScreen() ? setAccessibilityFocus : moveFocus;
}

/** Whether the user is inside a view whose content may make way for other content. */
export const UserIsInside = createContext<RefObject<boolean> | undefined>(undefined);

/** The handlers by which that view hears of it. */
export function useFollowFocus(): Pick<ViewProps, 'onFocus' | 'onBlur'> {
  const isInside = useContext(UserIsInside);
  const report = (isFocused: boolean) => () => {
    if (isInside) isInside.current = isFocused;
  };
  return {onFocus: report(true), onBlur: report(false)};
}

/** For what takes the place of other content: moves the focus there if the user was in it, and says whether. */
export function useInheritFocus(): (target: ViewTarget) => boolean {
  const isInside = useContext(UserIsInside);
  const setAccessibilityFocus = useSetAccessibilityFocus();
  return target => {
    if (!isInside?.current) return false;
    if (platform.isWeb) screenReader.focusIfFree(target);
    else setAccessibilityFocus(target);
    return true;
  };
}

/** The same for a view that is there only afterwards: gives the reference for it. */
export function useInheritingRef<Target>(): RefObject<Target | null> {
  const view = useRef<Target>(null);
  const inheritFocus = useEffectEvent(useInheritFocus());
  useEffect(() => {
    inheritFocus(view);
  }, []);
  return view;
}
