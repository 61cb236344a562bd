import type {ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {MessagePosition} from '../../../templates/types';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';

interface MessageProps {
  position: MessagePosition;
  containerStyle?: Record<MessagePosition, StyleProp<ViewStyle>>;
  /** Above the row. */
  day?: ReactNode;
  avatar?: ReactNode;
  children?: ReactNode;
}

const styles = StyleSheet.create({
  left: {flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'flex-start'},
  right: {flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'flex-end'},
  /** A long bubble wraps instead of pushing the avatar off the row. */
  bubble: {flexDirection: 'row', flexShrink: 1},
});

/** One row: the date when a new day begins, and the bubble with the sender's picture at the outer side. */
export function Message({position, containerStyle, day, avatar, children}: MessageProps) {
  const bubble = <View style={styles.bubble}>{children}</View>;
  return (
    <View>
      {day}
      <View style={[styles[position], containerStyle?.[position]]}>
        {position === 'left' && avatar}
        {bubble}
        {position === 'right' && avatar}
      </View>
    </View>
  );
}
