import {type Ref, useEffect, useRef} from 'react';
import {type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle} from 'react-native';
import {SafeAreaProvider as DeviceProvider, useSafeAreaInsets} from '../../platform/screen/safeArea';
import type {Insets} from '../../platform/services';

export const INSETS = {TOP: 'top', RIGHT: 'right', BOTTOM: 'bottom', LEFT: 'left'} as const;
export const EDGE_MODES = {ADDITIVE: 'additive', MAXIMUM: 'maximum', OFF: 'off'} as const;
export const MODES = {PADDING: 'padding', MARGIN: 'margin'} as const;

type Edge = keyof Insets;
type EdgeMode = (typeof EDGE_MODES)[keyof typeof EDGE_MODES];
export type Edges = readonly Edge[] | Partial<Record<Edge, EdgeMode>>;

export interface SafeAreaViewProps extends ViewProps {
  /** The sides that keep clear of the device's insets; all of them when left out. */
  edges?: Edges;
  mode?: (typeof MODES)[keyof typeof MODES];
}

/** Each side has the wider of the two spaces: that of the phone, and that of the view's own style. */
export const WIDER_SIDES = {left: EDGE_MODES.MAXIMUM, right: EDGE_MODES.MAXIMUM} satisfies Edges;

const ALL_EDGES: readonly Edge[] = ['top', 'right', 'bottom', 'left'];
const SIDES = {top: 'Top', right: 'Right', bottom: 'Bottom', left: 'Left'} as const;

const isList = (edges: Edges): edges is readonly Edge[] => Array.isArray(edges);

/** The style's own space on each side, with the inset added to it or, in the other mode, the larger of the two. */
export function insetStyle(
  style: StyleProp<ViewStyle>,
  insets: Insets,
  edges: Edges = ALL_EDGES,
  mode: 'padding' | 'margin' = 'padding',
): ViewStyle {
  const own = (StyleSheet.flatten(style) ?? {}) as Record<string, unknown>;
  const modes = isList(edges) ? Object.fromEntries(edges.map(edge => [edge, EDGE_MODES.ADDITIVE])) : edges;
  const spaces = ALL_EDGES.filter(edge => modes[edge] && modes[edge] !== EDGE_MODES.OFF).map(edge => {
    const key = `${mode}${SIDES[edge]}`;
    const axis = `${mode}${edge === 'top' || edge === 'bottom' ? 'Vertical' : 'Horizontal'}`;
    const space = Number(own[key] ?? own[axis] ?? own[mode] ?? 0) || 0;
    return [key, modes[edge] === EDGE_MODES.MAXIMUM ? Math.max(space, insets[edge]) : space + insets[edge]];
  });
  return Object.fromEntries(spaces);
}

/** Keeps its content clear of notches, system bars and rounded corners. */
export function SafeAreaView({edges, mode, style, ...props}: SafeAreaViewProps) {
  const insets = useSafeAreaInsets();
  return <View style={[style, insetStyle(style, insets, edges, mode)]} {...props} />;
}

interface SafeAreaProviderProps extends ViewProps {
  onInsetsChange?: (insets: Insets) => void;
  ref?: Ref<View>;
}

/** Measures the device's insets for everything inside, and tells of each change. */
export function SafeAreaProvider({onInsetsChange, style, ...props}: SafeAreaProviderProps) {
  return (
    <DeviceProvider>
      <InsetsReporter onInsetsChange={onInsetsChange} />
      <View style={[{flex: 1}, style]} {...props} />
    </DeviceProvider>
  );
}

function InsetsReporter({onInsetsChange}: Pick<SafeAreaProviderProps, 'onInsetsChange'>) {
  const insets = useSafeAreaInsets();
  const latest = useRef(onInsetsChange);
  latest.current = onInsetsChange;
  useEffect(() => latest.current?.(insets), [insets]);
  return null;
}
