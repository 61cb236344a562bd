import {platform} from '../../../platform/platform';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {getComposerButtonIconSize} from '../../../ui-foundation/theme/tokens';

/** Between the text and what stands before it. */
export const LEAST_GAP = 10;

export const composerButtonVariables = StyleSheet.generateVariables(({styles}) => {
  const {iconButton} = styles.chatConversation.footer.chatMessageComposer;
  return {
    iconSize: getComposerButtonIconSize(styles),
    primaryFill: iconButton.primary.icon.fill,
    secondaryFill: iconButton.secondary.icon.fill,
  };
});

export const composerButtonStyles = StyleSheet.generate(({styles}) => {
  const {width, height} = styles.chatConversation.footer.chatMessageComposer.iconButton.default.button;
  return {
    button: {width, height, marginStart: 4, alignItems: 'center', justifyContent: 'center'},
    /** Before the text input. */
    atStart: {marginStart: 0, marginEnd: LEAST_GAP},
    /** In a browser a disabled button takes the focus from the text input, but the row around it does not. */
    disabled: {opacity: 0.6, pointerEvents: platform.isWeb ? 'none' : 'auto'},
    mirrored: {transform: [{scaleX: -1}]},
  };
});
