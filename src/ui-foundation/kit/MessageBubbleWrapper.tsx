import type {ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {StyleSheet} from './styles/StyleSheet';

interface MessageBubbleWrapperProps {
  position?: 'left' | 'right';
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const styles = StyleSheet.create({
  side: {flexShrink: 1, flexDirection: 'row'},
  start: {justifyContent: 'flex-start'},
  end: {justifyContent: 'flex-end'},
});

/** Holds the body of a message at its side: incoming ones where lines begin, the user's own where they end. */
export function MessageBubbleWrapper({position = 'left', style, children}: MessageBubbleWrapperProps) {
  return (
    <View style={[styles.side, position === 'right' ? styles.end : styles.start, style]}>{children}</View>
  );
}
