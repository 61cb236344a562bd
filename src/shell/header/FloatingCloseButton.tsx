/*
 * Draws a close button that floats over a screen's content. Orientation, writing direction and the
 * insets of the layout are read from hooks and handed to a plain function, which turns them into
 * an absolute position that differs between iOS and other platforms. The button gets no press
 * handler here, so what a press does is left to `CloseButton`.
 */
import type {ViewStyle} from 'react-native';
import {platform} from '../../platform/platform';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {useIsRTL} from '../../ui-foundation/kit/styles/rtl';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getInset, INSET_KEYS} from '../../ui-foundation/kit/styles/styleUtils';
import {CloseButton} from '../sheets/CloseButton';

const variables = StyleSheet.generateVariables(({colors, styles}) => ({
  color: colors.textPrimary,
  backgroundColor: colors.appCloseBackgroundColor,
  landscapeSpacing: styles.homeScreen.landscapeContainer.horizontalSpacing,
}));

interface Surroundings {
  isFullView: boolean;
  isLandscape: boolean;
  isRTL: boolean;
  insets?: {top: number; left: number; right: number};
}

function positionOf({isFullView, isLandscape, isRTL, insets}: Surroundings): ViewStyle {
  if (platform.isIOS) {
    // In landscape on iOS the top stays at 20 even in full view; only portrait adds the top inset.
    if (isLandscape) return {top: 20, end: 12 + variables.landscapeSpacing};
    return {top: 20 + (isFullView ? getInset(INSET_KEYS.TOP) : 0), end: 24};
  }
  if (!isLandscape) return {top: 60, end: 24};
  // `end` means the left edge in a right-to-left layout, so the inset comes from that same side.
  // In full view, insets of top 24 and right 48 give top 32 and end 56 when the text runs left to
  // right.
  return {top: 8 + (isFullView ? (insets?.top ?? 0) : 0), end: 8 + (insets?.[isRTL ? 'left' : 'right'] ?? 0)};
}

/** Closes the messenger from a screen without a header. */
export function FloatingCloseButton({isFullView}: {isFullView: boolean}) {
  const {isLandscape} = useOrientation();
  const isRTL = useIsRTL();
  const {insets} = useMessengerLayout();
  const position = positionOf({isFullView, isLandscape, isRTL, insets});
  return (
    <CloseButton
      color={variables.color}
      containerStyle={{
        position: 'absolute',
        zIndex: 1,
        backgroundColor: variables.backgroundColor,
        ...position,
      }}
    />
  );
}
