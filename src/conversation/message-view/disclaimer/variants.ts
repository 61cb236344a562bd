import {ICON_NAMES, type IconName} from '../../../ui-foundation/icons/names';
import type {ColorName} from '../../../ui-foundation/theme/palettes';

export const DISCLAIMER_CARD_VARIANTS = {DEFAULT: 'DEFAULT', WARNING: 'WARNING', ERROR: 'ERROR'} as const;

export const DISMISSED = 'DISMISSED';

interface VariantLook {
  /** The name of a colour of the theme. */
  color: ColorName;
  icon: IconName;
}

const looks = new Map<unknown, VariantLook>([
  [DISCLAIMER_CARD_VARIANTS.DEFAULT, {color: 'primary', icon: 'info'}],
  [DISCLAIMER_CARD_VARIANTS.ERROR, {color: 'red', icon: ICON_NAMES.TRIANGLE_ERROR}],
]);
const warning: VariantLook = {color: 'lightYellow', icon: 'info'};

export const getVariantLook = (variant: unknown): VariantLook => looks.get(variant) ?? warning;
