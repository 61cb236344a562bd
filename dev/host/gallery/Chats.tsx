/*
 * Shows the same short conversation in two chat views, one inverted and one not. Each view keeps
 * its own list of messages, and what is sent from it is appended there only. The context around
 * them answers that every user is an agent.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {ChatKitVariant} from '../../../src/conversation/message-view/kit/ChatKitVariant';
import type {ChatEntry} from '../../../src/conversation/message-view/kit/types';
import {USER_TYPES} from '../../../src/state/users/chatUser';
import {UserTypeContext} from '../../../src/sync/users/userType';
import {transformUser} from '../../../src/templates/frame/transformUser';
import {Example, Sheet} from './Sheet';

const {ChatView} = ChatKitVariant;

const me = {_id: 'me'};
/**
 * The `_id` is set after the spread, and equals the `sender` of this user's entries.
 */
const noor = {...transformUser({userId: 'noor', firstName: 'Noor', lastName: 'Haddad'}), _id: 'noor'};
/**
 * A fixed time, so the sheet does not change from day to day. Months count from 0, so 2 is March.
 */
const today = Date.UTC(2026, 2, 4, 9);

/**
 * The newest comes first. The last is 86,400,000 milliseconds older, which is one day, so the list
 * spans two days.
 */
const entries: ChatEntry[] = [
  {_id: '5', sender: 'me', user: me, text: 'It is. Thank you!', createdAt: today},
  {_id: '4', sender: 'noor', user: noor, text: 'Is this the one?', createdAt: today},
  {_id: '3', sender: 'noor', user: noor, image: '/pictures/lamp.png', createdAt: today},
  {_id: '2', system: true, text: 'Noor has joined', createdAt: today},
  {_id: '1', sender: 'me', user: me, text: 'Where is my lamp?', createdAt: today - 86_400_000},
];

function Chat({inverted}: {inverted: boolean}) {
  // The view that is not inverted needs the oldest first. `reverse` works in place, so it gets a
  // copy; otherwise it would turn the shared list round.
  const [messages, setMessages] = useState(inverted ? entries : [...entries].reverse());
  return (
    <View style={{height: 560}}>
      <ChatView
        loaded
        messages={messages}
        inverted={inverted}
        isTyping
        user={me}
        placeholder="Write a message"
        onSend={sent => setMessages(before => ChatView.append(before, sent, inverted))}
        onLoadEarlier={() => {}}
        onPressActionButton={() => {}}
      />
    </View>
  );
}

export const Chats = () => (
  <Sheet title="Chats">
    <UserTypeContext value={() => USER_TYPES.AGENT}>
      <Example name="ChatView">
        <Chat inverted />
      </Example>
      <Example name="ChatView, not inverted">
        <Chat inverted={false} />
      </Example>
    </UserTypeContext>
  </Sheet>
);
