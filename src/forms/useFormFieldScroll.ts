import {type RefObject, useEffect, useRef} from 'react';
import type {ScrollView, View} from 'react-native';
import type {FormPieces} from './Form';

/** Scrolls a field to the top of the view that it stands in. */
export function measureFieldLayoutAndScroll(
  field: View | null | undefined,
  scrollViewRef: RefObject<ScrollView | null>,
  offset = 0,
): void {
  const scrollView = scrollViewRef.current as (ScrollView & {getInnerViewRef(): View | null}) | null;
  const content = scrollView?.getInnerViewRef();
  if (!field || !content) return;
  field.measureLayout(content, (_x, y) => scrollView?.scrollTo({y: y + offset, animated: false}));
}

interface ScrolledFields extends Pick<FormPieces, 'fields' | 'fieldsRefs'> {
  scrollViewRef: RefObject<ScrollView | null>;
}

/** For a page that scrolls the fields of a form: brings each field into view that comes to show. It begins with the first. */
export function useFormFieldScroll({fields, fieldsRefs, scrollViewRef}: ScrolledFields): void {
  const shown = useRef<readonly string[]>([]);
  useEffect(() => {
    const names = fields.map(({fieldName}) => fieldName);
    const added = names.length > shown.current.length && names.find(name => !shown.current.includes(name));
    shown.current = names;
    if (!added) return;
    const frame = requestAnimationFrame(() =>
      measureFieldLayoutAndScroll(fieldsRefs.current[added], scrollViewRef),
    );
    return () => cancelAnimationFrame(frame);
  }, [fields, fieldsRefs, scrollViewRef]);
}
