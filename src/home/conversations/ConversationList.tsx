import {type StyleProp, View, type ViewStyle} from 'react-native';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ChatConversation, ChatUser, UserId} from '../../core/records';
import type {ConversationParts} from '../../state/conversations/partsReducer';
import {ownValue} from '../../state/ownValue';
import {ErrorBoundary} from '../../ui-foundation/kit/ErrorBoundary';
import type {HandleHomeConversationAction} from '../start/homeConversationActions';
import {ConversationListItem} from './ConversationListItem';
import {getShownMessage} from './recentConversations';

const NOBODY: ChatUser = {};

const report = (error: Error) =>
  Logger.error(LOG_GROUPS.HOME_ACTION, 'A conversation could not be drawn', error);

interface ConversationRowProps {
  conversation: ChatConversation;
  conversationParts: ConversationParts;
  participantsMap: Readonly<Record<UserId, ChatUser>>;
  hasSeparator: boolean;
  style?: StyleProp<ViewStyle>;
  onAction?: HandleHomeConversationAction;
}

/** A sender who is not known, or not yet, has no name and no picture. A row that cannot be drawn says less. */
export function ConversationRow({
  conversation,
  conversationParts,
  participantsMap,
  ...item
}: ConversationRowProps) {
  const message = getShownMessage(conversation, conversationParts);
  if (!message) return null;
  const sender = ownValue(participantsMap, message.sender) ?? NOBODY;
  return (
    <ErrorBoundary
      subject={message}
      onError={report}
      renderFallback={() => (
        <ConversationListItem
          conversation={conversation}
          message={{...message, messagePayload: {}}}
          sender={NOBODY}
          {...item}
        />
      )}
    >
      <ConversationListItem conversation={conversation} message={message} sender={sender} {...item} />
    </ErrorBoundary>
  );
}

interface ConversationListProps
  extends Pick<ConversationRowProps, 'conversationParts' | 'participantsMap' | 'onAction'> {
  conversations: readonly ChatConversation[];
  /** Rows below this number have a line under them, whether each of them draws something or not. */
  totalConversations: number;
}

/** A few conversations within a longer screen. */
export const ConversationList = ({conversations, totalConversations, ...shared}: ConversationListProps) => (
  <View>
    {conversations.map((conversation, index) => (
      <ConversationRow
        key={conversation.id}
        conversation={conversation}
        hasSeparator={index + 1 < totalConversations}
        {...shared}
      />
    ))}
  </View>
);
