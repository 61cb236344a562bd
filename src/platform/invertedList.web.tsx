import {createContext, type Ref, useCallback, useContext, useEffect, useRef, useState} from 'react';
import {
  type CellRendererProps,
  FlatList,
  type FlatListProps,
  type LayoutChangeEvent,
  View,
  type ViewStyle,
} from 'react-native';
import {createListeners} from './listeners';
import {correctScrolling} from './turnedScrolling';

interface ScrollableList {
  getScrollableNode?(): HTMLElement | null;
}

/** Lets the keyboard and screen readers go through the rows from top to bottom, where the browser can do that. */
const readsByOrder = {readingFlow: 'source-order'} as ViewStyle;
const readsAs = (order: number) => ({readingOrder: String(order)}) as ViewStyle;

const ContentResized = createContext(createListeners<void>());

/**
 * One row. The first stands at the bottom, with only the list's header below it. A browser tells a row's size and not
 * that it has moved, which the list must know too: it finds out by the places of its rows which of them are in view.
 */
function Cell<T>({index, style, children, onLayout, onFocusCapture}: CellRendererProps<T>) {
  const contentResized = useContext(ContentResized);
  const cell = useRef<View>(null);
  const knownTop = useRef<number>(undefined);
  useEffect(
    () =>
      contentResized.subscribe(() => {
        const node = cell.current as unknown as HTMLElement | null;
        if (!node || node.offsetTop === knownTop.current) return;
        const {offsetLeft: x, offsetTop: y, offsetWidth: width, offsetHeight: height} = node;
        knownTop.current = y;
        onLayout?.({nativeEvent: {layout: {x, y, width, height}}} as LayoutChangeEvent);
      }),
    [contentResized, onLayout],
  );
  const props = {onLayout, onFocusCapture};
  return (
    <View {...props} ref={cell} style={[style, readsAs(-1 - index)]}>
      {children}
    </View>
  );
}

/** Scrolls on from where the list stands, which it may not have told yet. */
export function scrollListBy(
  list: ScrollableList | null | undefined,
  distance: number,
  _offset: number,
): void {
  const node = list?.getScrollableNode?.();
  if (node) node.scrollTop += distance;
}

/** The list for content that its owner has turned upside down, so that offset 0 is at the bottom. */
export function InvertedList<T>({
  ref,
  contentContainerStyle,
  ...props
}: FlatListProps<T> & {ref?: Ref<FlatList<T>>}) {
  const [contentResized] = useState(() => createListeners<void>());
  const attach = useCallback(
    (list: FlatList<T> | null) => {
      const release = list && correctScrolling((list as unknown as ScrollableList).getScrollableNode?.());
      const releaseOwner = typeof ref === 'function' ? ref(list) : undefined;
      if (ref && typeof ref === 'object') ref.current = list;
      return () => {
        release?.();
        if (typeof releaseOwner === 'function') releaseOwner();
        else if (typeof ref === 'function') ref(null);
        else if (ref) ref.current = null;
      };
    },
    [ref],
  );
  return (
    <ContentResized value={contentResized}>
      <FlatList
        {...props}
        ref={attach}
        CellRendererComponent={Cell}
        contentContainerStyle={[contentContainerStyle, readsByOrder]}
        onContentSizeChange={() => contentResized.emit()}
      />
    </ContentResized>
  );
}
