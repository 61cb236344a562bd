import type {RefObject} from 'react';
import type {ScrollView, View} from 'react-native';

export type ScrollViewRef = RefObject<ScrollView | null>;

export const getScrolledContent = ({current}: ScrollViewRef) =>
  (current as (ScrollView & {getInnerViewRef(): View | null}) | null)?.getInnerViewRef();

export function scrollToTargetOffset({
  scrollViewRef,
  offset,
}: {
  scrollViewRef: ScrollViewRef;
  offset: number;
}) {
  scrollViewRef.current?.scrollTo({y: Math.max(0, offset), animated: false});
}

/** How far below the beginning of what the view scrolls a field stands. */
export function measureFieldTop(
  field: View | null | undefined,
  scrollViewRef: ScrollViewRef,
  onMeasured: (top: number) => void,
): void {
  const content = getScrolledContent(scrollViewRef);
  if (field && content) field.measureLayout(content, (_x, y) => onMeasured(y));
}

/** Scrolls a field to the top of the view that it stands in. */
export function measureFieldLayoutAndScroll(
  field: View | null | undefined,
  scrollViewRef: ScrollViewRef,
  offset = 0,
): void {
  measureFieldTop(field, scrollViewRef, top => scrollToTargetOffset({scrollViewRef, offset: top + offset}));
}
