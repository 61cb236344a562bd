/*
 * Makes everything around the messages from one skin context, which is handed on whole so that the
 * composer nested in the footer follows the same colours and mode. Values that depend on the mode
 * are settled while the object is built, so a change of mode needs a new context. The nested
 * hover, focus and disabled styles are partial and name only some keys.
 */
import type {StyleBranch} from '../../kit/styles/styleTypes';
import {withOpacity} from '../colors';
import {margins, paddings, type SkinContext, size} from './skinContext';

/** What stands around the messages. */
export function buildChatConversationStyles(context: SkinContext) {
  // Reading onPrimary runs its getter, which picks the text colour with the higher contrast to
  // colors.primary. The hovered quick reply needs it, as its background turns into that colour.
  const {colors, onPrimary, bySkin, byMode, scaledText} = context;
  return {
    disclaimerCard: {
      color: colors.textPrimary,
      borderRadius: 4,
      iconBox: {...paddings(6, 8), icon: {...size(16), alignSelf: 'flex-start'}},
      description: paddings(6, 12, 6, 0),
    },
    body: {
      backgroundUrl: '',
      backgroundColor: byMode(colors.powder, colors.azure),
      ...paddings(0),
    },
    dateBubble: {
      borderRadius: bySkin(20, 14),
      elevation: 1,
      shadowRadius: 8,
      shadowOpacity: 1,
      shadowOffset: {width: 0, height: 2},
      shadowColor: withOpacity(colors.borderPrimary, 0.2),
    },
    quickReply: {
      ...scaledText('body_XS_light'),
      color: colors.textPrimary,
      backgroundColor: colors.backgroundPrimary,
      borderColor: colors.ash,
      borderRadius: bySkin(4, 8),
      ...paddings(4, 6),
      image: {borderRadius: 4},
      hoverStyles: {backgroundColor: colors.primary, borderColor: colors.primary, color: onPrimary},
    },
    footer: {...margins(0), chatMessageComposer: buildComposerStyles(context)},
    notification: {backgroundColor: withOpacity(colors.backgroundToast, 0.7)},
  } satisfies StyleBranch;
}

function buildComposerStyles({colors, byMode, scaledText}: SkinContext) {
  // In dark mode the disabled background equals the resting one, backgroundPrimary; only light
  // mode tells them apart by colour. The shadow's 0.1 replaces the alpha of shadowPrimary and
  // isn't multiplied with it.
  return {
    ...scaledText('body_S_light'),
    color: colors.textPrimary,
    ...paddings(10, 20),
    borderRadius: 0,
    borderColor: colors.ash,
    borderWidth: 0,
    backgroundColor: colors.backgroundPrimary,
    placeholder: {color: colors.anchor},
    focusStyles: {
      shadowOffset: {width: 0, height: 0},
      shadowRadius: 10,
      shadowOpacity: 1,
      shadowColor: withOpacity(colors.shadowPrimary, 0.1),
      elevation: 1,
    },
    disabledStyles: {backgroundColor: byMode(colors.backgroundSecondary, colors.backgroundPrimary)},
    iconButton: {
      default: {button: size(34), icon: size(20)},
      primary: {icon: {fill: colors.primary}},
      secondary: {icon: {fill: colors.anchor}},
    },
  } satisfies StyleBranch;
}
