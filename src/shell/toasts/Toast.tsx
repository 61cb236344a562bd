/*
 * Draws one toast and runs it through its life: fade in, announce the message, wait for the
 * reading time unless `autoHide` is off, fade out, then call `hide`. One effect drives this chain,
 * in which the end of each step starts the next, and its cleanup stops whichever step is under
 * way. The opacity outlives a change of options, so a toast that replaces another begins from the
 * opacity already reached.
 */
import {useEffect, useRef} from 'react';
import {Animated, View} from 'react-native';
import {screenReader} from '../../platform/accessibility/screenReader';
import {platform} from '../../platform/platform';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {TOAST_GRAVITY, type ToastOptions} from './ToastContext';

const FADE = 500;
/**
 * Each part between blanks counts as a word, and so does each match of the pattern below. An empty
 * message still splits into one part and gets 250 ms.
 */
const TIME_FOR_A_WORD = 250;
/** About a word of Chinese, Japanese or Thai, which leave no blanks between words. */
const WORD_WITHOUT_BLANKS = /[\u3040-\u30ff\u3400-\u9fff]{1,2}|[\u0e00-\u0e7f]{1,5}/g;

/** Milliseconds that it takes to read the message. */
export const getToastDuration = ({message = ''}: Pick<ToastOptions, 'message'>): number =>
  (message.split(' ').length + (message.match(WORD_WITHOUT_BLANKS)?.length ?? 0)) * TIME_FOR_A_WORD;

/**
 * `TOP`, `CENTER` and `BOTTOM` are looked up by `gravity`, so their names must match those in
 * `TOAST_GRAVITY`.
 */
const styles = StyleSheet.generate(({styles, colors, textTypes}) => ({
  layer: {position: 'absolute', left: 0, right: 0, alignItems: 'center', zIndex: 999, pointerEvents: 'none'},
  TOP: {top: 30},
  CENTER: {top: 0, bottom: 0, justifyContent: 'center'},
  BOTTOM: {bottom: 60},
  box: {
    borderRadius: 28,
    paddingVertical: 10,
    paddingHorizontal: 16,
    backgroundColor: styles.toast.backgroundColor,
  },
  portraitBox: {width: '70%'},
  landscapeBox: {minWidth: '30%', maxWidth: '70%'},
  text: {...textTypes.caption_L_bold, color: colors.textLabel, textAlign: 'center'},
}));

interface ToastProps extends ToastOptions {
  /** Takes the toast away. */
  hide: () => void;
}

export function Toast({
  message = '',
  gravity = TOAST_GRAVITY.BOTTOM,
  autoHide = true,
  onShow,
  onHide,
  hide,
}: ToastProps) {
  const opacity = useRef(new Animated.Value(0)).current;
  const {isLandscape} = useOrientation();

  // biome-ignore lint/correctness/useExhaustiveDependencies: another `onHide` makes it another toast
  useEffect(() => {
    // A stopped animation ends with `finished` false, so a toast cut short in its fade-out doesn't
    // reach `hide`, which would take away its successor.
    const fade = (toValue: number, onEnd: () => void) =>
      Animated.timing(opacity, {toValue, duration: FADE, useNativeDriver: platform.useNativeDriver}).start(
        ({finished}) => finished && onEnd(),
      );
    let timer: ReturnType<typeof setTimeout> | undefined;

    onShow?.();
    // The countdown starts only after the fade-in: with four words, `hide` is called after 500 +
    // 1000 + 500 ms.
    fade(1, () => {
      screenReader.announce(message);
      if (!autoHide) return;
      timer = setTimeout(() => fade(0, () => hide()), getToastDuration({message}));
    });
    return () => {
      clearTimeout(timer);
      opacity.stopAnimation();
    };
  }, [message, onShow, onHide, autoHide, opacity, hide]);

  return (
    <View style={[styles.layer, styles[gravity]]}>
      <Animated.View style={[styles.box, isLandscape ? styles.landscapeBox : styles.portraitBox, {opacity}]}>
        <Accessibility.Text id={testConstants.toastMessage} style={styles.text}>
          {message}
        </Accessibility.Text>
      </Animated.View>
    </View>
  );
}
