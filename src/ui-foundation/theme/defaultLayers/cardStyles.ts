/*
 * Builds the default look of cards in a large and a small form, with the parts of the cards for
 * existing and new conversations. The skin decides the corners and the title fonts. The colours
 * come from the theme, except for one fixed background.
 */
import type {StyleBranch} from '../../kit/styles/styleTypes';
import {paddings, type SkinContext} from './skinContext';

export function buildCardStyles({colors, fontNames, bySkin, scaledText}: SkinContext) {
  // The enabled and the disabled header are this same object, so a change made in place would
  // reach both.
  const summaryHeader = {fontFamily: fontNames.regular, color: colors.textPrimary, marginBottom: 2};

  // In paddings a missing left copies the right: paddings(32, 16, 0) leaves 16 on both sides. The
  // small title's fontFamily must follow scaledText, or the text type's family would win.
  return {
    elevation: 6,
    shadowRadius: 6,
    shadowOpacity: 0.2,
    shadowColor: colors.shadowPrimary,
    shadowOffset: {width: -2, height: 4},
    borderRadius: bySkin(4, 12),
    lg: {
      ...paddings(24, 16),
      title: {
        ...scaledText(bySkin('title_L_semibold', 'title_XXL_light')),
        ...paddings(32, 16, 0),
        gutterWidth: 32,
        textAlign: 'center',
        color: colors.textHeader,
      },
    },
    sm: {
      ...paddings(20),
      title: {
        ...scaledText('title_semibold'),
        fontFamily: bySkin(fontNames.medium, fontNames.semibold),
        ...paddings(0),
        gutterWidth: 20,
        textAlign: 'left',
        color: colors.textHeader,
      },
    },
    existingConversation: {
      header: {...paddings(20, 20, 2), color: colors.textHeader, fontFamily: fontNames.regular},
      summaryCard: {
        ...paddings(16, 20),
        enabledHeader: summaryHeader,
        disabledHeader: summaryHeader,
        enabledBody: {color: colors.anchor},
        disabledBody: {color: colors.anchor},
        footer: {color: colors.anchor, fontFamily: fontNames.regular},
        agentImage: {size: 44},
      },
      arrow: {icon: {fill: colors.primary}},
      hoverStyles: {backgroundColor: colors.backgroundSecondary},
      seeMore: paddings(16, 20, 20),
    },
    newConversation: {hand: {backgroundColor: '#FFEDF1'}},
  } satisfies StyleBranch;
}
