/*
 * Turns the theme into the styles of the message list and into the few values that other code
 * needs as plain data. `messagesViewVariables` holds the alignments, which
 * `getMessageContainerStyle` hands to `getRowSpacing`; the name of the spacing that comes back
 * picks a ready pair of styles for the left and the right side. Where the list stands on its head,
 * paddings change places and `UPSIDE_DOWN` offers the counter-turn.
 */
import type {StyleProp, ViewStyle} from 'react-native';
import {isListTurned} from '../../platform/screen/invertedList';
import type {MessagePosition} from '../../templates/types';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {AVATAR_ALIGN, TIME_STAMP_ALIGN} from '../../ui-foundation/theme/styleValues';
import {getMaxComposerHeight, getMinComposerHeight} from '../../ui-foundation/theme/tokens';
import {getRowSpacing, type RowSpacing, type RowSpacingFlags} from './messageListRules';

/** Room for the line with the time and the name, which hangs below the bubble. */
const SPACE_BELOW: Record<Exclude<RowSpacing, 'tight'>, number> = {
  base: 28,
  lineBelow: 36,
  failed: 13,
  outgoing: 18,
};

/** A brand can also give a share of the screen, like "10%". */
const toPoints = (width: number | string, whole: number): number =>
  typeof width === 'number' ? width : (Number.parseFloat(width) / 100) * whole;

/**
 * Gives a day like "Tue, Mar 5", without the year.
 */
export const DAY_FORMAT = 'ddd, MMM D';

/**
 * A second half turn sets content upright again inside a list that stands on its head. Elsewhere
 * it is undefined, which a style list simply skips.
 */
export const UPSIDE_DOWN = isListTurned ? ({transform: [{rotate: '180deg'}]} as const) : undefined;

/**
 * `legibleTextColor` is the dark grey fitted to the conversation's ground; the day text below and
 * the system line both take it from here.
 */
export const messagesViewVariables = StyleSheet.generateVariables(({colors, on, styles}) => {
  const {chatMessage} = styles;
  return {
    timeStampAlign: chatMessage.timeStamp.align,
    senderNameAlign: chatMessage.senderName.align,
    avatarAlign: chatMessage.sender.align,
    isTimestampHorizontal: chatMessage.timeStamp.align === TIME_STAMP_ALIGN.HORIZONTAL,
    minComposerHeight: getMinComposerHeight(styles),
    maxComposerHeight: getMaxComposerHeight(styles),
    legibleTextColor: on.conversation(colors.textDarkGray),
  };
});

export const messagesViewStyles = StyleSheet.generate(({colors, on, metrics, styles, textTypes}) => {
  const {chatMessage, chatConversation} = styles;
  const {body, day, unreadMessageDivider, innerMargin} = chatConversation;
  const {sender} = chatMessage;
  const row = {flexGrow: 1, flexShrink: 1, marginLeft: innerMargin, marginRight: innerMargin} as const;
  // The left row then stacks its children, so `gutterWidth` becomes the vertical gap between them.
  const hasAvatarAboveText = sender.align === AVATAR_ALIGN.TEXT_TOP;

  // An avatar width of "10%" on a screen 400 points wide becomes 40. Without a `borderRadius` of
  // the brand the avatar gets half its height: 32 gives 16.
  return {
    fill: {flex: 1},
    // Over a ground of its own a browser draws all rows at once. A brand's pattern must shine through.
    list: {flex: 1, ...(!body.backgroundUrl && {backgroundColor: body.backgroundColor})},
    leftRow: {
      ...row,
      gap: sender.gutterWidth,
      ...(hasAvatarAboveText && {flexDirection: 'column', alignItems: 'flex-start'}),
    },
    rightRow: row,
    plainMessage: {marginHorizontal: innerMargin, marginBottom: SPACE_BELOW.base},
    tight: {marginBottom: metrics.marginMedium},
    avatar: {
      width: toPoints(sender.width, metrics.screenWidth),
      height: sender.height,
      borderRadius: sender.borderRadius ?? sender.height / 2,
    },
    avatarOnTop: {alignSelf: 'flex-start'},
    /** The sides of a list that stands on its head change places. */
    listContentContainer: {
      paddingTop: isListTurned ? body.paddingBottom : body.paddingTop,
      paddingBottom: isListTurned ? body.paddingTop : body.paddingBottom,
      paddingLeft: isListTurned ? body.paddingRight : body.paddingLeft,
      paddingRight: isListTurned ? body.paddingLeft : body.paddingRight,
    },
    dayText: {...day.text, color: messagesViewVariables.legibleTextColor},
    dayWrapper: {...day.container},
    unreadDividerContainer: {height: 20, paddingHorizontal: 12, marginVertical: 6, justifyContent: 'center'},
    unreadDivider: {width: '100%', height: 0.5, backgroundColor: unreadMessageDivider.dividerColor},
    newMessage: {
      position: 'absolute',
      right: 8,
      borderRadius: 12,
      paddingHorizontal: 8,
      paddingVertical: 4,
      borderWidth: 1,
      borderColor: unreadMessageDivider.dividerColor,
      backgroundColor: unreadMessageDivider.backgroundColor,
    },
    newMessageText: {...textTypes.body_S_light, color: unreadMessageDivider.color},
    positiveCount: {...textTypes.body_S_light, textAlign: 'right', color: on.composer(colors.grey)},
    negativeCount: {...textTypes.body_S_light, textAlign: 'right', color: on.composer(colors.red)},
    notLoaded: {opacity: 0.6},
    newConversationButton: {minWidth: '30%', marginTop: 4},
    landscapeMessagesContainer: {paddingHorizontal: styles.homeScreen.landscapeContainer.horizontalSpacing},
  };
});

type ContainerStyle = Record<MessagePosition, StyleProp<ViewStyle>>;

/** One record for each kind of spacing and theme, so that equal rows get the very same styles. */
const containerStyles = StyleSheet.generateVariables(() => {
  const {leftRow, rightRow, tight} = messagesViewStyles;
  // The spacing stands last in each pair, so its margin wins over one in the row style.
  const withSpace = (left: ViewStyle, right: ViewStyle): ContainerStyle => ({
    left: [leftRow, left],
    right: [rightRow, right],
  });
  // The left side also uses this for "failed" and "outgoing": there only the right side moves
  // closer, to 13 or 18 instead of 28.
  const base = {marginBottom: SPACE_BELOW.base};
  const lineBelow = {marginBottom: SPACE_BELOW.lineBelow};
  // "tight" takes its margin from the theme's metrics, which is why `SPACE_BELOW` has no number
  // for it. `satisfies` makes a new kind of spacing without a record here a type error.
  return {
    base: withSpace(base, base),
    lineBelow: withSpace(lineBelow, lineBelow),
    tight: withSpace(tight, tight),
    failed: withSpace(base, {marginBottom: SPACE_BELOW.failed}),
    outgoing: withSpace(base, {marginBottom: SPACE_BELOW.outgoing}),
  } satisfies Record<RowSpacing, ContainerStyle>;
});

/**
 * The result holds both sides, and the caller picks one. An outgoing message that hasn't failed,
 * with no line below it, another sender next and vertical times gives "outgoing", so 18 points on
 * the right.
 */
export const getMessageContainerStyle = (flags: RowSpacingFlags): ContainerStyle =>
  containerStyles[getRowSpacing(flags, messagesViewVariables)];
