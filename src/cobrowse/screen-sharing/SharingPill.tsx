/*
 * Draws a pill over the app with a label and a button that ends the session, plus one that takes
 * back control while the agent has it. The label and the second button follow isControlActive;
 * what the buttons do comes from the caller. One drag hook supplies the touch handlers, the
 * measured width and a clamped shift for the whole pill, and also tells the buttons whether a
 * press belongs to a drag.
 */
import {useMemo, useRef, useState} from 'react';
import {Animated, PanResponder, View} from 'react-native';
import {platform} from '../../platform/platform';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {Icon} from '../../ui-foundation/icons/Icon';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {DRAG_START} from '../../ui-foundation/kit/overlays/draggableView';
import {useLastDrag} from '../../ui-foundation/kit/overlays/useLastDrag';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {ROOM_FOR_LOW_LETTERS} from '../../ui-foundation/kit/styles/styleUtils';

const messages = defineMessages({
  screenSharing: 'Screen Sharing',
  screenInControl: 'Screen in Control',
  cancel: 'Cancel',
  endSession: 'End Session',
});

const PILL_HEIGHT = 40;
const ICON_SIZE = 18;
const SIDE = 8;

const styles = StyleSheet.generate(({colors, metrics, textTypes}) => {
  const button = {minWidth: 56, alignItems: 'center', justifyContent: 'center'} as const;
  return {
    area: {
      position: 'absolute',
      top: metrics.topBarHeight + 12,
      bottom: platform.isIOS ? metrics.footerPadding : 24,
      width: '100%',
      paddingHorizontal: SIDE,
      alignItems: 'center',
      pointerEvents: 'box-none',
    },
    pill: {
      flexDirection: 'row',
      maxWidth: '100%',
      height: PILL_HEIGHT,
      borderRadius: 12,
      overflow: 'hidden',
      // A browser that begins to mark text ends the drag.
      userSelect: 'none',
    },
    labelPart: {
      flexDirection: 'row',
      flexShrink: 1,
      alignItems: 'center',
      gap: 12,
      paddingHorizontal: 20,
      backgroundColor: colors.black,
    },
    label: {...textTypes.button_bold, ...ROOM_FOR_LOW_LETTERS, color: colors.white, flexShrink: 1},
    stopControl: {...button, backgroundColor: colors.anchor},
    stopSession: {...button, backgroundColor: colors.qlr_clr_red},
  };
});

/**
 * Both limits count from the place where the pill rests, topBarHeight + 12. With a top bar of 60
 * and a status bar of 20, the pill rests at 72 and may rise by 40, to 32. With a lower gap of 24,
 * belowTop is 60 + 12 + 40 + 24 = 136, so on a screen of 800 it may sink by 664: its top is then
 * at 736 and its lower edge at 776, 24 above the end.
 */
const variables = StyleSheet.generateVariables(({colors, metrics}) => ({
  white: colors.white,
  // The dark theme has light buttons.
  buttonIcon: colors.iconCoBrowse,
  anchor: colors.anchor,
  red: colors.qlr_clr_red,
  above: metrics.topBarHeight - metrics.statusBarHeight,
  belowTop: metrics.topBarHeight + 12 + PILL_HEIGHT + (platform.isIOS ? metrics.footerPadding : 24),
}));

interface SharingPillProps {
  isControlActive: boolean;
  handleStopControl: () => void;
  handleStopSession: () => void;
}

/** Tells that an agent looks at the app, or also presses in it, and takes that back. */
export function SharingPill({isControlActive, handleStopControl, handleStopSession}: SharingPillProps) {
  const {formatMessage} = useIntl();
  // isDrag is taken out because the rest is spread onto the view as props.
  const {isDrag, ...drag} = useDrag();
  // Asks at the moment of the press, not while rendering, so that letting go after a drag on a
  // button does not end anything.
  const unlessDragged = (press: () => void) => () => {
    if (!isDrag()) press();
  };
  return (
    <View style={styles.area}>
      <Animated.View {...drag} style={[styles.pill, drag.style]}>
        <View style={styles.labelPart}>
          <Icon name="rearrange" size={16} color={variables.white} />
          <Accessibility.Text numberOfLines={2} style={styles.label}>
            {formatMessage(isControlActive ? messages.screenInControl : messages.screenSharing)}
          </Accessibility.Text>
        </View>
        {isControlActive && (
          <Accessibility.Button
            style={styles.stopControl}
            underlayColor={variables.anchor}
            onPress={unlessDragged(handleStopControl)}
            accessibilityConfig={{
              accessibilityLabel: `${formatMessage(messages.screenInControl)}, ${formatMessage(messages.cancel)}`,
            }}
          >
            <Icon name="screencontrol" size={ICON_SIZE} color={variables.buttonIcon} />
          </Accessibility.Button>
        )}
        <Accessibility.Button
          style={styles.stopSession}
          underlayColor={variables.red}
          onPress={unlessDragged(handleStopSession)}
          accessibilityConfig={{accessibilityLabel: formatMessage(messages.endSession)}}
        >
          <Icon name="stop" size={ICON_SIZE} color={variables.buttonIcon} />
        </Accessibility.Button>
      </Animated.View>
    </View>
  );
}

/** The pill follows the finger, and waits at the edge while that is further out. */
function useDrag() {
  const {width: screenWidth, height: screenHeight} = useOrientation().dimensions;
  // Zero until the first layout, and measured anew when the label or the number of buttons changes
  // the pill's width.
  const [width, setWidth] = useState(0);
  const way = useRef(new Animated.ValueXY()).current;
  const lastDrag = useLastDrag();

  // The responder keeps the state of the running gesture, so it must outlive the renders that
  // happen during a drag.
  const {panHandlers} = useMemo(() => {
    const end = () => {
      lastDrag.end();
      way.flattenOffset();
    };
    return PanResponder.create({
      // A touch that moves less than this stays with the buttons.
      onMoveShouldSetPanResponder: (_, {dx, dy}) => Math.hypot(dx, dy) > DRAG_START,
      // Each gesture counts dx and dy from zero, so the way covered so far goes into the offset
      // first. A pill at 30 becomes offset 30 and value 0; a move of 10 shows it at 40, and the
      // end folds that into value 40 and offset 0. Without this step it would jump to 10.
      onPanResponderGrant: () => way.extractOffset(),
      onPanResponderMove: (_, {dx, dy}) => way.setValue({x: dx, y: dy}),
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
    });
  }, [way, lastDrag]);

  // Clamps what is drawn and leaves the value itself alone. From -100 to 100, a value of 250 is
  // drawn at 100, and the pill moves again once the finger is back below 100. Min and max keep the
  // resting place 0 in the range and its two ends apart: from 0 to 0 becomes 0 to 1, as
  // interpolation needs a range that rises.
  const within = (value: Animated.Value, from: number, to: number) => {
    const range = [Math.min(from, 0), Math.max(to, 1)];
    return value.interpolate({inputRange: range, outputRange: range, extrapolate: 'clamp'});
  };
  // The pill is centred, so it has half of the free width on each side: a screen of 400 and a pill
  // of 184 give (400 - 16 - 184) / 2 = 100. A pill as wide as the area gives 0.
  const beside = Math.max(0, (screenWidth - 2 * SIDE - width) / 2);
  return {
    ...panHandlers,
    onLayout: ({nativeEvent}: {nativeEvent: {layout: {width: number}}}) => setWidth(nativeEvent.layout.width),
    style: {
      transform: [
        {translateX: within(way.x, -beside, beside)},
        {translateY: within(way.y, -variables.above, screenHeight - variables.belowTop)},
      ],
    },
    isDrag: lastDrag.isClick,
  };
}
