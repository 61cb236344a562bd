import {createElement, type RefObject, useEffect, useMemo, useRef, useState} from 'react';
import type {FlatListProps, LayoutChangeEvent, View, ViewToken} from 'react-native';
import {useFieldInView} from '../../forms/useFieldInView';
import {platform} from '../../platform/platform';
import {isListTurned} from '../../platform/screen/invertedList';
import type {ListEntry} from '../../templates/types';
import {prefersStillness} from '../../ui-foundation/animation/prefersStillness';
import type {ChatScrollHelpers} from '../../ui-foundation/contexts/chatScrollHelpers';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {useMoveFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {createDelayedStep} from '../delayedStep';
import {DIVIDER_GOES_AFTER, READ_AFTER} from '../readTimes';
import type {ChatMessagesViewProps} from './ChatMessagesView';
import type {MessageListProps} from './kit/MessageContainer';
import type {ChatViewHandle, MessageList} from './kit/types';
import {isUnreadDivider} from './listEntries';
import {messagesViewStyles as styles} from './messagesViewStyles';
import {createListScroll, NEAR_NEWEST} from './overlays/listScroll';
import {QueuePositionBanner} from './queue/QueuePositionBanner';

const SEEN_AFTER = 300;
const RETRY_AFTER = 100;
/** Older messages are asked for when less than so many screens of them are left. */
const OLDER_PAGE_AT = 1;

type ScrollFailure = Parameters<NonNullable<FlatListProps<ListEntry>['onScrollToIndexFailed']>>[0];

interface Options
  extends Pick<
    ChatMessagesViewProps,
    | 'conversationId'
    | 'items'
    | 'hasMore'
    | 'conversationUnreadCount'
    | 'loadPreviousMessages'
    | 'removeUnreadMessagesDivider'
    | 'markNotificationRead'
  > {
  entries: readonly ListEntry[];
  /** The user waits for an agent, and is told how long. */
  isInQueue: boolean;
  isInFront: boolean;
  chatView: RefObject<ChatViewHandle | null>;
}

/** The list asks for an older page once it has grown. One of which nothing is shown or left is followed by the next at once. */
function useHiddenPages(latest: RefObject<Options>): void {
  const oldestId = latest.current.items?.[0]?.id;
  const before = useRef<{oldestId?: string; oldestShown?: string}>(undefined);
  useEffect(() => {
    const {entries, hasMore, loadPreviousMessages} = latest.current;
    const oldestShown = entries.at(-1)?._id;
    // A list that comes back after it was hidden has not grown.
    const isSame = before.current && before.current.oldestId === oldestId;
    const isHidden = !isSame && before.current?.oldestShown === oldestShown;
    before.current = {oldestId, oldestShown};
    if (!isHidden || !hasMore) return;
    // By then the page that has just come is done with.
    const timer = setTimeout(loadPreviousMessages);
    return () => clearTimeout(timer);
  }, [latest, oldestId]);
}

/** How the list of messages is scrolled, and what follows from what is on screen. */
export function useMessageList(options: Options) {
  const latest = useLatest(options);
  const {isLandscape} = useOrientation();
  const latestIsLandscape = useLatest(isLandscape);
  const latestFocus = useLatest(useMoveFocus());
  const dividerRef = useRef<View>(null);
  const messageContainerRef = useRef<MessageList>(null);
  const [scroll] = useState(() => createListScroll(() => latest.current.chatView.current?.scrollToBottom()));
  useEffect(() => scroll.stop, [scroll]);
  const [isFocused, setFocused] = useState(false);
  /** Phones tell of a button only when a keyboard with keys has led there. */
  const focusedOnPhone = useRef<View>(undefined);
  const fieldInView = useFieldInView({
    getField: () => (scroll.getHeldField() as View | undefined) ?? focusedOnPhone.current,
    getArea: () => messageContainerRef.current?.getNativeScrollRef?.() as View | undefined,
    moveDown(way) {
      scroll.endReturn();
      messageContainerRef.current?.scrollToOffset({offset: scroll.getOffset() + way, animated: false});
    },
  });
  useHiddenPages(latest);

  // The list takes its handlers once and for all, so they read what holds at the moment.
  const [fixed] = useState(() => {
    const list = () => messageContainerRef.current;
    const see = createDelayedStep(() => {
      latest.current.removeUnreadMessagesDivider(DIVIDER_GOES_AFTER);
      latest.current.markNotificationRead(READ_AFTER);
      scroll.showUnreadPill(false);
    });
    let isDividerInView = false;

    /** Who has the unread divider in sight, or stands at the newest message, has found what is new. */
    function noteSeen(): void {
      const isSeen = latest.current.isInFront && (isDividerInView || scroll.isAtNewest());
      if (!isSeen) see.cancel();
      else if (!see.isPending()) see.after(SEEN_AFTER);
    }

    const onScroll: MessageListProps['onScroll'] = event => {
      scroll.onScroll(event);
      fieldInView.awaitRest();
      noteSeen();
    };

    function showDivider(): void {
      const index = latest.current.entries.findIndex(isUnreadDivider);
      if (index < 0) return;
      list()?.scrollToIndex({index, viewPosition: 1, viewOffset: -10, animated: !prefersStillness()});
      latestFocus.current(dividerRef);
    }

    const listProps: MessageListProps = {
      style: styles.list,
      // The keyboard scrolls it.
      tabIndex: 0,
      initialNumToRender: 10,
      windowSize: 15,
      onEndReachedThreshold: OLDER_PAGE_AT,
      removeClippedSubviews: false,
      // A browser takes every scroll for a drag.
      keyboardDismissMode: platform.isAndroid || platform.isWeb ? 'none' : 'on-drag',
      keyboardShouldPersistTaps: 'handled',
      showsVerticalScrollIndicator: false,
      scrollEventThrottle: 16,
      onScroll,
      onScrollBeginDrag() {
        scroll.endReturn();
        fieldInView.stop();
      },
      onLayout: () => fieldInView.keep(),
      onMomentumScrollEnd: onScroll,
      // Android would look for it where it would be, were the list not turned, and scroll there with each letter.
      scrollsChildToFocus: false,
      onFocus({target}) {
        scroll.holdFocusedField();
        setFocused(true);
        if (!isListTurned) return;
        focusedOnPhone.current = target as unknown as View;
        fieldInView.keep();
      },
      onBlur() {
        focusedOnPhone.current = undefined;
        setFocused(false);
      },
      viewabilityConfig: {viewAreaCoveragePercentThreshold: 0},
      onViewableItemsChanged({viewableItems}: {viewableItems: ViewToken<ListEntry>[]}) {
        const inView = viewableItems.map(({item}) => item);
        scroll.state.set({firstMessageInView: inView.findLast(({createdAt}) => createdAt !== undefined)});
        // A tall message that comes in below moves the divider through the screen before the list has made up for it.
        isDividerInView = inView.some(isUnreadDivider);
        noteSeen();
      },
      /** Rows far away have no known place yet: go to where it should be, and look again. */
      onScrollToIndexFailed({averageItemLength, index}: ScrollFailure) {
        list()?.scrollToOffset({offset: averageItemLength * index, animated: false});
        setTimeout(showDivider, RETRY_AFTER);
      },
    };

    const scrollHelpers: ChatScrollHelpers = {
      keepFieldInView: fieldInView.keep,
      scrollChatView(offset) {
        list()?.scrollToOffset({offset, animated: !prefersStillness()});
        fieldInView.keep();
      },
      calculateScrollOffset(pageY, isKeyboardShown) {
        const [portrait, landscape] = isKeyboardShown ? [200, 100] : [500, 200];
        return scroll.getOffset() - pageY + (latestIsLandscape.current ? landscape : portrait);
      },
    };

    let footerHeight = 0;

    return {
      loadEarlier(): void {
        if (latest.current.hasMore) latest.current.loadPreviousMessages();
      },
      /** Whatever comes and goes below the list, the line that is being read stays where it is. */
      onFooterLayout({nativeEvent}: LayoutChangeEvent): void {
        const {height} = nativeEvent.layout;
        const growth = height - footerHeight;
        footerHeight = height;
        if (!isListTurned || growth === 0 || scroll.isNearNewest()) return;
        list()?.scrollToOffset({offset: scroll.getOffset() + growth, animated: false});
      },
      listProps,
      noteSeen,
      stop() {
        see.cancel();
        fieldInView.stop();
      },
      scrollHelpers,
      scrollToUnread() {
        if (latest.current.conversationUnreadCount) showDivider();
      },
    };
  });

  const {conversationId, isInQueue, isInFront} = options;
  // biome-ignore lint/correctness/useExhaustiveDependencies: what was not seen may be, once the screen is in front
  useEffect(() => {
    fixed.noteSeen();
    return fixed.stop;
  }, [fixed, isInFront]);

  const listViewProps = useMemo<MessageListProps>(
    () => ({
      ...fixed.listProps,
      contentContainerStyle: styles.listContentContainer,
      // What is being read stays where it is when something comes in below, and so does what is being filled in.
      maintainVisibleContentPosition: {
        minIndexForVisible: 0,
        autoscrollToTopThreshold: isFocused ? undefined : NEAR_NEWEST,
      },
      ListHeaderComponent: isInQueue ? createElement(QueuePositionBanner, {conversationId}) : undefined,
    }),
    [fixed, conversationId, isInQueue, isFocused],
  );
  return {...fixed, scroll, dividerRef, messageContainerRef, listViewProps, isFocused};
}
