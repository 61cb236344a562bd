import {memo, type ReactElement, type ReactNode, type Ref, useCallback} from 'react';
import {type FlatListProps, View} from 'react-native';
import {EMPTY_OBJECT} from '../../../core/utils/objects';
import {InvertedList} from '../../../platform/screen/invertedList';
import type {ListEntry} from '../../../templates/types';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import type {MessageList, RenderRow} from './types';

export interface MessageListProps
  extends Omit<FlatListProps<ListEntry>, 'data' | 'renderItem' | 'keyExtractor' | 'ListHeaderComponent'> {
  ListHeaderComponent?: ReactElement;
}

interface MessageContainerProps {
  /** The newest first. */
  messages: readonly ListEntry[];
  renderMessage: RenderRow;
  listRef: Ref<MessageList>;
  listViewProps?: MessageListProps;
  renderOverlays?: () => ReactNode;
}

const styles = StyleSheet.create({area: {flex: 1}});

const keyExtractor = (entry: ListEntry, index: number) => entry._id ?? entry.type ?? String(index);

/** The list of messages. Each row hears of its neighbours. */
export const MessageContainer = memo(function MessageContainer({
  messages,
  renderMessage,
  listRef,
  listViewProps,
  renderOverlays,
}: MessageContainerProps) {
  const renderItem = useCallback(
    ({item, index}: {item: ListEntry; index: number}) => (
      <>
        {renderMessage({
          currentMessage: item,
          previousMessage: messages[index + 1] ?? EMPTY_OBJECT,
          nextMessage: messages[index - 1] ?? EMPTY_OBJECT,
        })}
      </>
    ),
    [messages, renderMessage],
  );
  return (
    <View style={styles.area}>
      <InvertedList
        {...listViewProps}
        ref={listRef}
        data={messages}
        keyExtractor={keyExtractor}
        renderItem={renderItem}
      />
      {renderOverlays?.()}
    </View>
  );
});
