/*
 * Draws one message text in one of two ways. The text first goes through the rich-text conversion;
 * a non-empty result is handed to RichText, and an empty one leads to plain native text cut into
 * pieces by splitAtLinks. The side of the message picks the colours in both ways. The text
 * entities matter only in the plain way, since the rich one never receives them.
 */
import {Fragment, memo, useMemo} from 'react';
import {Text, type TextStyle} from 'react-native';
import type {TextEntity} from '../../core/records';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {linkProps} from '../../ui-foundation/html/linkProps';
import {toRichText} from '../../ui-foundation/html/markdown';
import {RichText} from '../../ui-foundation/html/RichText';
import {keepNumberDirection} from '../../ui-foundation/intl/numberDirection';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {withOpacity} from '../../ui-foundation/theme/colors';
import {withLineHeightMultiplier} from '../../ui-foundation/theme/fontScale';
import {
  getChatMessagePrimaryColor,
  getChatMessageSecondaryColor,
  styleVariablesGenerator,
} from '../../ui-foundation/theme/tokens';
import type {ListEntry, MessagePosition} from '../types';
import {splitAtLinks} from './links';
import {openUrl} from './urls';

export interface ChatMessageTextProps {
  currentMessage?: ListEntry & {text?: string};
  position: MessagePosition;
  /** Only what these name becomes a link. */
  textEntities?: readonly TextEntity[];
  isMarkdownText?: boolean;
  /** Shown as it stands, whatever is in it. */
  isTyped?: boolean;
}

const LINE_HEIGHT = 1.4;
/**
 * Applies to the links of plain text only; the colours in richLinks are passed on at full
 * strength.
 */
const LINK_OPACITY = 0.8;

const styles = StyleSheet.generate(({colors, on, styles: theme}) => {
  const text: TextStyle = {
    ...withLineHeightMultiplier(styleVariablesGenerator.withDynamicFont('chatMessage'), LINE_HEIGHT),
    flexShrink: 1,
  };
  // Used for the text and the links on the right alike, so there a link stands out only by its
  // opacity and underline.
  const ownColor = getChatMessagePrimaryColor(theme, colors);
  return {
    textLeft: {...text, color: getChatMessageSecondaryColor(theme, colors)},
    textRight: {...text, color: ownColor},
    linkLeft: {
      color: withOpacity(on.bubble(theme.link.color), LINK_OPACITY),
      textDecorationLine: 'underline',
    },
    linkRight: {color: withOpacity(ownColor, LINK_OPACITY), textDecorationLine: 'underline'},
  };
});

/**
 * RichText takes a bare colour for its links instead of a style, so these stand apart from the
 * styles above.
 */
const richLinks = StyleSheet.generateVariables(({colors, on, styles: theme}) => ({
  left: on.bubble(theme.link.color),
  right: getChatMessagePrimaryColor(theme, colors),
}));

/** The text of a message: HTML and Markdown as rich text, anything else as it was written. */
export const ChatMessageText = memo(function ChatMessageText({
  currentMessage,
  position,
  textEntities,
  isMarkdownText = false,
  isTyped = false,
}: ChatMessageTextProps) {
  const text = currentMessage?.text ?? '';
  // The empty string for a typed text is what sends it to the plain way below, even if it holds
  // tags or Markdown marks.
  const richText = useMemo(
    () => (isTyped ? '' : toRichText(text, isMarkdownText)),
    [text, isMarkdownText, isTyped],
  );
  // Worked out before the early return, although rich text doesn't use it, because hooks must run
  // in the same order at every render.
  const pieces = useMemo(() => splitAtLinks(text, textEntities), [text, textEntities]);
  const isLeft = position === 'left';
  const textStyle = isLeft ? styles.textLeft : styles.textRight;
  const linkStyle = isLeft ? styles.linkLeft : styles.linkRight;

  if (richText) {
    return (
      <RichText
        id={testConstants.liveChatMessage + richText}
        richText={richText}
        textStyle={textStyle}
        linkColor={isLeft ? richLinks.left : richLinks.right}
      />
    );
  }
  // Empty pieces are dropped by splitAtLinks, so no two share a start and it can serve as key.
  // "See a.b" with the entity "a.b" gives pieces at 0 and 4. A link opens exactly the words it
  // shows, and only the pieces between links pass through keepNumberDirection.
  return (
    <Accessibility.Text id={text} style={textStyle}>
      {pieces.map(({piece, isLink, start}) =>
        isLink ? (
          <Text
            key={start}
            accessibilityRole="link"
            style={linkStyle}
            {...linkProps(piece, () => void openUrl(piece))}
          >
            {piece}
          </Text>
        ) : (
          <Fragment key={start}>{keepNumberDirection(piece)}</Fragment>
        ),
      )}
    </Accessibility.Text>
  );
});
