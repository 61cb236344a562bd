import {ChatMessageTime} from '../../../templates/frame/MessageMeta';
import {ChatMessageText} from '../../../templates/text/ChatMessageText';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {isSameDate, isSameMinute} from '../messageListRules';
import {Actions} from './Actions';
import {Avatar, ChatAvatar} from './Avatar';
import {Bubble, MessageImage} from './Bubble';
import {useChatContext} from './ChatContext';
import {ChatView} from './ChatView';
import {Composer} from './Composer';
import {Day} from './Day';
import {InputToolbar} from './InputToolbar';
import {LoadEarlier} from './LoadEarlier';
import {Message} from './Message';
import {MessageContainer} from './MessageContainer';
import {Send} from './Send';
import {SystemMessage} from './SystemMessage';

/** What a chat is made of: the whole, and its parts for owners who draw some of them in their own way. */
export const ChatKitVariant = {
  ChatView,
  MessageContainer,
  LoadEarlier,
  Day,
  Message,
  SystemMessage,
  Avatar,
  ChatAvatar,
  Bubble,
  MessageText: ChatMessageText,
  MessageImage,
  Time: ChatMessageTime,
  InputToolbar,
  Actions,
  Composer,
  Send,
  useChatContext,
  utils: {isSameDate, isSameMinute, flattenStyle: StyleSheet.flatten},
};
