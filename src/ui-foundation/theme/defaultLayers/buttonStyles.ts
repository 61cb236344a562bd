/*
 * Turns a skin context into the look of a standard button, split into variants and sizes so that a
 * button takes one of each. Variants hold the colours with their states, sizes hold the text type,
 * the least measures, the paddings and the corners. The derived colours come from getters of the
 * context, which run once for each call, while the parameters are taken apart.
 */
import type {StyleBranch} from '../../kit/styles/styleTypes';
import {withOpacity} from '../colors';
import {paddings, type SkinContext, size} from './skinContext';

/**
 * Fixed for every brand and theme mode, so the selected tertiary button doesn't follow the primary
 * colour.
 */
const SELECTED_TERTIARY = '#555555';

/** The keys with a colon hold what changes while a button is pressed, disabled or selected. */
export function buildButtonStyles({
  colors,
  fontNames,
  onPrimary,
  primaryHover,
  isPrimaryDark,
  bySkin,
  scaledText,
}: SkinContext) {
  const {primary, buttonBackgroundPrimary, buttonBackgroundSecondary, buttonTextSecondary, borderTertiary} =
    colors;
  // These pairs are shared between resting looks and states. A selected secondary button spreads
  // filled and onFilled and so looks like a resting primary one.
  const filled = {backgroundColor: buttonBackgroundPrimary, borderColor: primary};
  const outlined = {backgroundColor: buttonBackgroundSecondary, borderColor: borderTertiary};
  const onFilled = {color: onPrimary, fill: onPrimary};
  const onOutlined = {color: buttonTextSecondary, fill: buttonTextSecondary};

  // Classic corners are half the least height: 36 gives 18, 32 gives 16 and 24 gives 12, which
  // makes round ends. A new minHeight therefore needs a new classic radius.
  return {
    standard: {
      default: {
        alignItems: 'center',
        justifyContent: 'center',
        textAlign: 'center',
        borderWidth: 1,
        fontFamily: fontNames.medium,
      },
      primary: {
        ...filled,
        ...onFilled,
        ':hover': {backgroundColor: primaryHover, borderColor: primary},
        ':disabled': {...filled, opacity: 0.5},
        ':selected': filled,
      },
      secondary: {
        ...outlined,
        ...onOutlined,
        ':hover': {backgroundColor: buttonBackgroundSecondary, borderColor: colors.borderPrimary},
        ':disabled': {...outlined, opacity: 0.5},
        ':selected': {...filled, ...onFilled},
      },
      tertiary: {
        backgroundColor: buttonBackgroundSecondary,
        borderColor: primary,
        ...onOutlined,
        ':hover': {backgroundColor: withOpacity(buttonBackgroundPrimary, isPrimaryDark ? 0.02 : 0.1)},
        ':disabled': {backgroundColor: buttonBackgroundSecondary, opacity: 0.5},
        ':selected': {
          backgroundColor: SELECTED_TERTIARY,
          borderColor: SELECTED_TERTIARY,
          color: colors.textWhite,
          fill: colors.textWhite,
        },
      },
      lg: {
        ...scaledText('body_bold'),
        minHeight: 36,
        minWidth: 88,
        ...paddings(8, 24),
        borderRadius: bySkin(18, 10),
        icon: {...size(18), borderRadius: 4},
      },
      md: {
        ...scaledText('body_XS_bold'),
        minHeight: 32,
        minWidth: 72,
        ...paddings(4, 16),
        borderRadius: bySkin(16, 8),
        icon: {...size(16), borderRadius: 2},
      },
      xs: {
        ...scaledText('caption_S_bold'),
        minHeight: 24,
        minWidth: 48,
        ...paddings(2, 4),
        borderRadius: bySkin(12, 5),
        icon: size(11),
      },
    },
  } satisfies StyleBranch;
}
