import {type Ref, useCallback} from 'react';
import {type CellRendererProps, FlatList, type FlatListProps, View, type ViewStyle} from 'react-native';
import {correctScrolling} from './turnedScrolling';

interface ScrollableList {
  getScrollableNode?(): HTMLElement | null;
}

/** Lets the keyboard and screen readers go through the rows from top to bottom, where the browser can do that. */
const readsByOrder = {readingFlow: 'source-order'} as ViewStyle;
const readsAs = (order: number) => ({readingOrder: String(order)}) as ViewStyle;

/** The first row stands at the bottom, with only the list's header below it. */
function Cell<T>({index, style, children, onLayout, onFocusCapture}: CellRendererProps<T>) {
  const props = {onLayout, onFocusCapture};
  return (
    <View {...props} style={[style, readsAs(-1 - index)]}>
      {children}
    </View>
  );
}

/** The list for content that its owner has turned upside down, so that offset 0 is at the bottom. */
export function InvertedList<T>({
  ref,
  contentContainerStyle,
  ...props
}: FlatListProps<T> & {ref?: Ref<FlatList<T>>}) {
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
    <FlatList
      {...props}
      ref={attach}
      CellRendererComponent={Cell}
      contentContainerStyle={[contentContainerStyle, readsByOrder]}
    />
  );
}
