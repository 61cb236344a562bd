import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {platform} from '../../../platform/platform';

/** The least width and height that a thumb hits with ease. */
const SMALLEST_TARGET = 44;

export interface TouchArea {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

const missing = (size: unknown): number =>
  typeof size === 'number' ? Math.max(0, (SMALLEST_TARGET - size) / 2) : 0;

/** How far the touch area of a control reaches beyond its edges, when its style draws it smaller than a thumb needs. */
export function touchAreaFor(style: StyleProp<ViewStyle>): TouchArea | undefined {
  const {width, height, minWidth, minHeight} = StyleSheet.flatten(style) ?? {};
  const across = missing(width ?? minWidth);
  const down = missing(height ?? minHeight);
  return across || down ? {top: down, right: across, bottom: down, left: across} : undefined;
}

/** For a link that is a line of small text. */
export const touchAreaOfLine = touchAreaFor({height: 16});

/** Browsers know no touch area beyond a view, so there it is a view of its own inside the control. */
export function TouchAreaView({area}: {area?: number | Partial<TouchArea> | null}) {
  if (!platform.isWeb || !area) return null;
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof area === 'number' ? {top: area, right: area, bottom: area, left: area} : area;
  return (
    <View
      style={{position: 'absolute', zIndex: -1, top: -top, right: -right, bottom: -bottom, left: -left}}
    />
  );
}
