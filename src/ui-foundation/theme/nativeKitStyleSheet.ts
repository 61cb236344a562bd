/*
 * Passes the theme's colours to a host module, and does nothing where the host has no such module
 * or method.
 */
import {processColor} from 'react-native';
import {hostModules} from '../../platform/host/hostModules';

const COLORS = ['primaryColor', 'secondaryColor', 'tertiaryColor'] as const;

type NativeKitColors = Partial<Record<(typeof COLORS)[number], string>>;

/** Tells the host's own views the colours of the theme. */
export function setStyles(styles: NativeKitColors): void {
  // Empty or absent colours are left out here; the rest replace their texts in the spread below.
  const colors = COLORS.filter(name => styles[name]).map(name => [name, processColor(styles[name])]);
  hostModules.QLRNativeKitStyleSheet?.setStyles?.({...styles, ...Object.fromEntries(colors)});
}
