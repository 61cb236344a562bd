/*
 * Draws one entry of the message list as an unread divider, an event or a chat message. Props
 * first pass needsNoRedraw, which keeps rows still when a change concerns other messages.
 * RowContent then picks the kind, and for a chat message useMessageRenderProps works out one set
 * of values from the row, its neighbours and the configuration, which the bubble and the message
 * around it share. An error thrown while drawing is logged, and a plain bubble takes the row's
 * place. A new prop that changes for many rows at once needs an entry in ownShares, or it redraws
 * them all.
 */
import {memo, type Ref, useMemo} from 'react';
import {View} from 'react-native';
import {ApplicationConfig} from '../../../core/config/applicationConfig';
import {CustomizationConfig} from '../../../core/customisation/customizationConfig';
import {LOG_GROUPS, Logger} from '../../../core/logger/logger';
import type {MessageId} from '../../../core/records';
import {platform} from '../../../platform/platform';
import {isEventTypeOfMessage, isOutgoingMessage} from '../../../state/messages/predicates';
import {isUser} from '../../../state/users/chatUser';
import {isSenderSame} from '../../../sync/events/supportRules';
import type {GetUserType} from '../../../sync/users/userType';
import {transformUser} from '../../../templates/frame/transformUser';
import type {ListEntry, MessageRenderProps, RowProps} from '../../../templates/types';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {useApplicationConfig} from '../../../ui-foundation/contexts/ApplicationConfigContext';
import MessageTransition from '../../../ui-foundation/contexts/MessageTransitionContext';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {ErrorBoundary} from '../../../ui-foundation/kit/ErrorBoundary';
import {AVATAR_ALIGN} from '../../../ui-foundation/theme/styleValues';
import {useMessageAccessibilityLabel} from '../announcements/useMessageAccessibilityLabel';
import {ChatBubble, type ChatBubbleProps} from '../bubble/ChatBubble';
import {EventMessage} from '../events/EventMessage';
import {ChatKitVariant} from '../kit/ChatKitVariant';
import type {SideStyles} from '../kit/types';
import {isUnreadDivider} from '../listEntries';
import {shouldShowAvatar, shouldShowSenderName, shouldShowTimeStamp} from '../messageListRules';
import {
  DAY_FORMAT,
  getMessageContainerStyle,
  messagesViewStyles as styles,
  UPSIDE_DOWN,
  messagesViewVariables as variables,
} from '../messagesViewStyles';
import {UnreadDivider} from './UnreadDivider';

export interface MessageRowProps extends RowProps {
  getUserType: GetUserType;
  lastBotMessageId?: MessageId;
  /** The message that has just come in, and rises into its place. */
  animateBodyForMsgId?: MessageId;
  /** The message that was just sent: what belongs around it appears softly. */
  animateAdditionalForMsgId?: MessageId;
  onPressError: ChatBubbleProps['onPressError'];
  dividerRef: Ref<View>;
}

/**
 * Used by event rows and chat messages alike, so that both write the day in the same format.
 */
const renderDay = ({
  currentMessage,
  previousMessage,
}: {
  currentMessage: ListEntry;
  previousMessage?: ListEntry;
}) => (
  <ChatKitVariant.Day
    currentMessage={currentMessage}
    previousMessage={previousMessage}
    dateFormat={DAY_FORMAT}
  />
);

const report = (error: Error) =>
  Logger.error(LOG_GROUPS.CONVERSATION_MESSAGES, 'A message could not be drawn', error);

/** One entry of the list, upright within the list that stands on its head. One that cannot be drawn says what it is. */
export const MessageRow = memo(function MessageRow(props: MessageRowProps) {
  const {currentMessage} = props;
  // The turning view lies outside the error boundary, so the plain message stands upright too.
  return (
    <View style={UPSIDE_DOWN}>
      <ErrorBoundary
        subject={currentMessage}
        onError={report}
        renderFallback={() => <PlainMessage {...props} />}
      >
        <RowContent {...props} />
      </ErrorBoundary>
    </View>
  );
}, needsNoRedraw);

/**
 * Needs only the message and the type of its sender, and none of what useMessageRenderProps works
 * out, since the error may have come from there.
 */
const PlainMessage = ({currentMessage, getUserType}: MessageRowProps) => (
  <View style={styles.plainMessage}>
    <ChatKitVariant.Bubble
      currentMessage={currentMessage}
      position={isUser(getUserType(currentMessage.sender)) ? 'right' : 'left'}
    />
  </View>
);

/** Nothing is drawn before the conversation is loaded. */
function RowContent(props: MessageRowProps) {
  const {currentMessage, previousMessage, participants, dividerRef} = props;
  if (!props.loaded) return null;
  // The ref is attached only here; in rows of another kind it is not used.
  if (isUnreadDivider(currentMessage)) return <UnreadDivider ref={dividerRef} />;
  if (isEventTypeOfMessage(currentMessage)) {
    return (
      <EventMessage
        message={currentMessage}
        participants={participants}
        previousMessage={previousMessage}
        renderDay={renderDay}
      />
    );
  }
  // A component of its own because it calls hooks, which must not run after the early returns
  // above.
  return <ChatMessageRow {...props} />;
}

type OwnShare = (props: MessageRowProps) => unknown;

/**
 * Without the check for undefined, an entry that has no id would match whenever no message is
 * meant.
 */
const isOwnId =
  (field: 'lastBotMessageId' | 'animateBodyForMsgId' | 'animateAdditionalForMsgId'): OwnShare =>
  ({currentMessage, [field]: id}) =>
    id !== undefined && id === currentMessage.id;

/** What a row takes from values that change for other rows as well. */
const ownShares: Partial<Record<keyof MessageRowProps, OwnShare>> = {
  // Reduces the list to whether this row is in it. When x joins a list that holds m, the array is
  // new, but row m reads true both times and is not redrawn.
  failedItemIds: ({failedItemIds, currentMessage: {id}}) => id !== undefined && failedItemIds?.includes(id),
  // The error itself is compared, so a new error object for the same message redraws its row.
  failedItemErrors: ({failedItemErrors, currentMessage: {id}}) => id !== undefined && failedItemErrors?.[id],
  lastBotMessageId: isOwnId('lastBotMessageId'),
  animateBodyForMsgId: isOwnId('animateBodyForMsgId'),
  animateAdditionalForMsgId: isOwnId('animateAdditionalForMsgId'),
};

/** A new message draws itself and its neighbour, and no other row. */
export function needsNoRedraw(before: MessageRowProps, now: MessageRowProps): boolean {
  // The fields come from the new props, so a value is taken back by passing undefined and not by
  // leaving the prop out.
  const fields = Object.keys(now) as (keyof MessageRowProps)[];
  return fields.every(field => {
    // Fields without an entry in ownShares are judged by this line alone. A callback or object
    // made anew on each draw of the list therefore redraws the row.
    if (before[field] === now[field]) return true;
    const read = ownShares[field];
    return read !== undefined && Object.is(read(before), read(now));
  });
}

/**
 * What is named here stays out of the row that is spread into the message and the bubble. Of
 * these, only onPressError is handed on to the bubble, by name.
 */
function ChatMessageRow({
  animateBodyForMsgId,
  animateAdditionalForMsgId,
  onPressError,
  dividerRef: _,
  ...row
}: MessageRowProps) {
  // The container style is split off because it belongs to the message around the bubble, and the
  // rest is spread into both.
  const {containerStyle, ...message} = useMessageRenderProps(row, animateAdditionalForMsgId);
  return (
    <MessageTransition shouldTransition={isOwnTransition(message.currentMessage, animateBodyForMsgId)}>
      <ChatKitVariant.Message
        {...message}
        containerStyle={containerStyle}
        renderDay={() => renderDay(row)}
        renderBubble={() => <ChatBubble {...message} onPressError={onPressError} />}
        shouldUpdateMessage={isRowChanged}
      />
    </MessageTransition>
  );
}

/** Otherwise the row would not be drawn. */
const isRowChanged = () => true;

const isOwnTransition = ({id}: ListEntry, animatedId: MessageId | undefined): boolean =>
  id !== undefined && id === animatedId;

type Row = Omit<
  MessageRowProps,
  'animateBodyForMsgId' | 'animateAdditionalForMsgId' | 'onPressError' | 'dividerRef'
>;

interface RowLook extends MessageRenderProps {
  containerStyle: SideStyles;
}

/** Everything that the bubble and its content are drawn from, and what the row around them looks like. */
function useMessageRenderProps(row: Row, animatedId: MessageId | undefined): RowLook {
  const {currentMessage, nextMessage, getUserType, lastBotMessageId, failedItemIds} = row;
  const {avatarAlign, timeStampAlign, senderNameAlign} = variables;
  const applicationConfig = useApplicationConfig();
  const customization = ApplicationConfig.getCustomizationConfig(applicationConfig);

  const {id, messagePayload: payload, sender: senderId} = currentMessage;
  // A sender that does not count as the user stands on the left, the same rule as in PlainMessage.
  const position = isUser(getUserType(senderId)) ? 'right' : 'left';
  // Any value other than BOTTOM puts the avatar on top.
  const avatarOnTop = avatarAlign !== AVATAR_ALIGN.BOTTOM;
  // The rules for time stamp, sender name and avatar all get this one context, so they judge by
  // the same side and alignment.
  const context = {...row, customization, position, avatarOnTop, senderId, senderNameAlign} as const;
  const showTimeStamp = shouldShowTimeStamp(context);
  const showSenderName = shouldShowSenderName(context);
  // A message without an id cannot be looked up and counts as not failed.
  const hasFailed = id !== undefined && Boolean(failedItemIds?.includes(id));
  // Any value other than undefined is a rating, even 0.
  const isRated = payload?.feedbackRating !== undefined;
  // Feedback is offered on automatic answers only, where the configuration enables it, and no
  // longer once a rating is there.
  const feedbackEnabledOnMessage =
    Boolean(payload?.additional?.IS_AUTO_RESPONSE) &&
    Boolean(ApplicationConfig.getMessageFeedbackConfig(applicationConfig)?.enabled) &&
    !isRated;
  // Only decides whether the long-press hint is read out: a message with neither text nor feedback
  // gets none.
  const hasMenu = Boolean(payload?.text) || feedbackEnabledOnMessage;

  // The row is spread first, so the values worked out here win over props of the same name. An
  // event as the next entry ends a run of messages even if the sender is the same. A rating
  // affects the container style only once a message is no longer the bot's last one. The label
  // comes from a hook, so no early return may be put before this object.
  return {
    ...row,
    position,
    user: currentMessage.user ?? transformUser(),
    renderAvatarOnTop: avatarOnTop,
    showUserAvatar: position === 'left' && CustomizationConfig.shouldShowAvatar(customization),
    shouldMergeUserAvatar: !shouldShowAvatar(context),
    timeStampAlign,
    senderNameAlign,
    showTimeStamp,
    showSenderName,
    feedbackEnabledOnMessage,
    containerStyle: getMessageContainerStyle({
      isSameSenderAsNext:
        isSenderSame({message: currentMessage, messageToCompare: nextMessage, getUserType}) &&
        !isEventTypeOfMessage(nextMessage),
      showTimeStamp,
      showSenderName,
      isOutgoing: isOutgoingMessage(currentMessage),
      hasFailed,
      hasRatedFeedback: isRated && id !== lastBotMessageId,
    }),
    messageAccessibilityConfig: useRowLabel(currentMessage, position === 'right', hasFailed, hasMenu),
    animateMsgAdditional: id !== undefined && id === animatedId,
  };
}

function useRowLabel(message: ListEntry, isSentByUser: boolean, hasFailed: boolean, hasMenu: boolean) {
  const {formatMessage} = useIntl();
  const getLabel = useMessageAccessibilityLabel();
  // Platforms other than iOS get the Android wording.
  const hint = platform.isIOS
    ? A11Y_MESSAGES.a11y_longPressOptionsIOS
    : A11Y_MESSAGES.a11y_longPressOptionsAndroid;
  // Keeps the same object until one of the listed values changes. The message is compared by
  // reference, so it has to be replaced, not altered in place, for a new label to be read out.
  return useMemo(
    () =>
      ({
        accessibilityLabel: getLabel({
          chatMessage: message,
          sender: message.user,
          isSentByUser,
          hasFailed,
          isFocused: true,
        }),
        accessibilityHint: hasMenu ? formatMessage(hint) : undefined,
        importantForAccessibility: 'yes',
      }) as const,
    [getLabel, formatMessage, hint, message, isSentByUser, hasFailed, hasMenu],
  );
}
