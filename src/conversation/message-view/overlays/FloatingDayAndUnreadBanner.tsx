/*
 * Lays two things over the message list: the day of the first message in view, and a pill that
 * leads to the unread messages. Both read their state from the same `ListScroll` through
 * `useViewState` and take their opacity from it, so it decides when they come and go. They stay
 * mounted while invisible, which is why the pill also has to switch off its presses and its
 * speech. A press on the pill calls `scrollToUnread`; the cross only tells the scroll object to
 * hide the pill.
 */
import {memo, useRef} from 'react';
import {Animated, View} from 'react-native';
import {coveredScene} from '../../../platform/accessibility/accessibility';
import {screenReader} from '../../../platform/accessibility/screenReader';
import {platform} from '../../../platform/platform';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {accessibilityRoles} from '../../../ui-foundation/a11y/roles';
import {UNSPOKEN} from '../../../ui-foundation/a11y/settings';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {useUpdateEffect} from '../../../ui-foundation/contexts/hooks';
import {Icon} from '../../../ui-foundation/icons/Icon';
import {defineMessages} from '../../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {useSetAccessibilityFocus} from '../../../ui-foundation/kit/accessible/accessibilityFocus';
import {type Edges, SafeAreaView} from '../../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {withOpacity} from '../../../ui-foundation/theme/colors';
import {stylePickers} from '../../../ui-foundation/theme/stylePickers';
import {ChatKitVariant} from '../kit/ChatKitVariant';
import {DAY_FORMAT} from '../messagesViewStyles';
import {useViewState} from '../viewState';
import type {ListScroll} from './listScroll';

interface Props {
  scroll: ListScroll;
  conversationUnreadCount: number;
  scrollToUnread: () => void;
}

/**
 * The singular has no placeholder, so the `count` that is passed along with it goes unused.
 */
const messages = defineMessages({
  unreadMessage: '1 Unread Message',
  unreadMessages: '{count} Unread Messages',
});

/**
 * One array for all renders, so that the views that get it as `edges` don't see a new value each
 * time.
 */
const SIDES: Edges = ['left', 'right'];

const styles = StyleSheet.generate(({colors, on, styles: {chatConversation}, textTypes}) => {
  const {body, dateBubble, day, notification} = chatConversation;
  // The day takes no touches, so a drag that starts on it reaches the list below. In `dayWrapper`
  // the zero comes after the picked shadow and overrides any elevation in it; `raised` puts one
  // back only while the day is shown.
  return {
    dayContainer: {position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1, pointerEvents: 'none'},
    dayWrapper: {
      ...day.container,
      ...stylePickers.borderRadius(dateBubble),
      ...stylePickers.boxShadow(dateBubble),
      elevation: 0,
      backgroundColor: dateBubble.backgroundColor ?? body.backgroundColor,
    },
    raised: {elevation: 2},
    dayText: {...day.text, color: dateBubble.color ?? on.dateBubble(colors.textDarkGray)},
    pillArea: {position: 'absolute', top: 10, left: 0, right: 0, alignItems: 'center', zIndex: 100},
    // What lies below must not show through the toast colour.
    pillGround: {borderRadius: 20, backgroundColor: colors.white},
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      borderRadius: 20,
      backgroundColor: notification.backgroundColor,
      shadowColor: withOpacity(colors.shadowPrimary, 0.5),
      shadowOffset: {width: 0, height: 1},
      shadowOpacity: 1,
      shadowRadius: 1,
      elevation: 1,
    },
    pillButton: {flexDirection: 'row', alignItems: 'center', gap: 14, paddingStart: 14, paddingVertical: 10},
    cross: {alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: 14},
    pillText: {...textTypes.caption_L_light, color: colors.textLabel, textAlign: 'center'},
  };
});

const variables = StyleSheet.generateVariables(({colors}) => ({iconColor: colors.textLabel}));

/** The day of the topmost message while the list moves, and a way to what came in meanwhile. */
export const FloatingDayAndUnreadBanner = ({scroll, conversationUnreadCount, scrollToUnread}: Props) => (
  <>
    <FloatingDay scroll={scroll} />
    <UnreadPill scroll={scroll} count={conversationUnreadCount} onPress={scrollToUnread} />
  </>
);

/**
 * `memo` keeps a new unread count from drawing the day again: its only prop is the scroll object,
 * and changes of the day arrive through the state.
 */
const FloatingDay = memo(function FloatingDay({scroll}: {scroll: ListScroll}) {
  const {firstMessageInView, isDayShown} = useViewState(scroll.state);
  return (
    <ChatKitVariant.Day
      currentMessage={firstMessageInView}
      dateFormat={DAY_FORMAT}
      animated
      containerStyle={styles.dayContainer}
      wrapperStyle={[styles.dayWrapper, isDayShown && styles.raised, {opacity: scroll.dayOpacity}]}
      textStyle={styles.dayText}
      insetEdges={SIDES}
      testID={testConstants.floatingDayBar}
    />
  );
});

/**
 * A new `onPress` function on each render of the owner would defeat this `memo`, so the owner has
 * to keep it stable for it to help.
 */
const UnreadPill = memo(function UnreadPill({
  scroll,
  count,
  onPress,
}: {
  scroll: ListScroll;
  count: number;
  onPress: () => void;
}) {
  const {formatMessage} = useIntl();
  const {isUnreadPillShown: isShown} = useViewState(scroll.state);
  const pill = useRef<View>(null);
  const setAccessibilityFocus = useSetAccessibilityFocus();
  // Only exactly 1 takes the singular; 0 gives "0 Unread Messages", but then the pill takes no
  // touches.
  const text = formatMessage(count === 1 ? messages.unreadMessage : messages.unreadMessages, {count});
  // This depends on `isShown` alone: a count that grows while the pill is up changes its text and
  // label, but doesn't announce them or move the focus again.
  useUpdateEffect(() => {
    if (!isShown) return;
    // In a browser the keyboard would come along, from whatever the user writes in.
    if (platform.isWeb) screenReader.announce(text);
    else setAccessibilityFocus(pill);
  }, [isShown]);

  // A hidden pill is still in the tree, so its label and role are swapped for `UNSPOKEN` as long
  // as `isShown` is false.
  const speaks = isShown
    ? {
        accessibilityRole: accessibilityRoles.button,
        accessibilityLabel: text,
        accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_scrollToUnreadHint),
      }
    : UNSPOKEN;

  // Opacity alone would leave an invisible pill that still catches presses. "none" turns touches
  // off for everything inside, when hidden as well as with a count of 0, while "box-none" keeps
  // the buttons working and lets touches beside them through to the list. `disabled` on both
  // buttons follows `isShown` too, so they are off by themselves, whatever the area around them
  // does.
  return (
    <Animated.View
      style={[styles.pillArea, {opacity: scroll.unreadPillOpacity}]}
      pointerEvents={isShown && count > 0 ? 'box-none' : 'none'}
      {...coveredScene(!isShown)}
    >
      <SafeAreaView edges={SIDES} pointerEvents="box-none">
        <View style={styles.pillGround}>
          <View style={styles.pill}>
            <Accessibility.Pressable
              ref={pill}
              style={styles.pillButton}
              disabled={!isShown}
              onPress={onPress}
              accessibilityConfig={speaks}
            >
              <Icon
                name="angle-double-down"
                size={15}
                color={variables.iconColor}
                testId={testConstants.scrollToUnreadMessageArrowIcon}
              />
              <Accessibility.Text id={testConstants.scrollToUnreadMessage} style={styles.pillText}>
                {text}
              </Accessibility.Text>
            </Accessibility.Pressable>
            <Accessibility.Button
              id={testConstants.cancelScrollToUnreadMessage}
              disabled={!isShown}
              hitSlop={5}
              onPress={() => scroll.showUnreadPill(false)}
              style={styles.cross}
              accessibilityConfig={{
                accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_close),
                accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_ignoreUnread),
              }}
            >
              <Icon name="close" size={8} color={variables.iconColor} />
            </Accessibility.Button>
          </View>
        </View>
      </SafeAreaView>
    </Animated.View>
  );
});
