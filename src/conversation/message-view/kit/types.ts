import type {ReactNode, Ref, RefObject} from 'react';
import type {FlatList, StyleProp, TextInput, TextInputProps, TextStyle, ViewStyle} from 'react-native';
import type {ListEntry} from '../../../templates/types';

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

/** What the chat view hands to its input area. */
export interface ChatInputProps {
  text: string;
  onTextChanged(text: string): void;
  onInputSizeChanged(size: InputSize): void;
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
  currentMessage: ListEntry;
  previousMessage: ListEntry;
  nextMessage: ListEntry;
}

export type RenderRow = (row: ListRow) => ReactNode;
