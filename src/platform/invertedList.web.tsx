import {type Ref, useCallback} from 'react';
import {FlatList, type FlatListProps} from 'react-native';
import {correctScrolling} from './turnedScrolling';

interface ScrollableList {
  getScrollableNode?(): HTMLElement | null;
}

/** The list for content that its owner has turned upside down, so that offset 0 is at the bottom. */
export function InvertedList<T>({ref, ...props}: FlatListProps<T> & {ref?: Ref<FlatList<T>>}) {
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
  return <FlatList {...props} ref={attach} />;
}
