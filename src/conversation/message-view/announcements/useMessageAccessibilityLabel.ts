/*
 * Builds the sentence that a screen reader speaks for one message. The hook gathers formatters,
 * user types and the clock setting and returns a function. For each request that function collects
 * text, attachment type, sender and time, lets `chooseSummary` pick the sentence, fills it in, and
 * has `dropEmptyParts` remove the commas that missing values leave behind.
 */
import {useCallback, useContext} from 'react';
import {CustomizationConfig} from '../../../core/customisation/customizationConfig';
import type {ChatMessage, ChatUser} from '../../../core/records';
import {getAttachmentLabel, isAttachmentSupported} from '../../../state/messages/attachmentKinds';
import {getReadableText} from '../../../state/messages/messageText';
import {isEventTypeOfMessage, isSentMessage} from '../../../state/messages/predicates';
import {getName, isAgent, isBot} from '../../../state/users/chatUser';
import {UserTypeContext} from '../../../sync/users/userType';
import type {Participants} from '../../../templates/types';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {useOtherConfigs} from '../../../ui-foundation/contexts/ApplicationConfigContext';
import {injectValue} from '../../../ui-foundation/contexts/injectValue';
import {useFormattedDynamicMessage, useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {getEventLines} from '../events/eventLabels';
import type {EventMessagesConfig} from '../listEntries';

export interface LabelRequest {
  chatMessage: ChatMessage & {isAgentStillTyping?: boolean};
  sender?: ChatUser;
  isSentByUser?: boolean;
  hasFailed?: boolean;
  /** The screen reader stands on the message; otherwise it tells of a new one. */
  isFocused?: boolean;
  participants?: Participants;
  eventMessagesConfig?: EventMessagesConfig;
}

export type GetMessageAccessibilityLabel = (request: LabelRequest) => string | undefined;

type SummaryName = keyof typeof A11Y_MESSAGES;

/**
 * The cast hides the built name from the compiler, so each name passed in needs a twin in
 * A11Y_MESSAGES: with a count of 2, a11y_messageSentSummary becomes
 * a11y_messageSentSummaryWithAttachments.
 */
const withAttachments = (name: SummaryName, count: number): SummaryName =>
  count > 0 ? (`${name}WithAttachments` as SummaryName) : name;

/** Which sentence stands for a message. */
export function chooseSummary(
  {chatMessage, isSentByUser, hasFailed, isFocused}: LabelRequest,
  numberOfAttachments: number,
): SummaryName {
  // The order of these checks decides: a message that has failed and is also deleted is told as
  // failed.
  if (hasFailed) return 'a11y_failedMessageSummary';
  if (chatMessage.deleted) {
    return isSentByUser ? 'a11y_sentMessageDeletedSummary' : 'a11y_receivedMessageDeletedSummary';
  }
  // A typing placeholder that has a creationTime gets past this check and reaches the one for a
  // missing payload.
  if (!isSentMessage(chatMessage) && !chatMessage.creationTime) {
    return withAttachments('a11y_messageSendingSummary', numberOfAttachments);
  }
  if (isSentByUser) {
    const name = isFocused ? 'a11y_focusedMessageSentSummary' : 'a11y_messageSentSummary';
    return withAttachments(name, numberOfAttachments);
  }
  // Own messages have returned above, so a missing payload here means that somebody else is
  // typing.
  if (!chatMessage.messagePayload) {
    return chatMessage.isAgentStillTyping ? 'a11y_messageStillTypingSummary' : 'a11y_messageTypingSummary';
  }
  if (isEventTypeOfMessage(chatMessage)) return 'a11y_eventSummary';
  const name = isFocused ? 'a11y_focusedMessageReceivedSummary' : 'a11y_messageReceivedSummary';
  return withAttachments(name, numberOfAttachments);
}

/** What a message lacks leaves only its commas in the sentence. Blanks are looked at from the first on, or many take ages. */
const dropEmptyParts = (sentence: string): string =>
  sentence.replace(/(?<!\s)(?:\s*([:。,،、，])(?:\s*[,،、，])+|\s+(?=[,،、，]))/g, '$1');

/** Gives the sentence that a screen reader speaks for a message; nothing for an event that the brand does not show. */
export function useMessageAccessibilityLabel(): GetMessageAccessibilityLabel {
  const {formatMessage, formatDate} = useIntl();
  const getText = useFormattedDynamicMessage();
  const getUserType = useContext(UserTypeContext);
  const isHour12 = CustomizationConfig.hour12Enabled(useOtherConfigs());

  return useCallback(
    request => {
      const {chatMessage, sender, participants, eventMessagesConfig} = request;
      const {creationTime, messagePayload: payload} = chatMessage;

      let text = getReadableText(chatMessage);
      if (isEventTypeOfMessage(chatMessage)) {
        // The lines of an event replace its readable text: 'A' and 'B' become 'A, B'. Without any
        // line the event stays silent, before a summary is even chosen.
        text = getEventLines(chatMessage, eventMessagesConfig, participants, getText)
          .map(line => line.text)
          .join(', ');
        if (!text) return undefined;
      }

      // A single attachment goes before media ones, and the first of several media attachments
      // names the type for them all.
      const attachment = payload?.attachment ?? payload?.mediaAttachments?.[0];
      const messageType =
        attachment && isAttachmentSupported(attachment)
          ? getText(attachment, 'screenReaderLabel') ||
            formatMessage(getAttachmentLabel(attachment.type).message)
          : '';
      const senderType = getUserType(chatMessage.sender);
      const role =
        (isBot(senderType) && A11Y_MESSAGES.a11y_bot) || (isAgent(senderType) && A11Y_MESSAGES.a11y_agent);
      // Counts media attachments only; a message with just a single `attachment` has 0 and gets
      // the sentence without a number.
      const numberOfAttachments = payload?.mediaAttachments?.length ?? 0;
      // Only a missing time gives an empty string; a creationTime of 0 is still formatted.
      const format = (pattern: string) =>
        creationTime === undefined ? '' : formatDate(creationTime, pattern);

      // A sender without a name is called by role, and one who is neither bot nor agent leaves the
      // place empty.
      const summary = formatMessage(A11Y_MESSAGES[chooseSummary(request, numberOfAttachments)], {
        text,
        messageType,
        numberOfAttachments,
        senderName: getName(sender) || (role ? formatMessage(role) : ''),
        day: format('dddd, MMM D'),
        timestamp: format(isHour12 ? 'h:mm A' : 'HH:mm'),
      });
      // 'Message , , at 14:05' becomes 'Message, at 14:05', and 'from , at' becomes 'from, at'.
      return dropEmptyParts(summary);
    },
    [formatMessage, formatDate, getText, getUserType, isHour12],
  );
}

export const withMessageAccessibilityLabel = injectValue(
  'getMessageAccessibilityLabel',
  useMessageAccessibilityLabel,
);
