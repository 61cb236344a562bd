/*
 * Works out the height, padding and safe edges of a header from the theme, the orientation and the
 * layout of the messenger. An inset for the status bar is found first and added to both the
 * minimum height and the top padding, so the content keeps its room and merely moves down.
 * Landscape adds side paddings, which can take over the job of the safe area at the sides.
 */
import {useMemo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {platform} from '../../platform/platform';
import {useHeaderConfig} from '../../ui-foundation/contexts/headerConfig';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {type Edges, WIDER_SIDES} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {toPoints} from '../../ui-foundation/kit/styles/styleUtils';

/** The status bar needs a little air below it on iOS. */
const EXTRA_INSET = 15;
const NO_EDGES: Edges = [];

const headerVariables = StyleSheet.generateVariables(({metrics, styles}) => {
  const {minHeight, paddingTop} = styles.header;
  return {
    minHeight,
    paddingTop,
    topInset: metrics.navBarTopPadding + EXTRA_INSET,
    hasLandscapeSpacing: styles.homeScreen.landscapeContainer.horizontalSpacing > 0,
  };
});

/**
 * The larger of the two values wins, so landscape can widen a header's side padding but not narrow
 * it.
 */
const styles = StyleSheet.generate(({styles: {header, homeScreen}}) => {
  const {horizontalSpacing} = homeScreen.landscapeContainer;
  return {
    landscape: {
      paddingLeft: Math.max(header.paddingLeft ?? 0, horizontalSpacing),
      paddingRight: Math.max(header.paddingRight ?? 0, horizontalSpacing),
    },
  };
});

interface Surroundings {
  isFullView: boolean;
  isLandscape: boolean;
  layoutTop?: number;
}

/** How much of a header lies under the status bar. */
function headerInset({isFullView, isLandscape, layoutTop = 0}: Surroundings): number {
  if (!isFullView) return 0;
  // Android takes the inset that the layout reports, in both orientations; elsewhere the themed
  // inset is used, and only in portrait.
  if (platform.isAndroid) return layoutTop;
  return isLandscape ? 0 : headerVariables.topInset;
}

/** Gives every header the same height, with room for the status bar where the messenger fills the screen. */
export function useHeaderStyles(ownStyle?: StyleProp<ViewStyle>): {
  headerStyles: StyleProp<ViewStyle>;
  headerHeight: number;
  /** What the row inside still has to keep clear of. */
  rowEdges: Edges;
} {
  const {isMessengerRenderedAsFullView: isFullView} = useHeaderConfig();
  const {isLandscape} = useOrientation();
  const {insets, height: messengerHeight} = useMessengerLayout();
  // Taken out as a number, so that a new `insets` object with the same top does not recompute the
  // styles.
  const layoutTop = insets?.top;

  return useMemo(() => {
    const inset = headerInset({isFullView, isLandscape, layoutTop});
    // If the minimum height resolves to 56 and the top padding is 8, an inset of 59 gives a height
    // of 115 and a padding of 67.
    const headerHeight = toPoints(headerVariables.minHeight, messengerHeight) + inset;
    const height = {minHeight: headerHeight, paddingTop: headerVariables.paddingTop + inset};
    // Themed landscape spacing already keeps the row off the sides, so the row is then given no
    // safe edges, which would add a second gap.
    const isClear = isLandscape && headerVariables.hasLandscapeSpacing;
    return {
      headerStyles: [ownStyle, height, isLandscape && styles.landscape],
      headerHeight,
      rowEdges: isClear ? NO_EDGES : WIDER_SIDES,
    };
  }, [isFullView, isLandscape, layoutTop, messengerHeight, ownStyle]);
}
