import {type StyleProp, View, type ViewStyle} from 'react-native';
import {useSelector} from 'react-redux';
import {getConversationParts} from '../../state/conversations/selectors';
import {ownValue} from '../../state/ownValue';
import type {ChatConversation, ChatUser, UserId} from '../../state/records';
import {getChatConversationsState, type RootState} from '../../state/rootState';
import type {HandleHomeConversationAction} from '../start/homeConversationActions';
import {ConversationListItem} from './ConversationListItem';
import {getShownMessage} from './lastMessage';

interface ConversationListProps {
  conversations: readonly ChatConversation[];
  participantsMap: Readonly<Record<UserId, ChatUser>>;
  /** Rows below this number have a line under them, whether each of them draws something or not. */
  totalConversations: number;
  conversationListItemStyle?: StyleProp<ViewStyle>;
  onAction?: HandleHomeConversationAction;
}

/** A row for each conversation whose latest sender is known. */
export function ConversationList({
  conversations,
  participantsMap,
  totalConversations,
  conversationListItemStyle,
  onAction,
}: ConversationListProps) {
  const parts = useSelector((state: RootState) => getConversationParts(getChatConversationsState(state)));
  return (
    <View>
      {conversations.map((conversation, index) => {
        const message = getShownMessage(conversation, parts);
        const sender = ownValue(participantsMap, message?.sender);
        if (!message || !sender) return null;
        return (
          <ConversationListItem
            key={conversation.id}
            conversation={conversation}
            message={message}
            sender={sender}
            hasSeparator={index + 1 < totalConversations}
            style={conversationListItemStyle}
            onAction={onAction}
          />
        );
      })}
    </View>
  );
}
