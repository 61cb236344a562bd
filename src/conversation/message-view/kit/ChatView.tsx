import {type ReactNode, type Ref, useCallback, useImperativeHandle, useRef, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {TextToSpeechProvider} from '../../../media/audio/TextToSpeechProvider';
import type {ListEntry} from '../../../templates/types';
import {prefersStillness} from '../../../ui-foundation/animation/prefersStillness';
import {type Edges, SafeAreaView} from '../../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {InputArea, type InputAreaHandle, type InputAreaProps} from './InputArea';
import {MessageContainer, type MessageListProps} from './MessageContainer';
import type {ChatViewHandle, MessageList, RenderRow} from './types';

export interface ChatViewProps extends InputAreaProps {
  /** The newest first. */
  messages: readonly ListEntry[];
  renderMessage: RenderRow;
  listViewProps?: MessageListProps;
  messagesContainerStyle?: StyleProp<ViewStyle>;
  /** The list is drawn once this is set and the input has told its size. */
  loaded?: boolean;
  /** Shown until then. */
  renderLoading?: () => ReactNode;
  /** Between the list and the input. */
  renderChatFooter?: () => ReactNode;
  /** Over the list and its footer. */
  renderOverlays?: () => ReactNode;
  /** Over the list. */
  renderMessageContainerOverlays?: () => ReactNode;
  /** Under the input. */
  renderClosedConversationFooter?: () => ReactNode;
  ref?: Ref<ChatViewHandle>;
}

const SIDES: Edges = {left: 'maximum', right: 'maximum'};

const styles = StyleSheet.create({fill: {flex: 1}});

/** The list of messages, with the input below it. */
export function ChatView({
  messages,
  renderMessage,
  listViewProps,
  messagesContainerStyle,
  loaded,
  renderLoading,
  renderChatFooter,
  renderOverlays,
  renderMessageContainerOverlays,
  renderClosedConversationFooter,
  ref,
  ...inputProps
}: ChatViewProps) {
  const [isMeasured, setMeasured] = useState(false);
  const list = useRef<MessageList>(null);
  const input = useRef<InputAreaHandle>(null);
  useImperativeHandle(
    ref,
    () => ({
      scrollToBottom: (animated = !prefersStillness()) => list.current?.scrollToOffset({offset: 0, animated}),
      resetInputToolbar: () => input.current?.reset(),
      _messageContainerRef: list,
    }),
    [],
  );
  const onMeasured = useCallback(() => setMeasured(true), []);

  return (
    <TextToSpeechProvider>
      <View testID="GC_WRAPPER" style={styles.fill}>
        {loaded && isMeasured ? (
          <SafeAreaView edges={SIDES} style={[styles.fill, messagesContainerStyle]}>
            <MessageContainer
              messages={messages}
              renderMessage={renderMessage}
              listRef={list}
              listViewProps={listViewProps}
              renderOverlays={renderMessageContainerOverlays}
            />
            {renderChatFooter?.()}
            {renderOverlays?.()}
          </SafeAreaView>
        ) : (
          renderLoading?.()
        )}
        <InputArea {...inputProps} ref={input} isMeasured={isMeasured} onMeasured={onMeasured} />
        {renderClosedConversationFooter?.()}
      </View>
    </TextToSpeechProvider>
  );
}
