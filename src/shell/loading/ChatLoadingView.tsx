/*
 * Draws the outline of a conversation while the real one is not there yet. The header
 * configuration decides whether a toolbar with a back button comes first; below it, placeholder
 * messages lie on the tiled chat background, with the connectivity toast over them. Colours and
 * spacing are taken from the theme, and the back button calls dismissRootPresenter directly
 * instead of going through a stack.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {platform} from '../../platform/platform';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useHeaderConfig} from '../../ui-foundation/contexts/headerConfig';
import {Icon} from '../../ui-foundation/icons/Icon';
import {useIntl, useIntlContext} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {TiledBackground} from '../../ui-foundation/kit/images/TiledBackground';
import {SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getLegibleTextColor} from '../../ui-foundation/theme/colors';
import {dismissRootPresenter} from '../contexts/dismissal';
import {useHeaderStyles} from '../header/useHeaderStyles';
import {InternetErrorToast} from './InternetErrorToast';
import {MessagesLoadingView} from './MessagesLoadingView';

/**
 * With the 40 by 40 button this gives a touch area 65 wide (15 + 40 + 10) and 70 high (15 + 40 +
 * 15).
 */
const HIT_SLOP = {top: 15, bottom: 15, left: 15, right: 10};
const ICON_SIZE = 16;

/**
 * The icon colour is picked against ash because the toolbar is painted in ash. If the toolbar's
 * background changes, the first argument has to change with it, or the chevron may become hard to
 * see.
 */
const variables = StyleSheet.generateVariables(({colors, styles}) => ({
  iconColor: getLegibleTextColor(colors.ash, colors.iconWhite, colors.iconCharcoal),
  backgroundUrl: styles.chatConversation.body.backgroundUrl,
}));

/**
 * The toast's top of 0 replaces its own default, the top bar's height: here it is placed inside
 * the body, which already starts below the toolbar.
 */
const styles = StyleSheet.generate(({colors, styles: {header}}) => ({
  screen: {flex: 1, backgroundColor: colors.backgroundPrimary},
  safeArea: {backgroundColor: colors.ash},
  toolbar: {
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.ash,
    paddingBottom: header.paddingBottom,
    paddingLeft: header.paddingLeft,
    paddingRight: header.paddingRight,
  },
  button: {
    width: 40,
    height: 40,
    borderRadius: 4,
    marginRight: 4,
    marginLeft: platform.isAndroid ? 4 : 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  body: {flex: 1},
  toast: {top: 0},
}));

function Toolbar() {
  const {formatMessage} = useIntl();
  // Back points to where reading starts, so the chevron is mirrored in right-to-left languages.
  const {direction} = useIntlContext();
  const {headerStyles, rowEdges} = useHeaderStyles(styles.toolbar);
  return (
    <SafeAreaView edges={rowEdges} style={styles.safeArea}>
      <View style={headerStyles}>
        <Accessibility.Button
          borderless
          hitSlop={HIT_SLOP}
          style={styles.button}
          onPress={() => dismissRootPresenter()}
          accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_goBack)}}
        >
          <Icon
            name={direction === 'rtl' ? 'chevron_right' : 'chevron_left'}
            size={ICON_SIZE}
            color={variables.iconColor}
          />
        </Accessibility.Button>
      </View>
    </SafeAreaView>
  );
}

/** Stands where a conversation will appear. */
export const ChatLoadingView = memo(function ChatLoadingView() {
  // With the header disabled there is no back button here, and the body takes the whole height
  // through its flex.
  const {isHeaderDisabled} = useHeaderConfig();
  return (
    <View style={styles.screen}>
      {!isHeaderDisabled && <Toolbar />}
      <View style={styles.body}>
        <TiledBackground uri={variables.backgroundUrl} style={styles.body}>
          <MessagesLoadingView />
        </TiledBackground>
        <InternetErrorToast containerStyle={styles.toast} />
      </View>
    </View>
  );
});
