import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {useSelector} from 'react-redux';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ChatUser, ConversationId} from '../../core/records';
import {getChatConversationById} from '../../state/conversations/chatConversationSelectors';
import {getConversationParticipants, getConversationParts} from '../../state/conversations/selectors';
import {ownValue} from '../../state/ownValue';
import {getChatConversationsState, getUsersState, type RootState} from '../../state/rootState';
import {ErrorBoundary} from '../../ui-foundation/kit/ErrorBoundary';
import type {HandleHomeConversationAction} from '../start/homeConversationActions';
import {ConversationListItem} from './ConversationListItem';
import {getShownMessage} from './recentConversations';

const NOBODY: ChatUser = {};

const report = (error: Error) =>
  Logger.error(LOG_GROUPS.HOME_ACTION, 'A conversation could not be drawn', error);

interface ConversationRowProps {
  conversationId: ConversationId;
  hasSeparator: boolean;
  style?: StyleProp<ViewStyle>;
  onAction?: HandleHomeConversationAction;
}

/**
 * It is drawn again for its own news alone. A sender who is not known, or not yet, has no name and no picture. A row that
 * cannot be drawn says less.
 */
export const ConversationRow = memo(function ConversationRow({
  conversationId,
  ...item
}: ConversationRowProps) {
  const conversation = useSelector((state: RootState) => getChatConversationById(state, conversationId));
  const message = useSelector(
    (state: RootState) =>
      conversation && getShownMessage(conversation, getConversationParts(getChatConversationsState(state))),
  );
  const sender = useSelector(
    (state: RootState) =>
      ownValue(getConversationParticipants(conversation, getUsersState(state)), message?.sender) ?? NOBODY,
  );
  if (!conversation || !message) return null;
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
});

interface ConversationListProps extends Pick<ConversationRowProps, 'onAction'> {
  conversationIds: readonly ConversationId[];
  /** Rows below this number have a line under them, whether each of them draws something or not. */
  totalConversations: number;
}

/** A few conversations within a longer screen. */
export const ConversationList = ({conversationIds, totalConversations, onAction}: ConversationListProps) => (
  <View>
    {conversationIds.map((id, index) => (
      <ConversationRow
        key={id}
        conversationId={id}
        hasSeparator={index + 1 < totalConversations}
        onAction={onAction}
      />
    ))}
  </View>
);
