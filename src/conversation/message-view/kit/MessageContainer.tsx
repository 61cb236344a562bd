/*
 * Draws the messages in a list and gives each row its older and newer neighbour, from which the
 * row can work out dates and spacing. When inverted, the list is turned upside down and its data
 * runs from the newest on, so the start of the list is at the bottom of the screen and reaching
 * its end asks for older messages. Otherwise the data runs from the oldest on, a button at the top
 * asks for them, and the typing sign moves from header to footer. The owner's list props are
 * passed through, except where this component must decide.
 */
import {memo, type ReactElement, type ReactNode, type Ref, useCallback} from 'react';
import {FlatList, type FlatListProps, View} from 'react-native';
import {EMPTY_ARRAY, EMPTY_OBJECT} from '../../../core/utils/objects';
import {platform} from '../../../platform/platform';
import {InvertedList} from '../../../platform/screen/invertedList';
import {IncomingMessagePlaceholder} from '../../../templates/frame/IncomingMessagePlaceholder';
import type {ListEntry} from '../../../templates/types';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {UPSIDE_DOWN} from '../messagesViewStyles';
import {LoadEarlier} from './LoadEarlier';
import type {ChatEntry, MessageList, RenderRow} from './types';

/**
 * Data, rows and keys belong to the container. The header is narrowed to an element, because the
 * typing sign may take its place.
 */
export interface MessageListProps
  extends Omit<FlatListProps<ListEntry>, 'data' | 'renderItem' | 'keyExtractor' | 'ListHeaderComponent'> {
  ListHeaderComponent?: ReactElement;
}

export interface MessageContainerProps {
  /** The newest first, or last in a list that is not inverted. */
  messages?: readonly ChatEntry[];
  /** In an inverted list each row turns itself upright. */
  renderMessage: RenderRow;
  /** Called when the oldest message comes into sight. In a list that is not inverted a button stands above it. */
  onLoadEarlier?: () => void;
  /** Somebody writes the next message. */
  isTyping?: boolean;
  /** The list begins at the bottom. */
  inverted?: boolean;
  listRef: Ref<MessageList>;
  listViewProps?: MessageListProps;
  renderOverlays?: () => ReactNode;
}

const styles = StyleSheet.create({area: {flex: 1}, typing: {alignItems: 'flex-start', marginHorizontal: 8}});

/**
 * Entries without an id are known by their type, so two of the same type in one list would share a
 * key. The index is the last resort, as it shifts when a message is put in front.
 */
const keyExtractor = (entry: ListEntry, index: number) => entry._id ?? entry.type ?? String(index);

/** The list of messages. Each row hears of its neighbours. */
export const MessageContainer = memo(function MessageContainer({
  messages = EMPTY_ARRAY,
  renderMessage,
  onLoadEarlier,
  isTyping = false,
  inverted = true,
  listRef,
  listViewProps,
  renderOverlays,
}: MessageContainerProps) {
  const turned = inverted ? UPSIDE_DOWN : undefined;
  // Made anew when the messages change, since the rows read their neighbours from that array.
  const renderItem = useCallback(
    ({item, index}: {item: ListEntry; index: number}) => {
      // Inverted, the newest message has index 0: its older neighbour is at 1 and its newer at -1,
      // where the array gives undefined. The shared empty object then stands in, so a missing
      // neighbour stays the same object for rows that compare by identity.
      const [older, newer] = inverted ? [index + 1, index - 1] : [index - 1, index + 1];
      return (
        <>
          {renderMessage({
            currentMessage: item,
            previousMessage: messages[older] ?? EMPTY_OBJECT,
            nextMessage: messages[newer] ?? EMPTY_OBJECT,
          })}
        </>
      );
    },
    [messages, renderMessage, inverted],
  );
  // Turned a second time inside the turned list, and so upright.
  const typing = isTyping ? (
    <View style={[styles.typing, turned]}>
      <IncomingMessagePlaceholder />
    </View>
  ) : undefined;
  // Spread after the owner's props, so these win even when undefined. An inverted list shows the
  // owner's header only while nobody is typing; the other kind does not show it.
  const ends = inverted
    ? {onEndReached: onLoadEarlier, ListHeaderComponent: typing ?? listViewProps?.ListHeaderComponent}
    : {
        ListHeaderComponent: onLoadEarlier && <LoadEarlier onLoadEarlier={onLoadEarlier} />,
        ListFooterComponent: typing,
      };
  // The two are different component types, so a change of `inverted` mounts the list anew and
  // loses its scroll position.
  const List = (inverted ? InvertedList : FlatList) as typeof InvertedList;
  return (
    <View style={styles.area}>
      <List
        keyboardShouldPersistTaps={platform.isIOS ? 'never' : 'always'}
        {...listViewProps}
        style={[styles.area, turned, listViewProps?.style]}
        {...ends}
        ref={listRef}
        data={messages}
        keyExtractor={keyExtractor}
        renderItem={renderItem}
      />
      {renderOverlays?.()}
    </View>
  );
});
