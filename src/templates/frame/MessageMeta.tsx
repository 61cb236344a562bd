/*
 * Draws the small print around a message: the sender's name above it, the time beside it, or both
 * below it, together with the row for rating an answer. The containers for these places are put
 * together from the same small parts for name, time and tick. The top and bottom containers return
 * nothing when their flags leave nothing to show, whereas the horizontal one has no such flag and
 * leaves that decision to whoever mounts it. The bottom one also keeps two pieces of state, which
 * hold the fade and the rating row steady while props change.
 */
import {memo, type ReactNode, useEffect, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {ChatUser, MessageId} from '../../core/records';
import {getName} from '../../state/users/chatUser';
import {UNSPOKEN} from '../../ui-foundation/a11y/settings';
import {animationCompat} from '../../ui-foundation/animation/animationCompat';
import {Icon} from '../../ui-foundation/icons/Icon';
import {FormattedTime} from '../../ui-foundation/intl/FormattedDate';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {useIsRTL} from '../../ui-foundation/kit/styles/rtl';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {styleVariablesGenerator} from '../../ui-foundation/theme/tokens';
import {BesideMessage} from '../besideMessage';
import type {ListEntry, MessagePosition} from '../types';
import type {MetaPositions} from './metaPositions';

const {animatedViews, sharedValue, timing, easing} = animationCompat;

/**
 * Half of it is the corner radius, 12 / 2 = 6, which makes the mark a circle.
 */
const TICK_SIZE = 12;
const FADE = 400;
const DOT = ' • ';

const styles = StyleSheet.generate(({colors, on, styles: theme}) => {
  const {top, horizontal, bottom} = theme.chatConversationListItem.chatTemplateMetaContainer;
  // Shared by the name and the time. They differ in how they shrink: the name may give way and is
  // cut to one line, while the time keeps its full width.
  const meta = {
    ...styleVariablesGenerator.withDynamicFont('chatMessage.meta'),
    color: on.conversation(colors.textDarkGray),
  };
  return {
    topLeft: top.left,
    topRight: top.right,
    horizontalLeft: {...horizontal.left, gap: 4},
    horizontalRight: {...horizontal.right, gap: 4},
    bottomLeft: bottom.left,
    bottomRight: bottom.right,
    row: {flexDirection: 'row', flexShrink: 1},
    time: {flexDirection: 'row', alignItems: 'center', gap: 4, paddingTop: 8},
    senderName: {...meta, flexShrink: 1, paddingTop: 8},
    timeStamp: {...meta, flexShrink: 0},
    tick: {
      width: TICK_SIZE,
      height: TICK_SIZE,
      borderRadius: TICK_SIZE / 2,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.iconGray,
    },
  };
});

const variables = StyleSheet.generateVariables(({colors}) => ({tickColor: colors.textDarkGray}));

/** The bubble's group says all of this in one sentence. */
const NOT_ACCESSIBLE = {accessible: false} as const;

export interface MessageMetaProps {
  currentMessage: ListEntry;
  position: MessagePosition;
  /** The sender. */
  user?: ChatUser;
}

const ChatMessageSender = memo(function ChatMessageSender({
  user,
  showSeperator = false,
}: {
  user?: ChatUser;
  /**
   * Set by the bottom container when the time is to follow in the same row.
   */
  showSeperator?: boolean;
}) {
  const name = getName(user);
  // Without a name the dot is left out too, so a time that follows does not begin with a
  // separator.
  if (!name) return null;
  return (
    <>
      <Accessibility.Text numberOfLines={1} style={styles.senderName} accessibilityConfig={NOT_ACCESSIBLE}>
        {name}
      </Accessibility.Text>
      {showSeperator && <Accessibility.Text style={styles.senderName}>{DOT}</Accessibility.Text>}
    </>
  );
});

/** Marks what the user has written. */
const TickMark = ({position}: {position: MessagePosition}) =>
  position === 'right' && (
    <View style={styles.tick}>
      <Icon name="solidtick" size={6} color={variables.tickColor} />
    </View>
  );

/**
 * Compares with undefined and not for truth, so a creation time of 0 is still drawn.
 */
export const ChatMessageTime = ({currentMessage}: {currentMessage: ListEntry}) =>
  currentMessage.creationTime !== undefined && (
    <FormattedTime
      timeStamp={currentMessage.creationTime}
      message={currentMessage}
      numberOfLines={1}
      styles={styles.timeStamp}
      accessibilityConfig={NOT_ACCESSIBLE}
    />
  );

export const TopSenderNameContainer = memo(function TopSenderNameContainer({
  showSenderNameAtTop,
  position,
  user,
}: Pick<MessageMetaProps, 'position' | 'user'> & Pick<MetaPositions, 'showSenderNameAtTop'>) {
  // Here and below: a new direction has to be drawn, too.
  useIsRTL();
  // Stands after the hook, because React needs the same hooks in the same order on each render.
  if (!showSenderNameAtTop) return null;
  const style = position === 'left' ? styles.topLeft : styles.topRight;
  return (
    <Accessibility.View style={style} accessibilityConfig={UNSPOKEN}>
      <ChatMessageSender user={user} />
    </Accessibility.View>
  );
});

export const HorizontalTimeStampContainer = memo(function HorizontalTimeStampContainer({
  currentMessage,
  position,
  style,
}: Pick<MessageMetaProps, 'currentMessage' | 'position'> & {style?: StyleProp<ViewStyle>}) {
  useIsRTL();
  // Any position other than left gets the right-hand style. The caller's style comes later in the
  // array and wins over it.
  const side = position === 'left' ? styles.horizontalLeft : styles.horizontalRight;
  return (
    <Accessibility.View style={[side, style]} accessibilityConfig={UNSPOKEN}>
      <ChatMessageTime currentMessage={currentMessage} />
      <TickMark position={position} />
    </Accessibility.View>
  );
});

/** Lets the time of a message that was just sent appear softly, whenever it comes. */
function FadeIn({isAnimated, children}: {isAnimated: boolean; children: ReactNode}) {
  // The two cases are different component types, so a change of isAnimated would remount the
  // children.
  return isAnimated ? <Fading>{children}</Fading> : <View style={styles.time}>{children}</View>;
}

function Fading({children}: {children: ReactNode}) {
  const opacity = sharedValue(0);
  // The first frame is drawn at opacity 0 and the fade starts after it. New children do not start
  // it again as long as opacity stays the same object.
  useEffect(() => {
    timing(opacity, {toValue: 1, duration: FADE, easing: easing.out(easing.ease)});
  }, [opacity]);
  return <animatedViews.View style={[styles.time, {opacity}]}>{children}</animatedViews.View>;
}

interface BottomProps extends MessageMetaProps {
  showSenderNameAtBottom: boolean;
  showTimeStampAtBottom: boolean;
  feedbackEnabledOnMessage?: boolean;
  lastBotMessageId?: MessageId;
  animateMsgAdditional?: boolean;
}

/** The line under a message: name and time, and what the user thinks of it. */
export const BottomTimeStampAndSenderNameContainer = memo(function BottomTimeStampAndSenderNameContainer({
  currentMessage,
  position,
  user,
  showSenderNameAtBottom,
  showTimeStampAtBottom,
  feedbackEnabledOnMessage = false,
  lastBotMessageId,
  animateMsgAdditional = false,
}: BottomProps) {
  useIsRTL();
  // Keeps the value from the first render and ignores later ones. Otherwise FadeIn would switch
  // components when the prop changes, which would cut a running fade short or start one on a time
  // already visible.
  const [isAnimated] = useState(animateMsgAdditional);
  // An answer that arrives meanwhile would take away what the finger is on, and the press with it.
  const [isFeedbackHeld, setIsFeedbackHeld] = useState(false);
  // The check for undefined keeps a message without an id from matching while no last bot message
  // is known.
  const isLastBotMessage = lastBotMessageId !== undefined && lastBotMessageId === currentMessage.id;
  // Any defined rating counts, even 0 or null, so a rated message keeps its row after newer
  // answers arrive or when feedback is off.
  const isRated = currentMessage.messagePayload?.feedbackRating !== undefined;
  // For example, the last answer is unrated and feedback is enabled, so the row shows. When a
  // newer answer arrives, isLastBotMessage turns false and the row goes, unless onHold has
  // reported a hold; then it stays until the hold is reported as over.
  const showFeedback = isRated || isFeedbackHeld || (isLastBotMessage && feedbackEnabledOnMessage);
  const showNameOrTime = showSenderNameAtBottom || showTimeStampAtBottom;
  // Returns before the container is drawn, so a message with nothing below it gets no empty box
  // with the container's styles.
  if (!showNameOrTime && !showFeedback) return null;

  // The feedback row stands outside the UNSPOKEN view, so that setting covers only the name and
  // the time.
  return (
    <View style={position === 'left' ? styles.bottomLeft : styles.bottomRight}>
      {showNameOrTime && (
        <Accessibility.View style={styles.row} accessibilityConfig={UNSPOKEN}>
          {showSenderNameAtBottom && <ChatMessageSender user={user} showSeperator={showTimeStampAtBottom} />}
          {showTimeStampAtBottom && (
            <FadeIn isAnimated={isAnimated}>
              <ChatMessageTime currentMessage={currentMessage} />
              <TickMark position={position} />
            </FadeIn>
          )}
        </Accessibility.View>
      )}
      {showFeedback && (
        <BesideMessage view="FeedbackIconRow" currentMessage={currentMessage} onHold={setIsFeedbackHeld} />
      )}
    </View>
  );
});
