/*
 * Derives from the theme the boxes that message content is drawn in: a shared frame that clips
 * what it holds, variants that replace its colours or corners, and a separate style that sets only
 * a width.
 */
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {
  getChatMessageMaxWidth,
  getChatMessagePrimaryBorderRadius,
  getChatMessageSecondaryBorderRadius,
  getTemplateBackgroundColor,
} from '../../ui-foundation/theme/tokens';

/** The frames of what a message can hold. */
export const ChatTemplateStyles = StyleSheet.generate(({colors, styles}) => {
  const {primary, secondary} = styles.chatMessage;
  // The border is 1 wide in each variant, even the transparent one, so the content keeps the same
  // inset.
  const frame = {
    flexShrink: 1,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: secondary.borderColor ?? secondary.backgroundColor,
    backgroundColor: getTemplateBackgroundColor(styles, colors),
  } as const;
  const secondaryRadius = getChatMessageSecondaryBorderRadius(styles);
  // The frame is spread first, so what follows it wins.
  return {
    container: {...frame, ...secondaryRadius},
    callTemplateContainer: {...frame, ...secondaryRadius, backgroundColor: colors.backgroundPrimary},
    transparentContainer: {...frame, backgroundColor: colors.transparent, borderColor: colors.transparent},
    secureFormPostBackContainer: {
      ...frame,
      ...getChatMessagePrimaryBorderRadius(styles),
      backgroundColor: primary.backgroundColor,
      borderColor: primary.borderColor ?? primary.backgroundColor,
    },
    fixedWidthContainer: {width: getChatMessageMaxWidth(styles)},
  };
});
