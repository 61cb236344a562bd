/*
 * Wraps ChatMessageText in a coloured, rounded box whose side, colours and corners follow the
 * position of the message. The theme supplies the fixed styles, while the greatest width comes
 * from a hook at render time. All props are passed on to the text unchanged.
 */
import {memo} from 'react';
import type {ViewStyle} from 'react-native';
import {useChatMessageMaxWidth} from '../../shell/attachments/messageWidths';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';
import {
  getChatMessagePrimaryBorderRadius,
  getChatMessageSecondaryBorderRadius,
} from '../../ui-foundation/theme/tokens';
import {ChatMessageText, type ChatMessageTextProps} from './ChatMessageText';

const styles = StyleSheet.generate(({styles: theme}) => {
  const {chatMessage} = theme;
  const {primary, secondary} = chatMessage;
  // The padding of the theme is spread last, so it would win over anything set above it.
  const bubble: ViewStyle = {
    borderWidth: 1,
    flexShrink: 1,
    // Letters can carry signs without end.
    overflow: 'hidden',
    ...stylePickers.padding(chatMessage),
  };
  // The keys must match the values of the position, which picks the style directly. On the left a
  // missing border colour falls back to the background, so the border keeps its width without
  // being seen.
  return {
    left: {
      ...bubble,
      ...getChatMessageSecondaryBorderRadius(theme),
      alignSelf: 'flex-start',
      backgroundColor: secondary.backgroundColor,
      borderColor: secondary.borderColor ?? secondary.backgroundColor,
    },
    right: {
      ...bubble,
      ...getChatMessagePrimaryBorderRadius(theme),
      alignSelf: 'flex-end',
      backgroundColor: primary.backgroundColor,
      borderColor: primary.borderColor,
    },
  };
});

/** A text in its bubble, on the side of who wrote it. */
export const ChatTextBubble = memo(function ChatTextBubble(props: ChatMessageTextProps) {
  const maxWidth = useChatMessageMaxWidth();
  return (
    <Accessibility.View
      id={testConstants.liveChatMessage + (props.currentMessage?.text ?? '')}
      style={[styles[props.position], {maxWidth}]}
    >
      <ChatMessageText {...props} />
    </Accessibility.View>
  );
});
