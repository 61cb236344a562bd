import type {ReactNode, Ref, RefObject} from 'react';
import type {FlatList, StyleProp, TextInput, TextInputProps, TextStyle, ViewStyle} from 'react-native';
import type {ListEntry, MessagePosition} from '../../../templates/types';

export type MessageList = FlatList<ListEntry>;

export interface InputSize {
  width: number;
  height: number;
}

/** What the owner of a chat view can ask of it. */
export interface ChatViewHandle {
  /** To the newest message. */
  scrollToBottom(isAnimated?: boolean): void;
  /** Clears the typed text and gives the input its first height back. */
  resetInputToolbar(): void;
  _messageContainerRef: RefObject<MessageList | null>;
}

/** An entry of a chat that does not come from the messenger's server can hold its text and its picture itself. */
export interface ChatEntry extends ListEntry {
  text?: string;
  /** The picture's address. */
  image?: string;
  /** Nobody has written it: it stands in a line of its own. */
  system?: boolean;
}

/** What the chat view hands to its input area. */
export interface ChatInputProps {
  text: string;
  onTextChanged(text: string): void;
  onInputSizeChanged(size: InputSize): void;
  /** Hands new messages to the owner of the chat view. */
  onSend(messages?: ChatEntry | readonly ChatEntry[], resetInput?: boolean): void;
  textInputProps: TextInputProps & {ref?: Ref<TextInput>};
  textInputStyle: StyleProp<TextStyle>;
  placeholder?: string;
  placeholderTextColor?: string;
  disableInput?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  containerProps?: {pointerEvents?: 'none'; hideInputBox?: boolean};
}

/** A row with its older and its newer neighbour; an empty record stands for a missing one. */
export interface ListRow {
  currentMessage: ChatEntry;
  previousMessage: ChatEntry;
  nextMessage: ChatEntry;
}

export type RenderRow = (row: ListRow) => ReactNode;

export type SideStyles = Partial<Record<MessagePosition, StyleProp<ViewStyle>>>;
