/*
 * Decides which messages a screen reader speaks as the list changes, and in which words. The
 * caller passes snapshots from before and after a change; what is new goes into one
 * AnnouncementQueue, which asks `toText` for the words only when a message's turn comes. The queue
 * and the typing timer are made once and outlive many renders, so they reach the current props and
 * call state through `latest`. The effect at the end starts the queue, and its cleanup stops both
 * queue and timer.
 */
import {useEffect, useState} from 'react';
import {useSelector} from 'react-redux';
import type {ChatMessage} from '../../../core/records';
import {asText, toPlainRecord} from '../../../core/utils/objects';
import {useIsCallInFull} from '../../../shell/contexts/overlays';
import {isAttachmentSupported} from '../../../state/messages/attachmentKinds';
import {
  isIncomingMessage,
  isOutgoingMessage,
  isRecord,
  isSentMessage,
} from '../../../state/messages/predicates';
import {ownValue} from '../../../state/ownValue';
import type {RootState} from '../../../state/rootState';
import {POSTBACK_TYPES} from '../../../state/templates/buttonActions';
import {isUser} from '../../../state/users/chatUser';
import {getChatUserId} from '../../../state/users/usersSelectors';
import {getSessionTitle} from '../../../templates/records/CoBrowseMessageCard';
import {getCallTitle} from '../../../templates/records/callRecord';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {useLatest} from '../../../ui-foundation/contexts/hooks';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import type {MessageDescriptor} from '../../../ui-foundation/intl/types';
import {useAccessibilityContext} from '../../../ui-foundation/kit/accessible/AccessibilityContext';
import type {ChatMessagesViewProps} from '../ChatMessagesView';
import {useEventMessagesConfig} from '../events/useEventMessagesConfig';
import {getNewestMessage, isShown} from '../listEntries';
import {AnnouncementQueue} from './AnnouncementQueue';
import {useMessageAccessibilityLabel} from './useMessageAccessibilityLabel';

type Message = ChatMessage & {isAgentStillTyping?: boolean};

export interface ListSnapshot {
  items: readonly ChatMessage[];
  failedItemIds: readonly string[];
  isInFront: boolean;
}

/**
 * Milliseconds between two reminders that somebody is still typing.
 */
const STILL_TYPING = 30_000;

const FORM_ANSWERS: ReadonlySet<unknown> = new Set([
  POSTBACK_TYPES.FORM_POST_BACK,
  POSTBACK_TYPES.CONTACT_DETAILS_POST_BACK,
  POSTBACK_TYPES.SECURE_FORM_POST_BACK,
]);

/** Below it may stand somebody who is typing, or what the user could not send. */
const isConfirmed = (message: ChatMessage): boolean =>
  !isIncomingMessage(message) && !isOutgoingMessage(message);

/** What the card of a call or of a shared screen says first. */
function getRecordTitle(attachment: unknown, userId: string | undefined): MessageDescriptor | undefined {
  const record = toPlainRecord(attachment);
  if (record.type === 'CO_BROWSE') return getSessionTitle(record);
  // A participant id on the record itself wins; the user's id steps in when there is none.
  return getCallTitle({...record, currentParticipantId: asText(record.currentParticipantId) || userId});
}

/** Tells a screen reader what comes in while it stands somewhere else. */
export function useAnnouncements({
  participants,
  failedItemIds,
  getUserType,
}: Pick<ChatMessagesViewProps, 'participants' | 'failedItemIds' | 'getUserType'>) {
  const {formatMessage} = useIntl();
  const getLabel = useMessageAccessibilityLabel();
  const eventMessagesConfig = useEventMessagesConfig();
  const isUnderCall = useIsCallInFull();
  const isScreenReaderEnabled = Boolean(useAccessibilityContext()?.isScreenReaderEnabled);

  const userId = useSelector(({usersMap}: RootState) => getChatUserId(usersMap));

  function toText(message: Message): string | undefined {
    const isSentByUser = isUser(getUserType(message.sender));
    // While a call covers the list, one general sentence replaces the content of a message, and
    // the user's own messages, typing and records stay silent.
    if (isUnderCall) {
      const isUnimportant = isSentByUser || isIncomingMessage(message) || isRecord(message);
      return isUnimportant ? undefined : formatMessage(A11Y_MESSAGES.a11y_newMessageReceived);
    }
    if (isRecord(message)) {
      const title = getRecordTitle(message.messagePayload?.attachment, userId);
      return title && formatMessage(title);
    }
    const hasFailed = Boolean(message.id && failedItemIds?.includes(message.id));
    const label = getLabel({
      chatMessage: message,
      sender: ownValue(participants, message.sender),
      isSentByUser,
      hasFailed,
      isFocused: false,
      participants,
      eventMessagesConfig,
    });
    // An empty label differs from a missing one: undefined keeps the message silent, while ''
    // still gets the general sentence below.
    if (label === undefined) return undefined;
    const {quickReplies, attachment} = message.messagePayload ?? {};
    // A form that could not be sent must not be told as submitted.
    const hasSubmittedForm = isSentByUser && !hasFailed && FORM_ANSWERS.has(attachment?.type);
    const hasReplies = Boolean(quickReplies?.quickReplies);
    const canInteract = attachment !== undefined && isAttachmentSupported(attachment);
    // What the list does not show is not read either, unless it has an attachment that the user
    // can act on.
    if (!canInteract && !isShown(message, eventMessagesConfig)) return undefined;
    return [
      hasSubmittedForm && `${formatMessage(A11Y_MESSAGES.a11y_formSubmitted)}. `,
      // Some languages have no words of their own for a text.
      label || formatMessage(A11Y_MESSAGES.a11y_newMessageReceived),
      hasReplies && `. ${formatMessage(A11Y_MESSAGES.a11y_quickRepliesShown)}`,
      canInteract && `. ${formatMessage(A11Y_MESSAGES.a11y_navigateToInteract)}.`,
    ]
      .filter(Boolean)
      .join('');
  }

  const latest = useLatest({toText, getUserType, isUnderCall, isScreenReaderEnabled});
  // useState keeps this object as long as the component is mounted. useMemo gives no such
  // guarantee, and a new object would forget what still waits and that the welcome was read.
  const [announcements] = useState(() => {
    const queue = new AnnouncementQueue<Message>(message => latest.current.toText(message));
    const isOwn = ({sender}: ChatMessage) => isUser(latest.current.getUserType(sender));
    /** A template that changes when it is answered, and a greeting that gets its id, have been read. */
    const findNews = (now: ListSnapshot, before: ListSnapshot): ChatMessage[] => {
      // With typing placeholders and unsent messages taken out, the last item on either side is
      // the newest confirmed message.
      const items = now.items.filter(isConfirmed);
      const known = before.items.filter(isConfirmed);
      const [newest, newestKnown] = [items.at(-1), known.at(-1)];
      if (!newest || newest === newestKnown) return [];
      const {toText} = latest.current;
      // Both texts are made with the same time, so a new time alone is no news. A greeting whose
      // id goes from 'a' to 'b' leaves the count at 1 and is known; a second 'Hello' with its own
      // id raises the count to 2 and is read.
      const isKnown =
        newestKnown &&
        toText({...newest, creationTime: newestKnown.creationTime}) === toText(newestKnown) &&
        (newest.id === newestKnown.id || items.length === known.length);
      if (isKnown) return [];
      // Several can come at once.
      const lastKnown = items.slice(0, -1).findLastIndex(({id}) => id === newestKnown?.id);
      // With ids a, b, c and a as the newest known, lastKnown is 0, and b and c are news. Without
      // a match slice(-1) takes just the newest, so a history that loads at once is not read out
      // in full. The user's own messages are left to announceOwnMessage.
      return items.slice(lastKnown < 0 ? -1 : lastKnown + 1).filter(message => !isOwn(message));
    };
    let typing: ReturnType<typeof setInterval> | undefined;
    let isWelcomed = false;

    return {
      start() {
        const stop = queue.start();
        return () => {
          stop();
          clearInterval(typing);
        };
      },

      /** What the brand says first in a new conversation; once. */
      announceWelcome(items: readonly ChatMessage[]) {
        // The flag is set only while the screen reader is on, so a call made before that does not
        // use up the welcome.
        if (isWelcomed || !latest.current.isScreenReaderEnabled) return;
        isWelcomed = true;
        queue.announce(...items);
      },

      /** What the user has sent, or could not send. */
      announceOwnMessage(now: ListSnapshot, before: ListSnapshot) {
        const newest = getNewestMessage(now.items);
        // A failed send can leave the newest message as it was and change only the failed ids, so
        // both are compared.
        const hasChanged =
          newest !== getNewestMessage(before.items) ||
          now.failedItemIds.length !== before.failedItemIds.length;
        if (!newest || !hasChanged || now.items.length < before.items.length) return;
        // A message still on its way is not told; it is read once it is sent or has failed.
        const isDone = isSentMessage(newest) || now.failedItemIds.includes(newest.id ?? '');
        if (latest.current.isScreenReaderEnabled && isOwn(newest) && isDone) queue.announce(newest);
      },

      /** What an agent or the bot has written, or that they are typing. */
      announceBrandMessage(now: ListSnapshot, before: ListSnapshot, isNearNewest: boolean) {
        const last = now.items.at(-1);
        const lastBefore = before.items.at(-1);
        if (!last || !lastBefore) return;
        const isTyping = isIncomingMessage(last);
        // Where another scene covers the conversation, a banner tells it.
        const isToldHere = now.isInFront || latest.current.isUnderCall;
        // Has to come before the return below: the reminder must also end when the screen reader
        // is off or the list is scrolled away.
        if (!isTyping || !isToldHere) clearInterval(typing);

        const isAdded = now.items.length >= before.items.length;
        if (!latest.current.isScreenReaderEnabled || !isToldHere || !isNearNewest || !isAdded) return;
        queue.announce(...findNews(now, before));
        // Only the change to typing is told here; while the placeholder stays, the timer repeats
        // it.
        if (!isTyping || isIncomingMessage(lastBefore)) return;
        queue.announce(last);
        // `typing` remembers a single timer, so an older one that was not cleared first could no
        // longer be stopped.
        clearInterval(typing);
        typing = setInterval(() => queue.announce({...last, isAgentStillTyping: true}), STILL_TYPING);
      },
    };
  });
  useEffect(() => announcements.start(), [announcements]);
  return announcements;
}
