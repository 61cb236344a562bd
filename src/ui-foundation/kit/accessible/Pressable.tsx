/*
 * Wraps React Native's `Pressable` with a button role, a touch area large enough for a thumb,
 * throttled presses and records that carry the caller's `data`. The press time lives in a ref, so
 * recording it causes no render. Both `style` and `children` may depend on whether a finger is
 * down.
 */
import {type ReactNode, type Ref, useRef} from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native';
import {isRecent} from '../../../core/utils/isRecent';
import {useFocusWhileDisabled} from '../../../platform/input/keptFocus';
import {settingsToProps} from '../../a11y/settings';
import {TouchAreaView, touchAreaFor} from './touchArea';
import type {AccessibleProps, PressRecord} from './types';

export interface PressState {
  pressed: boolean;
}

type Press<Data> = (record: PressRecord<Data>) => void;

export interface AccessiblePressableProps<Data = unknown>
  extends AccessibleProps,
    Omit<PressableProps, 'onPress' | 'onLongPress' | 'style' | 'children' | 'id'> {
  /** Handed back in the record of each press. */
  data?: Data;
  onPress?: Press<Data> | null;
  onLongPress?: Press<Data> | null;
  /** For so many milliseconds after a press, further ones do nothing. */
  throttleDuration?: number;
  style?: StyleProp<ViewStyle> | ((state: PressState) => StyleProp<ViewStyle>);
  children?: ReactNode | ((state: PressState) => ReactNode);
  ref?: Ref<View>;
}

const BUTTON = {accessible: true, accessibilityRole: 'button'} as const;

export function AccessiblePressable<Data = unknown>({
  id,
  accessibilityConfig,
  data,
  onPress,
  onLongPress,
  throttleDuration = 0,
  disabled,
  style,
  children,
  hitSlop,
  ...props
}: AccessiblePressableProps<Data>) {
  const focusHandlers = useFocusWhileDisabled(Boolean(disabled));
  // Minus infinity puts the previous press endlessly far back, so the first real one has nothing
  // recent before it.
  const lastPress = useRef(Number.NEGATIVE_INFINITY);
  // A style function is asked for its unpressed look, so pressing doesn't change the area. A 30 by
  // 30 style gives (44 - 30) / 2 = 7 on each side; a `hitSlop` from the caller replaces this.
  const area = hitSlop ?? touchAreaFor(typeof style === 'function' ? style({pressed: false}) : style);

  const record = ({nativeEvent}: GestureResponderEvent) => ({data: data as Data, nativeEvent});
  const press = (event: GestureResponderEvent) => {
    // Dropped presses return before the time is stored, so repeated tapping doesn't lengthen the
    // wait. Long presses don't pass through here and aren't throttled.
    if (isRecent(lastPress.current, throttleDuration)) return;
    lastPress.current = Date.now();
    onPress?.(record(event));
  };

  // The remaining props are spread last, so one of the same name replaces what the focus handlers
  // or the settings supply.
  return (
    <Pressable
      testID={id}
      disabled={disabled}
      hitSlop={area}
      onPress={onPress ? press : undefined}
      onLongPress={onLongPress ? event => onLongPress(record(event)) : undefined}
      style={style}
      {...focusHandlers}
      {...settingsToProps([BUTTON, accessibilityConfig], true)}
      {...props}
    >
      {state => (
        <>
          <TouchAreaView area={area} />
          {typeof children === 'function' ? children(state) : children}
        </>
      )}
    </Pressable>
  );
}
