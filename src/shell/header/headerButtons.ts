/*
 * Holds the colours, sizes and button box that the header components share, all derived from the
 * theme.
 */
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {
  getHeaderButtonUnderlayColor,
  getHeaderColor,
  getHeaderIconColor,
} from '../../ui-foundation/theme/tokens';

/** What the buttons of a header are drawn with. */
export const headerButtonVariables = StyleSheet.generateVariables(({styles, colors, metrics}) => ({
  iconTint: getHeaderIconColor(styles, colors),
  buttonUnderlay: getHeaderButtonUnderlayColor(styles),
  iconSize: Math.max(styles.header.icon.height, styles.header.icon.width),
  gradients: styles.header.gradients,
  backgroundColor: getHeaderColor(styles),
  navBarTopPadding: metrics.navBarTopPadding,
}));

/**
 * The box centres its content, and the badge of the back button relies on that when it works out
 * its offset. A change to the alignment here would shift the badge away from the icon's corner.
 */
export const headerButtonStyles = StyleSheet.generate(({styles: {header}}) => ({
  buttonContainer: {
    height: header.button.height,
    width: header.button.width,
    borderRadius: header.button.borderRadius,
    backgroundColor: header.button.backgroundColor,
    alignItems: 'center',
    justifyContent: 'center',
  },
}));
