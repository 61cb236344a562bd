/*
 * Turns the creation time of a message into a date line, or into nothing when the message has no
 * time or falls on the same day as its older neighbour. The time is formatted with the given
 * pattern and the locale from the chat context, and the resulting text is put into one of two
 * wrappers, plain or animated. Both take the same ref and style, so an owner can measure or move
 * the date without knowing which one is drawn. Nothing is kept between draws.
 */
import {memo, type Ref} from 'react';
import {Animated, type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native';
import {formatDate} from '../../../locales/dates';
import type {ListEntry} from '../../../templates/types';
import {UNSPOKEN} from '../../../ui-foundation/a11y/settings';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {type Edges, SafeAreaView} from '../../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {isSameDate} from '../messageListRules';
import {messagesViewStyles} from '../messagesViewStyles';
import {useChatContext} from './ChatContext';

export interface DayProps {
  currentMessage?: ListEntry;
  /** The older neighbour. On the same day no date is drawn. */
  previousMessage?: ListEntry;
  /** For example "ddd, MMM D". */
  dateFormat?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Where this holds animated values, `animated` must be set as well, since the plain view is
   * handed the same style through a mere cast.
   */
  wrapperStyle?: Animated.WithAnimatedValue<StyleProp<ViewStyle>>;
  textStyle?: StyleProp<TextStyle>;
  wrapperRef?: Ref<View>;
  /** The wrapper's style holds animated values. */
  animated?: boolean;
  insetEdges?: Edges;
  testID?: string;
}

const styles = StyleSheet.create({
  container: {alignItems: 'center', justifyContent: 'center', marginTop: 5, marginBottom: 10},
});

/**
 * One shared array, so that the default is the same object at each draw.
 */
const NO_EDGES: Edges = [];

/** The date above the first message of a day. */
export const Day = memo(function Day({
  currentMessage,
  previousMessage,
  dateFormat = 'MMM D, YYYY',
  containerStyle,
  wrapperStyle = messagesViewStyles.dayWrapper,
  textStyle = messagesViewStyles.dayText,
  wrapperRef,
  animated = false,
  insetEdges = NO_EDGES,
  testID = testConstants.day,
}: DayProps) {
  const {getLocale} = useChatContext();
  const createdAt = currentMessage?.createdAt;
  // Compared with undefined, so a time of 0 still gives a date. The return has to stay below the
  // context hook, because hooks must run in the same order at each draw.
  if (createdAt === undefined || isSameDate(createdAt, previousMessage?.createdAt)) return null;

  const text = (
    <Accessibility.Text id={testID} accessibilityConfig={UNSPOKEN} style={textStyle}>
      {formatDate(createdAt, dateFormat, getLocale())}
    </Accessibility.Text>
  );
  return (
    <SafeAreaView edges={insetEdges} style={[styles.container, containerStyle]}>
      {animated ? (
        <Animated.View ref={wrapperRef} style={wrapperStyle}>
          {text}
        </Animated.View>
      ) : (
        <View ref={wrapperRef} style={wrapperStyle as StyleProp<ViewStyle>}>
          {text}
        </View>
      )}
    </SafeAreaView>
  );
});
