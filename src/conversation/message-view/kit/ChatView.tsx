/*
 * Lays out a chat: the list of messages or its loading view, and the input below. The input is
 * drawn from the start and reports through `onMeasured`, which together with `loaded` lets the
 * list appear. Owners control the chat through a root object that is handed out once and reaches
 * the list and the input by references. Properties that `ChatView` does not use itself travel in
 * `others` to the input and to the default `Message`. `append` and `prepend` help owners to build
 * the next list of entries.
 */
import {
  Fragment,
  type ReactNode,
  type RefObject,
  useCallback,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {EMPTY_ARRAY} from '../../../core/utils/objects';
import {TextToSpeechProvider} from '../../../media/audio/TextToSpeechProvider';
import {AboveKeyboard} from '../../../platform/input/AboveKeyboard';
import {prefersStillness} from '../../../ui-foundation/animation/prefersStillness';
import {useLatest} from '../../../ui-foundation/contexts/hooks';
import {SafeAreaView, WIDER_SIDES} from '../../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {UPSIDE_DOWN} from '../messagesViewStyles';
import {type ActionSheetService, ChatContext, messengerActionSheet} from './ChatContext';
import {InputArea, type InputAreaHandle, type InputAreaProps} from './InputArea';
import {Message, type MessageProps} from './Message';
import {MessageContainer, type MessageContainerProps} from './MessageContainer';
import type {ChatEntry, ChatViewHandle, ListRow, MessageList, RenderRow} from './types';

/**
 * The properties left out are those that this view works out itself, such as the side of a row, or
 * declares anew below with a meaning of its own.
 */
export interface ChatViewProps
  extends InputAreaProps,
    Omit<MessageProps, keyof ListRow | 'position' | 'user' | 'inverted'>,
    Omit<MessageContainerProps, 'renderMessage' | 'renderOverlays' | 'listRef'> {
  /** Draws a row in place of `Message`, which is drawn from the properties of the chat view. */
  renderMessage?: RenderRow;
  messageContainerRef?: RefObject<MessageList | null>;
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
  /** Called once, with a reference whose content stays the same. */
  setRootRef?: (root: RefObject<ChatViewHandle>) => void;
  /** For the dates. */
  locale?: string;
  /** In place of the messenger's own. */
  actionSheet?: ActionSheetService;
}

/**
 * In milliseconds, counted from the last change of the messages or the text.
 */
const SCROLLS_AFTER = 200;

const styles = StyleSheet.create({fill: {flex: 1}});

/** The list of messages, with the input below it. */
export function ChatView({
  messages = EMPTY_ARRAY,
  renderMessage,
  onLoadEarlier,
  isTyping,
  inverted = true,
  messageContainerRef,
  listViewProps,
  messagesContainerStyle,
  loaded,
  renderLoading,
  renderChatFooter,
  renderOverlays,
  renderMessageContainerOverlays,
  renderClosedConversationFooter,
  setRootRef,
  locale = 'en',
  actionSheet = messengerActionSheet,
  ...others
}: ChatViewProps) {
  // Only ever goes from false to true, so a list that is shown does not give way to the loading
  // view because the input changes its size.
  const [isMeasured, setMeasured] = useState(false);
  // Undefined until the first layout, and passed to the input as `chatHeight`.
  const [height, setHeight] = useState<number>();
  const ownList = useRef<MessageList>(null);
  // The root below keeps the reference of the first render, so an owner who passes
  // `messageContainerRef` must pass the same one throughout.
  const list = messageContainerRef ?? ownList;
  const input = useRef<InputAreaHandle>(null);
  // The root is made once, so its methods read `inverted` from here to follow later changes.
  const latest = useLatest(inverted);
  const [root] = useState(() => ({
    current: {
      // The default is worked out at each call, so it follows the current preference for less
      // motion.
      scrollToBottom(animated = !prefersStillness()) {
        // An inverted list has its newest message at offset 0, any other at its end. While the
        // list is not drawn the reference is empty and the call does nothing.
        if (latest.current) list.current?.scrollToOffset({offset: 0, animated});
        else list.current?.scrollToEnd({animated});
      },
      resetInputToolbar: () => input.current?.reset(),
      _messageContainerRef: list,
    },
  }));
  // Lets the effect below run just once and still call the current `setRootRef`.
  const handOutRoot = useEffectEvent(() => setRootRef?.(root));
  // Owners get the root before the first paint. The list is not there yet at that time, as the
  // input has still to report its size.
  useLayoutEffect(() => handOutRoot(), []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another text can leave the list less room
  useEffect(() => {
    // An inverted list rests at its newest message by itself, so only the other kind has to be
    // scrolled.
    if (inverted || messages.length === 0) return;
    // A further change within 200 ms cancels this timer, so quick typing ends in a single scroll,
    // without animation.
    const timer = setTimeout(() => root.current.scrollToBottom(false), SCROLLS_AFTER);
    return () => clearTimeout(timer);
  }, [root, inverted, messages, others.text]);

  // Kept the same between renders, so the input does not see a new callback each time.
  const onMeasured = useCallback(() => setMeasured(true), []);
  // Draws a row when the owner gives no `renderMessage`. An owner's function replaces all of this,
  // including the `UPSIDE_DOWN` style for an inverted list and the choice of the side.
  const drawMessage: RenderRow = row => {
    // With the user 'me', a message by 'me' stands on the right and others on the left. Without a
    // `user` all stand on the left.
    const isOwn = others.user !== undefined && others.user._id === row.currentMessage.user?._id;
    return (
      <View style={inverted && UPSIDE_DOWN}>
        <Message {...others} {...row} inverted={inverted} position={isOwn ? 'right' : 'left'} />
      </View>
    );
  };
  // A new object at each render would make the users of the context render again with every letter
  // typed.
  const context = useMemo(
    () => ({actionSheet: () => actionSheet, getLocale: () => locale}),
    [actionSheet, locale],
  );
  // Only an explicit false leaves the keyboard to the owner. Changing it later swaps the outer
  // component, so React mounts the whole chat anew and its typed text and measurements start over.
  const Frame = others.isKeyboardInternallyHandled === false ? Fragment : AboveKeyboard;

  // `InputArea` stands outside the condition on purpose: the list waits for its measurement, so
  // drawing it only together with the list would leave the chat loading forever.
  return (
    <ChatContext value={context}>
      <TextToSpeechProvider>
        <Frame>
          <View
            testID="GC_WRAPPER"
            style={styles.fill}
            onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
          >
            {loaded && isMeasured ? (
              <SafeAreaView edges={WIDER_SIDES} style={[styles.fill, messagesContainerStyle]}>
                <MessageContainer
                  messages={messages}
                  renderMessage={renderMessage ?? drawMessage}
                  onLoadEarlier={onLoadEarlier}
                  isTyping={isTyping}
                  inverted={inverted}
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
            <InputArea
              {...others}
              chatHeight={height}
              ref={input}
              isMeasured={isMeasured}
              onMeasured={onMeasured}
            />
            {renderClosedConversationFooter?.()}
          </View>
        </Frame>
      </TextToSpeechProvider>
    </ChatContext>
  );
}

/**
 * Both helpers take a single entry or a list and return a new array. Adding 'c' to ['b', 'a']
 * gives ['c', 'b', 'a'] with `append` and ['b', 'a', 'c'] with `prepend`; with `inverted` false it
 * is the other way round.
 */
type Entries = readonly ChatEntry[];

/** The list with newer entries. They come first in a list that is inverted. */
ChatView.append = (current: Entries, added: ChatEntry | Entries, inverted = true): ChatEntry[] =>
  (inverted ? [added, current] : [current, added]).flat(2);

/** The list with older ones. */
ChatView.prepend = (current: Entries, added: ChatEntry | Entries, inverted = true): ChatEntry[] =>
  ChatView.append(current, added, !inverted);
