import {platform} from '../../../platform/platform';
import {getSafeAreaInsets} from '../../../platform/screen/safeArea';
import type {Insets} from '../../../platform/services';

export const INSET_KEYS = {TOP: 'top', BOTTOM: 'bottom', LEFT: 'left', RIGHT: 'right'} as const;

type Side = keyof Insets;

/**
 * Phones cut every text at its box, browsers those with a line limit. Letters reach further down than a low line leaves room
 * for, in scripts such as Arabic and Kannada most of all. Takes up no space.
 */
export const ROOM_FOR_LOW_LETTERS = {paddingBottom: 4, marginBottom: -4};

const USUAL_IOS_STATUS_BAR = 20;
const LOWEST_NOTCH = 44;
const LOWEST_DYNAMIC_ISLAND = 59;
const LANDSCAPE_HOME_INDICATOR = 21;

/** What covers the top of an upright phone covers both of its sides when it lies, so that content stays centred. */
function turn({top, bottom, left}: Insets): Insets {
  const side = top >= LOWEST_NOTCH ? top : left;
  return {top: 0, right: side, bottom: bottom && LANDSCAPE_HOME_INDICATOR, left: side};
}

const isUpright = ({top, left}: Insets): boolean => top > left;

/** The safe-area inset of one side; with `isLandscape` what it is while the device lies. */
export function getInset(side: Side, isLandscape = false): number {
  const insets = getSafeAreaInsets();
  return (isLandscape && isUpright(insets) ? turn(insets) : insets)[side];
}

const topOfUprightPhone = (): number => Math.max(getInset('top'), getInset('left'));

export const getStatusBarHeight = (): number => getInset('top') || USUAL_IOS_STATUS_BAR;

export const isIPhoneWithDynamicIsland = (): boolean =>
  platform.isIOS && topOfUprightPhone() >= LOWEST_DYNAMIC_ISLAND;

/** An iPhone with a notch. */
export const isIPhoneX = (): boolean =>
  platform.isIOS && topOfUprightPhone() >= LOWEST_NOTCH && !isIPhoneWithDynamicIsland();

export function ifIphoneX<Value>(value: Value): Value | undefined;
export function ifIphoneX<Value, Otherwise>(value: Value, otherwise: Otherwise): Value | Otherwise;
export function ifIphoneX(value: unknown, otherwise?: unknown): unknown {
  return isIPhoneX() ? value : otherwise;
}

export const ifIphoneWithDynamicIsland = <Value, Otherwise>(
  value: Value,
  otherwise: Otherwise,
): Value | Otherwise => (isIPhoneWithDynamicIsland() ? value : otherwise);

/** Iphones whose screen reaches to the edges, with a notch or an island cut into it. */
export const ifDeviceWithBazel = <Value, Otherwise>(value: Value, otherwise: Otherwise): Value | Otherwise =>
  isIPhoneX() || isIPhoneWithDynamicIsland() ? value : otherwise;

/** A size that a brand may also give as a share of the whole, such as "20%". */
export const toPoints = (size: number | string, whole = 0): number =>
  typeof size === 'number' ? size : (whole * Number.parseFloat(size)) / 100;
