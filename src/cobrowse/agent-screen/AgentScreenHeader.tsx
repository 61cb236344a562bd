/*
 * Draws a row of two icon buttons, minimise and close, pinned to the top right of whatever view
 * holds it. It keeps no state: opacity comes in from the parent, and presses and focus changes go
 * back out through callbacks, so the parent decides how long the row stays.
 */
import {Animated} from 'react-native';
import {namesOf} from '../../core/utils/names';
import {platform} from '../../platform/platform';
import {useIfLandscape} from '../../shell/contexts/landscape';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

interface AgentScreenHeaderProps {
  headerActionsOpacity: Animated.Value;
  onMinimize: () => void;
  onClose: () => void;
  /**
   * Gets true when either button gains focus and false when either loses it, so a move between the
   * two reports both and the last report counts.
   */
  onFocusChange: (hasFocus: boolean) => void;
}

const AGENT_SCREEN_HEADER_ACTION = namesOf('MINIMIZE', 'CLOSE');

const ICON_SIZE = 16;

/**
 * The turned style is laid over the upright one and replaces its top and right. With a
 * navBarTopPadding of 20, an iPhone has top 54 upright and 20 turned; elsewhere the turned style
 * is empty and both stay at 10.
 */
const styles = StyleSheet.generate(({colors, metrics, styles: theme}) => {
  const {horizontalSpacing} = theme.homeScreen.landscapeContainer;
  const {navBarTopPadding} = metrics;
  return {
    header: {
      position: 'absolute',
      top: platform.isIOS ? navBarTopPadding + 34 : 10,
      right: 10,
      flexDirection: 'row',
      gap: 12,
    },
    turnedHeader: platform.isIOS ? {top: navBarTopPadding, right: 22 + horizontalSpacing} : {},
    button: {padding: 8, borderRadius: 4, backgroundColor: colors.backgroundToast},
  };
});

const variables = StyleSheet.generateVariables(({colors}) => ({iconColor: colors.iconCoBrowse}));

/** Lies over the agent's screen for a moment. */
export function AgentScreenHeader(props: AgentScreenHeaderProps) {
  const {headerActionsOpacity: opacity, onMinimize, onClose, onFocusChange} = props;
  const {formatMessage} = useIntl();
  const {ifLandscape} = useIfLandscape();
  // Buttons are drawn in this order, and each id is also the React key, so ids must differ.
  const buttons = [
    {
      id: AGENT_SCREEN_HEADER_ACTION.MINIMIZE,
      icon: ICON_NAMES.EXIT_FULL_SCREEN,
      label: A11Y_MESSAGES.a11y_minimizeScreen,
      press: onMinimize,
    },
    {
      id: AGENT_SCREEN_HEADER_ACTION.CLOSE,
      icon: ICON_NAMES.CLOSE,
      label: A11Y_MESSAGES.a11y_closeAgentScreen,
      press: onClose,
    },
  ];
  return (
    <Animated.View style={[styles.header, ifLandscape(styles.turnedHeader, undefined), {opacity}]}>
      {buttons.map(({id, icon, label, press}) => (
        <Accessibility.Button
          key={id}
          id={id}
          style={styles.button}
          hitSlop={6}
          onPress={press}
          onFocus={() => onFocusChange(true)}
          onBlur={() => onFocusChange(false)}
          accessibilityConfig={{accessibilityLabel: formatMessage(label)}}
        >
          <Icon name={icon} size={ICON_SIZE} color={variables.iconColor} />
        </Accessibility.Button>
      ))}
    </Animated.View>
  );
}
