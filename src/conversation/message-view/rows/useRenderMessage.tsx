/*
 * Turns the props of the message view into a function that draws one row. What all rows have in
 * common is gathered in one shared record, and the identity of that record decides whether the
 * function changes. The marks that say which message is animated are worked out during the same
 * render, so they are already in the record when a new message is first drawn.
 */
import {type Ref, useCallback, useMemo, useState} from 'react';
import type {View} from 'react-native';
import type {ChatMessage, UserId} from '../../../core/records';
import {getLastBotMessageId} from '../../../state/messages/predicates';
import {isUser} from '../../../state/users/chatUser';
import {animationCompat} from '../../../ui-foundation/animation/animationCompat';
import {useIntlContext} from '../../../ui-foundation/intl/IntlProvider';
import {type AnimationMarks, markForAnimation} from '../animation/animationMarks';
import type {ChatMessagesViewProps} from '../ChatMessagesView';
import {useStableRecord} from '../hooks';
import type {RenderRow} from '../kit/types';
import {MessageRow} from './MessageRow';
import {useFailedMessageMenu} from './useFailedMessageMenu';

interface Options extends ChatMessagesViewProps {
  items: readonly ChatMessage[];
  loaded: boolean;
  dividerRef: Ref<View>;
  isNearNewest: () => boolean;
}

/** Draws a row of the list. It stays the same function until something changes that rows are drawn from. */
export function useRenderMessage(options: Options): RenderRow {
  const {items, loaded, getUserType} = options;
  const {locale, direction} = useIntlContext();
  const onPressError = useFailedMessageMenu(options);
  const {animateBodyForMsgId, animateAdditionalForMsgId} = useAnimationMarks(options);
  const lastBotMessageId = useMemo(() => getLastBotMessageId(items, getUserType), [items, getUserType]);
  // A new value in here gives a new render function and so reaches all rows; what concerns a
  // single row belongs in the row's own props.
  const shared = useStableRecord({
    participants: options.participants,
    loaded,
    failedItemIds: options.failedItemIds,
    failedItemErrors: options.failedItemErrors,
    chatUser: options.chatUser,
    disableInput: options.disableInput,
    isConversationClosed: options.isConversationClosed,
    locale,
    direction,
    getUserType,
    lastBotMessageId,
    animateBodyForMsgId,
    animateAdditionalForMsgId,
    onPressError,
    dividerRef: options.dividerRef,
  });
  // The row is spread last, so its own props win over shared ones of the same name.
  return useCallback(row => <MessageRow {...shared} {...row} />, [shared]);
}

/** Which message moves. It has to be known when the message is drawn for the first time. */
function useAnimationMarks({items, loaded, getUserType, isNearNewest}: Options): AnimationMarks {
  // Starts with the items that are already there and without a mark, so these are not animated.
  const [marks, setMarks] = useState<AnimationMarks>({items, loaded});
  if (!animationCompat.isAnimationEnabled || (marks.items === items && marks.loaded === loaded)) return marks;
  const isOwn = (userId: UserId | undefined) => isUser(getUserType(userId));
  const next = markForAnimation(marks, {items, loaded}, {isOwn, isNearNewest: isNearNewest()});
  // Set during render, so React renders again with the new marks before it goes on to the rows.
  // The repeat ends only because the comparison above then finds the same items and loaded, so the
  // marks must carry both.
  setMarks(next);
  return next;
}
