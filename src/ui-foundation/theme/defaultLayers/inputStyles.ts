/*
 * Builds the defaults for text fields, select boxes, the country choice of phone numbers and
 * checkboxes. Tints that several states share are made once at the top, so that hovering and
 * selecting look alike. The skin affects only the corners of the default field, everything else
 * follows the colours and fonts of the theme.
 */
import type {StyleBranch} from '../../kit/styles/styleTypes';
import {withOpacity} from '../colors';
import {paddings, type SkinContext, size} from './skinContext';

/** The fields of forms. */
export function buildInputStyles({colors, fontNames, isPrimaryDark, bySkin, scaledText}: SkinContext) {
  // A dark primary colour gets a weaker tint, 0.05 instead of 0.15, because the same alpha would
  // darken the row far more.
  const selectTint = {backgroundColor: withOpacity(colors.primary, isPrimaryDark ? 0.05 : 0.15)};
  const countryHighlight = {backgroundColor: colors.backgroundSecondary};

  // An option has its left border of 2 from the start, only transparent. Selecting it changes the
  // colour and not the width, so the text doesn't shift sideways.
  return {
    default: {
      ...scaledText('body_XXS_light'),
      borderColor: colors.ash,
      ...paddings(4, 12),
      minHeight: 32,
      borderRadius: bySkin(4, 8),
      color: colors.textPrimary,
      placeholderColor: colors.textSecondary,
      backgroundColor: colors.backgroundPrimary,
      focusStyles: {borderColor: colors.primary},
      errorStyles: {borderColor: colors.backgroundError},
    },
    textArea: {minHeight: 64, ...paddings(10, 12, 4)},
    selectBox: {
      chevron: {...size(6), fill: colors.fossil, hoverStyles: {fill: colors.primary}},
      option: {
        borderLeftWidth: 2,
        borderLeftColor: colors.transparent,
        ...paddings(0, 12),
        hoverStyles: selectTint,
        selectedStyles: {
          ...selectTint,
          fontFamily: fontNames.semibold,
          borderLeftWidth: 2,
          borderLeftColor: colors.primary,
        },
      },
    },
    phoneInput: {
      countrySelectBox: {
        width: 50,
        backgroundColor: colors.buttonBackgroundTertiary,
        hoverStyles: countryHighlight,
        focusStyles: countryHighlight,
        selectedStyles: countryHighlight,
      },
    },
    checkboxGroup: {
      ...paddings(0),
      checkboxesGutterWidth: 12,
      backgroundColor: colors.backgroundSecondary,
      checkbox: {
        ...size(14),
        borderRadius: 1,
        boxAndOptionGutterWidth: 8,
        selectedStyles: {
          fill: colors.iconWhite,
          borderColor: colors.primary,
          backgroundColor: colors.primary,
        },
      },
    },
  } satisfies StyleBranch;
}
