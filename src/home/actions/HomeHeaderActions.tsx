/*
 * Shows the home screen's buttons: one action directly, a close button, and a menu button for the
 * remaining actions. The same list of actions and the same handler serve the direct button, the
 * menu and useExternalHomeActions. A disabled header hides the buttons, but the hooks still run.
 * The configuration can reverse the order of the row.
 */
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {useActiveCallDismissRootPresenter} from '../../shell/contexts/dismissal';
import {HeaderActionButton} from '../../shell/header/HeaderActionButton';
import type {SheetAction} from '../../shell/sheets/actions';
import {CloseButton} from '../../shell/sheets/CloseButton';
import {useOpenActionList} from '../../shell/sheets/useOpenActionList';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useHeaderConfig} from '../../ui-foundation/contexts/headerConfig';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getHoverColor} from '../../ui-foundation/theme/colors';
import {getLargeHeaderBackgroundColor, getLargeHeaderIconColor} from '../../ui-foundation/theme/tokens';
import {useExternalHomeActions} from './useExternalHomeActions';
import {useHomeActions, useHomeActionsHandler} from './useHomeActions';

/**
 * The icon is centred in a larger button, with (48 - 18) / 2 = 15 free on either side. The row's
 * end margin of -15 takes back that space, so both sizes must stay in step with it.
 */
const BUTTON = 48;
const ICON = 18;

const styles = StyleSheet.generate(({styles}) => {
  const {borderRadius, backgroundColor, hoverStyles} = styles.header.lg.button;
  return {
    /** The last icon, not the area around it, ends where the texts end. */
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'flex-start',
      marginEnd: (ICON - BUTTON) / 2,
    },
    button: {
      width: BUTTON,
      height: BUTTON,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius,
      backgroundColor,
    },
    pressed: {
      backgroundColor: hoverStyles?.backgroundColor ?? getHoverColor(getLargeHeaderBackgroundColor(styles)),
    },
  };
});

const variables = StyleSheet.generateVariables(({styles, colors}) => ({
  iconColor: getLargeHeaderIconColor(styles, colors),
  iconSize: ICON,
}));

/**
 * Shared by the action buttons and the close button, so they have the same size and pressed look.
 * The pressed style comes last to override the background.
 */
const buttonStyle = ({pressed}: {pressed: boolean}) => [styles.button, pressed && styles.pressed];

/**
 * Size, colour and style come after the spread, so they win over properties of the same name in an
 * action.
 */
const ActionButton = (action: SheetAction & {onPress: () => void}) => (
  <HeaderActionButton
    {...action}
    iconSize={variables.iconSize}
    iconColor={variables.iconColor}
    style={buttonStyle}
  />
);

/** The buttons at the top of the home screen. One action stands there itself, the others in the menu. */
export function HomeHeaderActions() {
  const {formatMessage} = useIntl();
  const {isHeaderDisabled} = useHeaderConfig();
  const isReversed = CustomizationConfig.isHeaderIconsOrderReversed(useOtherConfigs());
  const close = useActiveCallDismissRootPresenter();
  const openActionList = useOpenActionList();
  const actions = useHomeActions();
  const handleAction = useHomeActionsHandler();
  // Must stay above the return for a disabled header: it is a hook, and it gets the actions even
  // when no button is drawn.
  useExternalHomeActions({actions, handleAction});
  if (isHeaderDisabled) return null;

  // Only the first upfront action gets a button of its own. Further ones land in `others`, as
  // these are told apart by identity and not by the flag; without an upfront action, all go to the
  // menu.
  const upfront = actions.find(({isUpfront}) => isUpfront);
  const others = actions.filter(action => action !== upfront);
  const backdropAccessibilityConfig = {
    accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_closeMoreOptionsMenu),
  };
  const openMore = () =>
    openActionList({
      actions: others,
      handleAction,
      options: {bottomSheetProps: {backdropAccessibilityConfig}},
    });

  // With A upfront and B and C besides, the row is A, close, more; with A alone it is A, close.
  // Entries that are undefined or false draw nothing. The keys let React match the buttons when
  // the order is reversed.
  const buttons: ReactNode[] = [
    upfront && <ActionButton key="upfront" {...upfront} onPress={() => handleAction(upfront)} />,
    <CloseButton key="close" color={variables.iconColor} containerStyle={buttonStyle} onBackPress={close} />,
    others.length > 0 && (
      <ActionButton
        key="more"
        label={formatMessage(A11Y_MESSAGES.a11y_moreOptionsMenu)}
        testId={testConstants.chatOptions}
        iconConfig={{name: ICON_NAMES.MORE}}
        onPress={openMore}
      />
    ),
  ];
  // Reversing in place does no harm, because the array is built anew on each render and the order
  // can't flip back and forth.
  return <View style={styles.row}>{isReversed ? buttons.reverse() : buttons}</View>;
}
