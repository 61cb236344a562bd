/*
 * Draws one line saying that typing is off, across the place of the text input. It is for the eye
 * only: touches pass through to what lies below, and the text carries the UNSPOKEN settings.
 */
import {UNSPOKEN} from '../../ui-foundation/a11y/settings';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {EDGE_MODES, type Edges, MODES, SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {composerMessages} from './composerMessages';
import {composerInputVariables, toolbarStyles as styles} from './inputToolbarStyles';

interface DisabledOverlayProps {
  isFloating: boolean;
  /**
   * Left out, it counts as closed, and a fixed bar then gets the bottom padding.
   */
  isKeyboardOpen?: boolean;
  isBesideMenu?: boolean;
}

/** Lies over the text input until that has been laid out, and for good over one that nobody may type in. */
export function DisabledOverlay({isFloating, isKeyboardOpen, isBesideMenu}: DisabledOverlayProps) {
  const {formatMessage} = useIntl();
  const {isLandscape} = useOrientation();
  // The left edge is the reverse of the one in ChatInputToolbar: where the bar already takes that
  // inset the overlay leaves it off, so it is not applied twice.
  const edges: Edges = {
    bottom: isFloating ? EDGE_MODES.OFF : EDGE_MODES.ADDITIVE,
    left: composerInputVariables.hasMarginLeft ? EDGE_MODES.OFF : EDGE_MODES.MAXIMUM,
  };
  const besideMenu = isLandscape ? styles.landscapeOverlayBesideMenu : styles.overlayBesideMenu;
  // The bottom padding is read from the style of the fixed box itself, so the text keeps in step
  // when that style changes.
  return (
    <SafeAreaView
      pointerEvents="none"
      edges={edges}
      mode={MODES.MARGIN}
      style={[
        styles.overlay,
        !isFloating && !isKeyboardOpen && {paddingBottom: styles.fixedBoxWithoutKeyboard.paddingBottom},
        isLandscape && styles.landscapeOverlay,
        isBesideMenu && besideMenu,
      ]}
    >
      <Accessibility.Text numberOfLines={1} style={styles.overlayText} accessibilityConfig={UNSPOKEN}>
        {formatMessage(composerMessages.disabledManualInputPlaceholder)}
      </Accessibility.Text>
    </SafeAreaView>
  );
}
