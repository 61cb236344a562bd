import {memo, useEffect, useRef, useState} from 'react';
import {Animated, PanResponder, type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native';
import {isPressUnderWay} from '../../../platform/input/pressUnderWay';
import {platform} from '../../../platform/platform';
import {useRootDirection} from '../../../platform/screen/layoutDirection';
import type {StatusBarEntry} from '../../../platform/services';
import type {AccessibilitySettingsList} from '../../a11y/settings';
import {settingsToProps} from '../../a11y/settings';
import {testConstants} from '../../a11y/testIds';
import {travelEasing} from '../../animation/travelEasing';
import {useHeaderConfig} from '../../contexts/headerConfig';
import {useLatest} from '../../contexts/hooks';
import {useOrientation} from '../../contexts/orientation';
import {useStatusBar} from '../../contexts/statusBar';
import {useTopInset} from '../../contexts/topInset';
import {FormattedTime} from '../../intl/FormattedDate';
import {whisperStyles as styles, WHISPER_STATUS_BAR, whisperVariables} from '../../theme/whisperStyles';
import {AccessibleButton} from '../accessible/Button';
import {AccessibleText} from '../accessible/views';
import {ProfileImage} from '../images/ProfileImage';
import {type Edges, SafeAreaView} from '../SafeAreaView';
import {TIME_OF_A_DOUBLE_PRESS} from './PressShield';

export const WHISPER_TYPES = {WHISPER: 'whisper', SHOUT: 'shout', WHISTLE: 'whistle'} as const;

export interface WhisperProps {
  show?: boolean;
  type?: string;
  title: string;
  description?: string;
  imageURI?: string;
  /** The time of drawing when it is left out; an absent value hides the time. */
  creationTime?: number;
  onPress?: () => void;
  /** Told when the banner begins to slide out. */
  onLeave?: () => void;
  /** Told when the banner has slid out. */
  onSilent?: () => void;
  duration?: number;
  shouldHideWhisperOnSwipe?: boolean;
  /** The user saw it come then, in milliseconds: it does not slide in, and stays no longer for it. */
  inPlaceSince?: number;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  accessibilityConfig?: AccessibilitySettingsList;
}

/** How long a banner stays before it slides out by itself. */
const STAYS_FOR = 5000;
const SLIDE_IN = 250;
const SLIDE_OUT = 270;
const SWIPE_UP = -10;
/** A finger that taps never keeps quite still. */
const TAP_SLOP = 4;
/** On iOS the banner comes to rest below the device's top inset, elsewhere at the end of the screen. */
const EDGES: Edges = platform.isIOS ? ['left', 'right'] : ['top', 'left', 'right'];
/** Where the banner's own margins keep clear of them. */
const NO_SIDES: Edges = platform.isIOS ? [] : ['top'];

function slide(position: Animated.Value, toValue: number, duration: number): Animated.CompositeAnimation {
  const {useNativeDriver} = platform;
  return Animated.timing(position, {toValue, duration, easing: travelEasing(), useNativeDriver});
}

/** The banner slides in, stays for a while and slides out, once. Each change of its content starts one more wait. */
function useAppearance(props: WhisperProps) {
  const {show = false, inPlaceSince} = props;
  const [isShown, setIsShown] = useState(show);
  const position = useRef(new Animated.Value(inPlaceSince ? 1 : 0)).current;
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>()).current;
  const latest = useLatest({...props, isShown});

  const hideAfter = (delay: number) => {
    if (!latest.current.isShown) return;
    const timer = setTimeout(() => {
      timers.delete(timer);
      latest.current.onLeave?.();
      slide(position, 0, SLIDE_OUT).start(({finished}) => {
        if (!finished) return;
        setIsShown(false);
        latest.current.onSilent?.();
      });
    }, delay);
    timers.add(timer);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new set of properties is what starts the next wait
  useEffect(() => {
    const hasStayed = inPlaceSince ? Date.now() - inPlaceSince : 0;
    hideAfter((latest.current.duration ?? STAYS_FOR) - hasStayed);
    setIsShown(show);
  }, [props]);

  useEffect(() => {
    slide(position, 1, SLIDE_IN).start();
    return () => {
      position.stopAnimation();
      for (const timer of timers) clearTimeout(timer);
      timers.clear();
    };
  }, [position, timers]);

  return {isShown, position, hide: () => hideAfter(0)};
}

/** Who presses while something comes, or had begun to before, means what it has taken the place of. */
function useHasSettled(shown: unknown): boolean {
  const [settled, setSettled] = useState<unknown>();
  useEffect(() => {
    if (!shown) return;
    const timer = setInterval(() => {
      if (isPressUnderWay()) return;
      clearInterval(timer);
      setSettled(shown);
    }, TIME_OF_A_DOUBLE_PRESS);
    return () => {
      clearInterval(timer);
      setSettled(undefined);
    };
  }, [shown]);
  return Boolean(shown) && settled === shown;
}

/** While the banner covers the status bar, that takes the banner's colours. */
function useBannerStatusBar(isShown: boolean): void {
  const statusBar = useStatusBar();
  const {isMessengerRenderedAsFullView} = useHeaderConfig();
  useEffect(() => {
    if (!isShown || !isMessengerRenderedAsFullView) return;
    const entry: StatusBarEntry = statusBar.pushStackEntry(WHISPER_STATUS_BAR);
    return () => statusBar.popStackEntry(entry);
  }, [isShown, isMessengerRenderedAsFullView, statusBar]);
}

interface ShoutProps {
  isLandscape: boolean;
  hide: () => void;
  wasDragged: () => boolean;
}

const contentOf = ({title, description, imageURI, creationTime}: WhisperProps): string =>
  JSON.stringify([title, description, imageURI, creationTime]);

function Shout(props: WhisperProps & ShoutProps) {
  const {title, description, imageURI, onPress, hide, isLandscape, wasDragged} = props;
  const {isMessengerRenderedAsFullView} = useHeaderConfig();
  // The host's screens, in which it can stand, may run the other way.
  const direction = useRootDirection();
  const creationTime = 'creationTime' in props ? props.creationTime : Date.now();
  const topPadding = platform.isAndroid && {paddingTop: isMessengerRenderedAsFullView ? 4 : 16};
  const hasSettled = useHasSettled(contentOf(props));

  const press = () => {
    // A browser makes a click of every mouse button that is released where it was pressed.
    if (!onPress || wasDragged() || !hasSettled) return;
    onPress();
    hide();
  };

  return (
    <AccessibleButton
      id={testConstants.notificationButton}
      onPress={press}
      // It can still be pressed on its way out, and would open the same conversation twice.
      throttleDuration={2 * SLIDE_OUT}
      style={{width: '100%'}}
    >
      <View
        {...direction}
        style={[direction.style, styles.shout, isLandscape && styles.landscapeShout] as StyleProp<ViewStyle>}
      >
        <SafeAreaView
          edges={isLandscape && whisperVariables.hasLandscapeSpacing ? NO_SIDES : EDGES}
          style={
            [styles.shoutRow, isLandscape && styles.landscapeShoutRow, topPadding] as StyleProp<ViewStyle>
          }
        >
          <ProfileImage
            size={whisperVariables.profileImageSize}
            profileInfo={{url: imageURI}}
            style={styles.shoutProfileImage}
          />
          <View style={styles.shoutText}>
            <View style={styles.shoutTitleRow}>
              <AccessibleText
                id={testConstants.notificationTitle}
                numberOfLines={1}
                style={styles.shoutTitle}
              >
                {title}
              </AccessibleText>
              {creationTime != null && (
                <FormattedTime timeStamp={creationTime} styles={styles.shoutTimeStamp as TextStyle} />
              )}
            </View>
            <AccessibleText
              id={testConstants.notificationDescription}
              numberOfLines={2}
              style={styles.shoutDescription}
            >
              {description}
            </AccessibleText>
          </View>
        </SafeAreaView>
      </View>
    </AccessibleButton>
  );
}

function Bar({title, type, containerStyle, titleStyle}: WhisperProps) {
  const {width} = useOrientation().dimensions;
  const isWhistle = type === WHISPER_TYPES.WHISTLE;
  return (
    <View
      style={[isWhistle ? styles.whistle : styles.whisper, {width}, containerStyle] as StyleProp<ViewStyle>}
    >
      <AccessibleText style={[isWhistle && styles.whistleTitle, titleStyle]}>{title}</AccessibleText>
    </View>
  );
}

function WhisperView(props: WhisperProps) {
  const {type = WHISPER_TYPES.SHOUT, shouldHideWhisperOnSwipe = true, accessibilityConfig} = props;
  const {isShown, position, hide} = useAppearance(props);
  const {isLandscape} = useOrientation();
  const topInset = useTopInset();
  const latest = useLatest({hide, shouldHideWhisperOnSwipe});
  const isPressable = useHasSettled(isShown);
  useBannerStatusBar(isShown);

  const isDragged = useRef(false);
  const [swipe] = useState(() => {
    /** How far it had gone up when it began to count as a drag. */
    let before = 0;
    const isSwipe = (_: unknown, {dx, dy}: {dx: number; dy: number}) => {
      before = dy;
      return dx !== 0 && dy !== 0 && Math.hypot(dx, dy) > TAP_SLOP;
    };
    const follow = (_: unknown, {dy}: {dy: number}) => {
      isDragged.current = true;
      if (before + dy < SWIPE_UP && latest.current.shouldHideWhisperOnSwipe) latest.current.hide();
    };
    return PanResponder.create({
      onStartShouldSetPanResponderCapture() {
        isDragged.current = false;
        return false;
      },
      onStartShouldSetPanResponder: isSwipe,
      onMoveShouldSetPanResponder: isSwipe,
      onPanResponderGrant: follow,
      onPanResponderMove: follow,
    });
  });

  if (!isShown) return null;
  const restingPlace = platform.isIOS ? topInset + 8 : 0;
  const translateY = position.interpolate({inputRange: [0, 1], outputRange: [-100, restingPlace]});
  return (
    <Animated.View
      {...settingsToProps(accessibilityConfig)}
      {...swipe.panHandlers}
      style={
        [
          styles.container,
          {transform: [{translateY}], pointerEvents: isPressable ? 'auto' : 'none'},
        ] as StyleProp<ViewStyle>
      }
    >
      {type === WHISPER_TYPES.SHOUT && (
        <Shout {...props} isLandscape={isLandscape} hide={hide} wasDragged={() => isDragged.current} />
      )}
      {(type === WHISPER_TYPES.WHISPER || type === WHISPER_TYPES.WHISTLE) && <Bar {...props} type={type} />}
    </Animated.View>
  );
}

/** The notification that slides in over whatever is on the screen. */
export const Whisper = Object.assign(memo(WhisperView), {WHISPER_TYPES});
