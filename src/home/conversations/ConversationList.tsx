import {FlatList, type FlatListProps, type StyleProp, View, type ViewStyle} from 'react-native';
import {useSelector} from 'react-redux';
import {getConversationParts} from '../../state/conversations/selectors';
import {ownValue} from '../../state/ownValue';
import type {ChatConversation, ChatUser, UserId} from '../../state/records';
import {getChatConversationsState, type RootState} from '../../state/rootState';
import type {HandleHomeConversationAction} from '../start/homeConversationActions';
import {ConversationListItem} from './ConversationListItem';
import {getShownMessage} from './lastMessage';

interface SharedProps {
  participantsMap: Readonly<Record<UserId, ChatUser>>;
  conversationListItemStyle?: StyleProp<ViewStyle>;
  onAction?: HandleHomeConversationAction;
}

interface RowProps extends SharedProps {
  conversation: ChatConversation;
  hasSeparator: boolean;
}

/** Nothing for a conversation whose latest sender isn't known yet. */
function ConversationRow({conversation, participantsMap, conversationListItemStyle, ...row}: RowProps) {
  const message = useSelector((state: RootState) =>
    getShownMessage(conversation, getConversationParts(getChatConversationsState(state))),
  );
  const sender = ownValue(participantsMap, message?.sender);
  if (!message || !sender) return null;
  return (
    <ConversationListItem
      conversation={conversation}
      message={message}
      sender={sender}
      style={conversationListItemStyle}
      {...row}
    />
  );
}

interface ConversationListProps extends SharedProps {
  conversations: readonly ChatConversation[];
  /** Rows below this number have a line under them, whether each of them draws something or not. */
  totalConversations: number;
}

/** A few conversations, one below the other. */
export const ConversationList = ({conversations, totalConversations, ...row}: ConversationListProps) => (
  <View>
    {conversations.map((conversation, index) => (
      <ConversationRow
        key={conversation.id}
        conversation={conversation}
        hasSeparator={index + 1 < totalConversations}
        {...row}
      />
    ))}
  </View>
);

interface ScrollingListProps
  extends SharedProps,
    Pick<FlatListProps<ChatConversation>, 'style' | 'contentContainerStyle'> {
  conversations: readonly ChatConversation[];
}

/** Any number of conversations, each with a line under it. Those far from the screen are not drawn. */
export const ScrollingConversationList = ({
  conversations,
  style,
  contentContainerStyle,
  ...row
}: ScrollingListProps) => (
  <FlatList
    data={conversations}
    renderItem={({item}) => <ConversationRow conversation={item} hasSeparator {...row} />}
    style={style}
    contentContainerStyle={contentContainerStyle}
  />
);
