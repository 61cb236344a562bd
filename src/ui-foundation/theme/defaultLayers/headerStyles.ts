/*
 * Builds the default header, with a larger form for the home screen under lg. Both share one
 * gradient and one base for their buttons.
 */
import {platform} from '../../../platform/platform';
import type {StyleBranch} from '../../kit/styles/styleTypes';
import {getGradientValues} from '../colors';
import {margins, paddings, type SkinContext, size} from './skinContext';

export function buildHeaderStyles({colors, textTypes, scaledText}: SkinContext) {
  // Runs from light to dark. A primary colour of lightness 50 lands in the middle, while one of 80
  // comes first, followed by 72 and 64.
  const gradients = getGradientValues(colors.primary);
  // Only the small header adds a size of 40 to it.
  const button = {backgroundColor: colors.transparent, borderRadius: 4};

  return {
    backgroundColor: colors.primary,
    gradients,
    buttonGroupGutterWidth: 0,
    minHeight: platform.isIOS ? 64 : 56,
    ...paddings(0, 12, 0, 8),
    icon: size(16),
    button: {...button, ...size(40), hoverStyles: {}},
    title: scaledText('title_light'),
    description: textTypes.subtitle_L_light,
    logo: {width: 40},
    /** The header of the home screen. */
    lg: {
      ...paddings(4, 24, 16),
      gradients,
      title: scaledText('title_XXXXL_light'),
      description: {...scaledText('body_XL_light'), ...margins(6, 0, 0)},
      logo: {height: 32},
      button,
    },
  } satisfies StyleBranch;
}
