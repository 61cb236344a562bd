import {type RefObject, useEffect, useState} from 'react';
import type {NativeScrollEvent, NativeSyntheticEvent, View} from 'react-native';
import {keyboard} from '../platform/input/keyboard';
import {useKeyboardListener, useKeyboardVisibility} from '../ui-foundation/contexts/keyboard';
import {useOrientation} from '../ui-foundation/contexts/orientation';
import type {FormPieces} from './Form';
import {measureFieldLayoutAndScroll, measureFieldTop, type ScrollViewRef} from './fieldScroll';

const NOT_COVERED = -1;

/** How much of a view the keyboard covers, and the threshold; -1 while it covers nothing. */
export function useKeyboardOverlapOffset({
  ref,
  threshold = 0,
}: {
  ref: RefObject<unknown>;
  threshold?: number;
}): number {
  const [overlap, setOverlap] = useState(NOT_COVERED);
  const [keyboardHeight, setKeyboardHeight] = useState(0);
  useKeyboardListener((_, height) => setKeyboardHeight(height));
  const {dimensions} = useOrientation();

  useEffect(() => {
    if (!keyboardHeight) return;
    const measure = () =>
      (ref.current as View | null)?.measureInWindow((_x, y, _width, height) => {
        const room = dimensions.height - y - height;
        if (room > 0 && keyboardHeight > room) setOverlap(keyboardHeight - room + threshold);
      });
    // By the second frame, a page that makes room for the keyboard has done so.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(measure);
    });
    return () => {
      cancelAnimationFrame(frame);
      setOverlap(NOT_COVERED);
    };
  }, [keyboardHeight, dimensions.height, ref, threshold]);
  return overlap;
}

type Fields = FormPieces['fields'];

/** The field that came to show last; an empty text until there is one. */
export function useAddedFieldName(fields: Fields): string {
  const [last, setLast] = useState<{fields: Fields; added: string}>({fields: [], added: ''});
  if (fields === last.fields) return last.added;
  const known = new Set(last.fields.map(({fieldName}) => fieldName));
  const added = fields.length > known.size && fields.find(({fieldName}) => !known.has(fieldName))?.fieldName;
  const next = {fields, added: added || last.added};
  setLast(next);
  return next.added;
}

interface ScrolledFields extends Pick<FormPieces, 'fields' | 'fieldsRefs'> {
  scrollViewRef: ScrollViewRef;
}

/**
 * For a page that scrolls the fields of a form: brings each field into view that comes to show, beginning with the first.
 * What it returns is for the scroll view, and the room to leave below the fields while there is a keyboard.
 */
export function useFormFieldScroll({fields, fieldsRefs, scrollViewRef}: ScrolledFields) {
  const added = useAddedFieldName(fields);
  const isShown = fields.some(({fieldName}) => fieldName === added);
  useEffect(() => {
    if (!isShown) return;
    const frame = requestAnimationFrame(() =>
      measureFieldLayoutAndScroll(fieldsRefs.current[added], scrollViewRef),
    );
    return () => cancelAnimationFrame(frame);
  }, [added, isShown, fieldsRefs, scrollViewRef]);

  const covered = useKeyboardOverlapOffset({ref: scrollViewRef, threshold: 5});
  const {isLandscape} = useOrientation();
  const {isKeyboardVisible} = useKeyboardVisibility();
  const isLow = isLandscape && isKeyboardVisible;
  const [missing, setMissing] = useState(0);
  const roomBelow = isLow ? missing : 0;
  const overlappingOffset = covered === NOT_COVERED ? roomBelow : covered;

  /** Where there is hardly any height, the field that is being filled in can have all of it. */
  const onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (!isLow) return;
    const {contentSize, layoutMeasurement} = nativeEvent;
    const farthest = contentSize.height - overlappingOffset - layoutMeasurement.height;
    const focused = keyboard.focusedField() as View | undefined;
    measureFieldTop(focused, scrollViewRef, top => setMissing(Math.max(0, top - farthest)));
  };
  return {onScroll, overlappingOffset};
}
