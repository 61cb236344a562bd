import {
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {
  Animated,
  type DimensionValue,
  Easing,
  type LayoutChangeEvent,
  Pressable,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import {coveredScene} from '../../../platform/accessibility/accessibility';
import {AboveKeyboard} from '../../../platform/input/AboveKeyboard';
import {platform} from '../../../platform/platform';
import {type AccessibilitySettingsList, settingsToProps} from '../../a11y/settings';
import {travelEasing} from '../../animation/travelEasing';
import {useLatest} from '../../contexts/hooks';
import {SafeAreaView} from '../SafeAreaView';
import {StyleSheet} from '../styles/StyleSheet';
import {useIsUnderAlert} from './AlertBox';
import {ModalLayer} from './ModalLayer';
import {registerOpenSheet} from './openSheets';
import {PressShield} from './PressShield';

export const ORIENTATION_TYPES = {PORTRAIT: 'portrait', LANDSCAPE: 'landscape'} as const;

export interface BottomSheetHandle {
  show(): void;
  /** The callback runs once the sheet has gone. */
  hide(onHidden?: () => void): void;
}

export interface BaseBottomSheetProps {
  /** As high as its content when left out. */
  height?: DimensionValue;
  sheetStyle?: StyleProp<ViewStyle>;
  /** For the area that keeps clear of the device's insets, such as the sheet's largest height. */
  safeAreaStyle?: StyleProp<ViewStyle>;
  supportedOrientations?: readonly string[];
  backdropStyle?: StyleProp<ViewStyle>;
  backdropAccessibilityConfig?: AccessibilitySettingsList;
  /** Its content is still to find its height. The sheet waits for that out of sight. */
  isEmpty?: boolean;
  /** Moves on its own when its content changes its height. */
  autoAdjustLayout?: boolean;
  onOpenFinish?: () => void;
  /** The sheet has slid out, and its layer goes next. */
  onSlideOut?: () => void;
  /** The screen is free for whatever comes next. */
  onCloseFinish?: () => void;
  /** A tap on the backdrop, or the phone's back button; the sheet hides when left out. */
  onRequestClose?: () => void;
  /** Told before the sheet closes by the phone's back button. */
  onBackKey?: () => void;
  /** The user fills something in here: an alert leaves the sheet open. */
  holdsInput?: boolean;
  /** Lies over the sheet. */
  overlay?: ReactNode;
  children?: ReactNode;
  ref?: Ref<BottomSheetHandle>;
}

const DURATION = 250;

const styles = StyleSheet.generate(({colors}) => ({
  layer: {flex: 1, justifyContent: 'flex-end'},
  backdrop: {...StyleSheet.absoluteFill, backgroundColor: colors.transparent_50},
  sheet: {
    overflow: 'hidden',
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: colors.backgroundPrimary,
  },
}));

/** A sheet that slides up over a backdrop. */
export function BaseBottomSheet({
  height,
  sheetStyle,
  safeAreaStyle,
  supportedOrientations,
  backdropStyle,
  backdropAccessibilityConfig,
  onOpenFinish,
  onSlideOut,
  onCloseFinish,
  onRequestClose,
  onBackKey,
  holdsInput = false,
  isEmpty = false,
  overlay,
  children,
  ref,
}: BaseBottomSheetProps) {
  const [isMounted, setIsMounted] = useState(false);
  const [isClosing, setIsClosing] = useState(false);
  const [sheetHeight, setSheetHeight] = useState<number>();
  const position = useRef(new Animated.Value(0)).current;
  const latest = useLatest({onOpenFinish, onSlideOut, onCloseFinish});
  const whenHidden = useRef<(() => void)[]>([]);
  const whenGone = useRef<(() => void)[]>([]);
  const isMeasured = sheetHeight !== undefined && !isEmpty;
  const isUnderAlert = useIsUnderAlert();

  const show = () => {
    setIsMounted(true);
    setIsClosing(false);
  };
  const hide = (onHidden?: () => void) => {
    if (onHidden) whenHidden.current.push(onHidden);
    setIsClosing(true);
  };
  useImperativeHandle(ref, () => ({show, hide}));
  const requestClose = onRequestClose ?? (() => hide());
  const goBack = () => {
    onBackKey?.();
    requestClose();
  };

  // It slides in once its height is known. If it is told to close before that, it never opens.
  useEffect(() => {
    if (!isMounted || !(isClosing || isMeasured)) return;
    const finish = () => {
      if (!isClosing) return latest.current.onOpenFinish?.();
      setIsMounted(false);
      whenGone.current = [() => latest.current.onCloseFinish?.(), ...whenHidden.current.splice(0)];
      latest.current.onSlideOut?.();
    };
    Animated.timing(position, {
      toValue: isClosing ? 0 : 1,
      duration: DURATION,
      easing: travelEasing(Easing.out(Easing.cubic)),
      useNativeDriver: platform.useNativeDriver,
    }).start(({finished}) => finished && finish());
  }, [isMounted, isClosing, isMeasured, position, latest]);

  // The layer is still on the screen when React Native runs this, and goes at the end of the task. Before that, iOS would
  // present whatever is opened next on it, and lose both.
  useEffect(() => {
    if (!isMounted) return;
    return () => {
      setSheetHeight(undefined);
      const callbacks = whenGone.current.splice(0);
      setTimeout(() => {
        for (const callback of callbacks) callback();
      });
    };
  }, [isMounted]);

  const latestClosing = useLatest({hide, goBack});
  const isOpen = isMounted && !isClosing;
  // At once: an alert may come in the next moment.
  useLayoutEffect(() => {
    if (!isOpen) return;
    return registerOpenSheet({
      close: () => latestClosing.current.hide(),
      requestClose: () => latestClosing.current.goBack(),
      holdsInput,
    });
  }, [isOpen, holdsInput, latestClosing]);

  if (!isMounted) return null;
  const measure = ({nativeEvent}: LayoutChangeEvent) => setSheetHeight(nativeEvent.layout.height);
  const translateY = position.interpolate({inputRange: [0, 1], outputRange: [sheetHeight ?? 0, 0]});
  return (
    <ModalLayer onRequestClose={goBack} supportedOrientations={supportedOrientations}>
      <AboveKeyboard isInLayer>
        {/* A second tap on its way out would do the same thing twice. */}
        <View
          style={[styles.layer, {pointerEvents: isClosing ? 'none' : 'auto'}]}
          {...coveredScene(isClosing || isUnderAlert)}
        >
          <Animated.View style={[styles.backdrop, backdropStyle, {opacity: position}]}>
            <Pressable
              style={StyleSheet.absoluteFill}
              onPress={requestClose}
              {...settingsToProps(backdropAccessibilityConfig, true)}
            />
          </Animated.View>
          <SafeAreaView
            edges={['top', 'left', 'right']}
            pointerEvents="box-none"
            style={[{maxHeight: '100%'}, safeAreaStyle]}
          >
            <Animated.View
              onLayout={measure}
              style={[
                styles.sheet,
                {height, opacity: isMeasured ? 1 : 0, transform: [{translateY}]},
                sheetStyle,
              ]}
            >
              <SafeAreaView edges={['bottom']} style={{flexGrow: 1, flexShrink: 1}}>
                {children}
              </SafeAreaView>
            </Animated.View>
          </SafeAreaView>
        </View>
      </AboveKeyboard>
      <PressShield />
      {!isClosing && overlay}
    </ModalLayer>
  );
}
