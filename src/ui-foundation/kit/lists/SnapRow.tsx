import {
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {type NativeScrollEvent, type ScrollView, type StyleProp, View, type ViewStyle} from 'react-native';
import {coveredScene} from '../../../platform/accessibility/accessibility';
import {prefersStillness} from '../../animation/prefersStillness';
import {AccessibleScrollView} from '../accessible/views';
import {getRestingOffset, getVisibleItems, type SnapGeometry} from './snapGeometry';
import {readOffset, snapProps, snappedItemStyle, toScrollPosition} from './snapping';

export interface SnapRowHandle {
  scrollToItem(index: number): void;
}

export interface SnapRowProps<Item> {
  ref?: Ref<SnapRowHandle>;
  items: readonly Item[];
  keyOf(item: Item, index: number): string;
  /** What is not in view is out of reach for the keyboard and for screen readers. */
  renderItem(item: Item, index: number, isInView: boolean): ReactNode;
  /** Of the row on the screen. When it changes, the items in view stay there. */
  width: number;
  itemWidth: number;
  gap?: number;
  /** How far from the beginning of the row each item comes to rest, where there is room for that. */
  restingInset?: number;
  /** The item that is in view at first. */
  initialIndex?: number;
  /** Called with the indices of the items that are wholly in view. While one item makes way for the next there are none: that is not told. */
  onVisibleItemsChange?(indices: readonly number[]): void;
  /** A row that doesn't snap scrolls freely, and its items stay in reach. */
  snaps?: boolean;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}

/** No scroll event for so long means that the row has come to rest. Browsers don't tell. */
const REST = 150;

/** A busy device may only not have told yet that the row moves. Before it draws again, it does. */
function onceAtRest(callback: () => void): () => void {
  let frame = 0;
  const timer = setTimeout(() => {
    frame = requestAnimationFrame(callback);
  }, REST);
  return () => {
    clearTimeout(timer);
    cancelAnimationFrame(frame);
  };
}

const isSame = (one: readonly number[], other: readonly number[]) =>
  one.length === other.length && one.every((index, place) => index === other[place]);

/** Items side by side, swiped through one at a time: the pages of the media preview, the cards of a carousel. */
export function SnapRow<Item>({
  ref,
  items,
  keyOf,
  renderItem,
  width,
  itemWidth,
  gap = 0,
  restingInset = 0,
  initialIndex = 0,
  onVisibleItemsChange,
  snaps = true,
  style,
  contentContainerStyle,
  testID,
}: SnapRowProps<Item>) {
  const geometry: SnapGeometry = {itemCount: items.length, width, itemWidth, gap, restingInset};
  const scroller = useRef<ScrollView>(null);
  const offset = useRef(0);
  const [visibleItems, setVisibleItems] = useState<readonly number[]>([initialIndex]);
  /** Where the row is being moved to. The items that pass by on the way there don't count. */
  const target = useRef<number>(undefined);
  const mustPlace = useRef(false);
  const stopWaiting = useRef(() => {});
  useEffect(() => () => stopWaiting.current(), []);

  const place = (index: number, animated: boolean) => {
    target.current = index;
    // The rest of an earlier move is no longer to come.
    stopWaiting.current();
    const x = toScrollPosition(getRestingOffset(geometry, index), geometry);
    scroller.current?.scrollTo({x, animated});
  };

  const report = (mustTell = false) => {
    const visible = getVisibleItems(geometry, offset.current);
    if (visible.length === 0 || (target.current !== undefined && !visible.includes(target.current))) return;
    target.current = undefined;
    if (isSame(visible, visibleItems) && !mustTell) return;
    setVisibleItems(visible);
    onVisibleItemsChange?.(visible);
  };

  const comeToRest = useEffectEvent(() => {
    // Whoever has sent the row elsewhere has to know that it was stopped on the way.
    const isStopped = target.current !== undefined;
    target.current = undefined;
    report(isStopped);
  });

  const follow = (event: NativeScrollEvent) => {
    offset.current = readOffset(event);
    stopWaiting.current();
    stopWaiting.current = onceAtRest(comeToRest);
    report();
  };

  const keepPlace = useEffectEvent(() => {
    // Measures may change while the row is still on its way.
    const first = target.current ?? visibleItems[0] ?? 0;
    mustPlace.current = true;
    place(first, false);
    // A row that stands there already doesn't scroll, but may show more or fewer items than before.
    if (getRestingOffset(geometry, first) === offset.current) report();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the row is placed anew when its measures change
  useLayoutEffect(() => keepPlace(), [width, itemWidth, restingInset]);

  useImperativeHandle(ref, () => ({scrollToItem: index => place(index, !prefersStillness())}));

  const {style: snapStyle, ...snapping} = snaps ? snapProps(geometry, visibleItems[0] ?? 0) : {};
  const frame = {width: itemWidth, marginEnd: gap};
  return (
    <AccessibleScrollView
      horizontal
      ref={scroller}
      testID={testID}
      showsHorizontalScrollIndicator={false}
      bounces={false}
      overScrollMode="never"
      scrollEventThrottle={16}
      onScroll={event => follow(event.nativeEvent)}
      // Phones know the new measures of the content only now.
      onContentSizeChange={() => {
        if (mustPlace.current) place(target.current ?? visibleItems[0] ?? 0, false);
        mustPlace.current = false;
      }}
      style={[snapStyle, style]}
      contentContainerStyle={contentContainerStyle}
      {...snapping}
    >
      {items.map((item, index) => {
        const isInView = visibleItems.includes(index);
        return (
          <View
            key={keyOf(item, index)}
            style={[frame, index === items.length - 1 && lastItem, snaps && snappedItemStyle]}
            {...(snaps && coveredScene(!isInView))}
          >
            {renderItem(item, index, isInView)}
          </View>
        );
      })}
    </AccessibleScrollView>
  );
}

const lastItem = {marginEnd: 0};
