import {useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet, Text, type TextProps} from 'react-native';

/**
 * A browser puts the "…" behind the last line: out of sight where lines end at the edge, as English ones do in an Arabic
 * messenger. So lines that are cut off begin together.
 */
export function LinesOfText(props: TextProps) {
  const text = useRef<Text>(null);
  const [textAlign, setTextAlign] = useState<'left' | 'right'>();
  useLayoutEffect(() => {
    const element = text.current as unknown as HTMLElement | null;
    if (!element) return;
    const {direction, lineHeight} = getComputedStyle(element);
    // The letters of many fonts reach out of their line.
    const isCutOff = element.scrollHeight - element.clientHeight > 0.8 * Number.parseFloat(lineHeight);
    const start = direction === 'rtl' ? 'right' : 'left';
    setTextAlign(isCutOff ? start : undefined);
  });
  const isCentred = StyleSheet.flatten(props.style)?.textAlign === 'center';
  return <Text ref={text} {...props} style={[props.style, textAlign && !isCentred && {textAlign}]} />;
}
