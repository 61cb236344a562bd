import {
  type ReactElement,
  type Ref,
  startTransition,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {type FlatList, type FlatListProps, ScrollView, type ViewToken} from 'react-native';
import {keyboard} from '../input/keyboard';
import {followRows, guessPlace, moveWindow, openWindow} from './rowWindow';

/** A browser can begin a list at its bottom, and then keeps the line that is being read in its place. */
export const isListTurned = false;

interface InvertedListProps<Row>
  extends Omit<FlatListProps<Row>, 'data' | 'renderItem' | 'keyExtractor' | 'ListHeaderComponent'> {
  data: readonly Row[];
  renderItem: (row: {item: Row; index: number}) => ReactElement;
  keyExtractor: (row: Row, index: number) => string;
  ListHeaderComponent?: ReactElement;
  ref?: Ref<FlatList<Row>>;
}

/** Only what scrolls is turned: the rows themselves stand in the page as they are read. */
const beginsAtBottom = {flexDirection: 'column-reverse'} as const;

/**
 * The page doesn't paint a row anew because others move. Shadows and rings of the focus reach beyond a row; a browser that
 * would cut them off paints a little more.
 */
const rowStyle = globalThis.CSS?.supports('overflow-clip-margin', '1px')
  ? {contain: 'content', overflowClipMargin: 24}
  : {contain: 'layout style'};

/**
 * A list that begins at the bottom, where its offset is 0. The browser lays out its rows; they are measured only when
 * the list is scrolled or changes its size.
 *
 * Rows that aren't in the page leave empty boxes: when a padding changes, the browser doesn't keep the line that is read in
 * its place if something else comes in the same moment.
 */
export function InvertedList<Row>({
  ref,
  data,
  renderItem,
  keyExtractor,
  ListHeaderComponent,
  style,
  onScroll,
  onScrollBeginDrag,
  onFocus,
  onEndReached,
  onEndReachedThreshold,
  onViewableItemsChanged,
  onScrollToIndexFailed,
  ...scrollProps
}: InvertedListProps<Row>) {
  const scroller = useRef<HTMLElement>(null);
  const rowArea = useRef<HTMLDivElement>(null);
  const [heights] = useState(() => new Map<string, number>());
  const told = useRef({inView: [] as readonly ViewToken<Row>[], contentHeight: 0});

  /** The user sees the first rows, and has hold of none. */
  const isAtBegin = () =>
    scroller.current?.scrollTop === 0 && !rowArea.current?.contains(document.activeElement);

  const [shown, setShown] = useState(() => ({data, window: openWindow(data.length)}));
  let {window} = shown;
  if (shown.data !== data) {
    const oldest = data.at(-1);
    const oldestBefore = shown.data.at(-1);
    const isSameEnd = oldest && oldestBefore && keyExtractor(oldest, 0) === keyExtractor(oldestBefore, 0);
    window = followRows(window, isSameEnd ? data.length - shown.data.length : 0, data.length, isAtBegin);
    setShown({data, window});
  }

  /** Where things are, counted upwards from where the first row of the list begins. */
  function measure() {
    const list = scroller.current;
    const rows = ([...(rowArea.current?.children ?? [])] as HTMLElement[]).slice(1, -1).reverse();
    if (!list || !rowArea.current || rows.length === 0) return undefined;
    const height = rowArea.current.offsetHeight;
    const endOf = (row: HTMLElement) => height - row.offsetTop;
    const beginOf = (row: HTMLElement) => endOf(row) - row.offsetHeight;
    const from = rowArea.current.getBoundingClientRect().bottom - list.getBoundingClientRect().bottom;
    const to = from + list.clientHeight;
    return {list, rows, endOf, beginOf, from, to};
  }
  type Places = NonNullable<ReturnType<typeof measure>>;

  function tellRowsInView({rows, endOf, beginOf, from, to}: Places): void {
    const before = told.current.inView;
    const inView = rows.flatMap((row, position) => {
      if (endOf(row) <= from || beginOf(row) >= to) return [];
      const index = window.first + position;
      return [{item: data[index], index, key: keyExtractor(data[index], index), isViewable: true}];
    });
    told.current.inView = inView;
    const came = inView.filter(({key}) => !before.some(token => token.key === key));
    const went = before.filter(({key}) => !inView.some(token => token.key === key));
    const changed = [...came, ...went.map(token => ({...token, isViewable: false}))];
    if (changed.length > 0) onViewableItemsChanged?.({viewableItems: inView, changed});
  }

  function moveOn({rows, endOf, from, to}: Places): void {
    const end = endOf(rows[rows.length - 1]);
    const rowAt = (index: number): HTMLElement | undefined => rows[index - window.first];
    const next = moveWindow(window, {
      from,
      to,
      end,
      count: data.length,
      heightOf(index) {
        const key = keyExtractor(data[index], index);
        const row = rowAt(index);
        // To the fraction of a pixel, which many rows add up.
        if (row) heights.set(key, Number.parseFloat(getComputedStyle(row).height));
        return heights.get(key);
      },
      isKept: index => Boolean(rowAt(index)?.contains(document.activeElement)),
    });
    if (next === window) return;
    const show = () => setShown({data, window: next});
    const margin = (to - from) / 2;
    const isGapNear = window.before > from - margin || end < to + margin;
    // What nobody sees soon must not hold up the scrolling.
    if (isGapNear) show();
    else startTransition(show);
  }

  function tellEnd({list, rows, endOf, to}: Places): void {
    const distanceFromEnd = endOf(rows[rows.length - 1]) - to;
    const threshold = (onEndReachedThreshold ?? 0) * list.clientHeight;
    const isNearEnd = window.last === data.length - 1 && distanceFromEnd <= threshold;
    const {contentHeight} = told.current;
    told.current.contentHeight = isNearEnd ? list.scrollHeight : 0;
    if (isNearEnd && contentHeight !== list.scrollHeight) onEndReached?.({distanceFromEnd});
  }

  /** A browser keeps in its place what the user writes in, but not at the very end: there it follows what comes in. */
  function leaveEnd(): void {
    const list = scroller.current;
    const field = keyboard.focusedField();
    if (list && list.scrollTop > -1 && field instanceof Node && list.contains(field)) list.scrollTop = -1;
  }

  function update(): void {
    leaveEnd();
    const places = measure();
    if (!places) return;
    tellRowsInView(places);
    moveOn(places);
    tellEnd(places);
  }

  const scrollToOffset = ({offset, animated}: {offset: number; animated?: boolean | null}) =>
    scroller.current?.scroll({top: -offset, behavior: animated === false ? 'auto' : 'smooth'});

  useImperativeHandle(ref, () => {
    const handle: Pick<
      FlatList<Row>,
      'getScrollableNode' | 'getNativeScrollRef' | 'scrollToOffset' | 'scrollToIndex'
    > = {
      getScrollableNode: () => scroller.current,
      getNativeScrollRef: () =>
        scroller.current as unknown as ReturnType<FlatList<Row>['getNativeScrollRef']>,
      scrollToOffset,
      scrollToIndex({index, animated, viewPosition = 0, viewOffset = 0}) {
        const places = measure();
        if (!places) return;
        const {list, rows, beginOf, endOf, from} = places;
        const row = rows[index - window.first];
        if (!row) {
          const heightOf = (at: number) => heights.get(keyExtractor(data[at], at));
          const place = guessPlace(window, index, {end: endOf(rows[rows.length - 1]), heightOf});
          const averageItemLength = place / Math.max(index, 1);
          onScrollToIndexFailed?.({index, averageItemLength, highestMeasuredFrameIndex: window.last});
          return;
        }
        const room = list.clientHeight - row.offsetHeight;
        const distance = beginOf(row) - from - viewPosition * room - viewOffset;
        scrollToOffset({offset: distance - list.scrollTop, animated});
      },
    };
    return handle as FlatList<Row>;
  });

  // The last event of a scroll comes after the drawing that its handler belongs to.
  const latestUpdate = useRef(update);
  useLayoutEffect(() => {
    latestUpdate.current = update;
  });
  useEffect(() => {
    const sizes = new ResizeObserver(() => latestUpdate.current());
    for (const node of [scroller.current, rowArea.current]) if (node) sizes.observe(node);
    return () => sizes.disconnect();
  }, []);
  // Rows that are not in the page yet do not change its size.
  const hasMore = window.last < data.length - 1;
  useEffect(() => {
    if (!hasMore) return;
    const frame = requestAnimationFrame(() => latestUpdate.current());
    return () => cancelAnimationFrame(frame);
  }, [hasMore]);

  const takeHold = {onWheel: onScrollBeginDrag, onTouchMove: onScrollBeginDrag, onKeyDown: onScrollBeginDrag};
  return (
    <ScrollView
      {...scrollProps}
      {...(takeHold as object)}
      ref={scroller as unknown as Ref<ScrollView>}
      style={[style, beginsAtBottom]}
      onFocus={event => {
        leaveEnd();
        onFocus?.(event);
      }}
      onScroll={event => {
        const {x, y} = event.nativeEvent.contentOffset;
        onScroll?.({...event, nativeEvent: {...event.nativeEvent, contentOffset: {x, y: -y}}});
        latestUpdate.current();
      }}
    >
      <div ref={rowArea} style={{position: 'relative'}}>
        <div style={{height: window.after}} />
        {data
          .slice(window.first, window.last + 1)
          .map((item, position) => {
            const index = window.first + position;
            return (
              <div key={keyExtractor(item, index)} style={rowStyle}>
                {renderItem({item, index})}
              </div>
            );
          })
          .reverse()}
        <div style={{height: window.before}} />
      </div>
      {ListHeaderComponent}
    </ScrollView>
  );
}
