/*
 * Lays out the header bar of a scene: a background, then a row with the back button, logo and
 * title on one side and the action buttons on the other. The header configuration is asked first,
 * since a disabled header leaves at most an empty spacer. Otherwise `useHeaderStyles` supplies the
 * height and padding of the bar, together with the edges that the row inside must respect. The
 * logo and the title read their own configuration, so callers pass only overrides for the texts,
 * the buttons and the back behaviour.
 */
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {isConversationScope} from '../../sync/landing';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useChatInitialisationContext} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {useHeaderConfig} from '../../ui-foundation/contexts/headerConfig';
import {AppBackground} from '../../ui-foundation/kit/images/AppBackground';
import {SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {isGradientEmpty} from '../../ui-foundation/theme/tokens';
import {useActiveCallDismissRootPresenter} from '../contexts/dismissal';
import {CloseButton} from '../sheets/CloseButton';
import {BrandLogo} from './BrandLogo';
import {HeaderBackButton} from './HeaderBackButton';
import {headerButtonStyles, headerButtonVariables} from './headerButtons';
import {shouldShowMinimize} from './shouldShowMinimize';
import {ToolbarTitle, type ToolbarTitleProps} from './ToolbarTitle';
import {useHeaderStyles} from './useHeaderStyles';

export interface SceneHeaderProps extends ToolbarTitleProps {
  /** Goes back one scene when it is left out. */
  onBackPress?: () => void;
  /** Unread messages that wait elsewhere. */
  notificationCount?: number;
  /** Before and after the button that closes the messenger; a brand may turn the order round. */
  upfrontButtons?: ReactNode;
  moreButton?: ReactNode;
}

const styles = StyleSheet.generate(({styles}) => {
  // Without a gradient, `conversationToolbar` is spread last and replaces header values of the
  // same name, such as the background colour or the paddings. With a gradient the header's own
  // values hold.
  const {header, conversationToolbar} = styles;
  return {
    toolbar: {
      zIndex: 1,
      backgroundColor: header.backgroundColor,
      paddingBottom: header.paddingBottom,
      paddingLeft: header.paddingLeft,
      paddingRight: header.paddingRight,
      ...(isGradientEmpty(styles) && conversationToolbar),
    },
    row: {
      flexGrow: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 16,
    },
    titleGroup: {flex: 1, flexDirection: 'row', alignItems: 'center'},
    buttonGroup: {flexDirection: 'row', alignItems: 'center'},
    backButton: {marginLeft: header.buttonGroupGutterWidth, borderRadius: header.button.borderRadius},
  };
});

/** Closes the messenger from any screen, where the brand wants that. */
export function MinimizeButton({
  color = headerButtonVariables.iconTint,
  buttonUnderlay = headerButtonVariables.buttonUnderlay,
}) {
  // The function that dismisses the messenger comes from context and is handed to the close button
  // as its press handler.
  const close = useActiveCallDismissRootPresenter();
  return (
    <CloseButton
      color={color}
      iconSize={headerButtonVariables.iconSize}
      onBackPress={close}
      containerStyle={({pressed}) => [
        headerButtonStyles.buttonContainer,
        pressed && {backgroundColor: buttonUnderlay},
      ]}
    />
  );
}

/**
 * The bar of the conversation and of the pages around it: back button, logo, title, and room for buttons. Where the
 * host draws a header of its own, only the space of the status bar is left.
 */
export function SceneHeader({
  onBackPress,
  notificationCount,
  upfrontButtons,
  moreButton,
  ...titleProps
}: SceneHeaderProps) {
  // The hooks run before the early return for a disabled header, so their order stays the same
  // when that setting changes between renders.
  const {isHeaderDisabled, isMessengerRenderedAsFullView} = useHeaderConfig();
  // In a conversation scope the badge of the back button is suppressed by passing a count of 0;
  // the button itself stays.
  const isAlone = isConversationScope(useChatInitialisationContext().scope);
  // Normally the row reads upfront, minimize, more; reversed it reads more, minimize, upfront. The
  // minimize button keeps the middle place in both cases.
  const isReversed = CustomizationConfig.isHeaderIconsOrderReversed(useOtherConfigs());
  // The toolbar style goes in as the base, so the computed height and top padding win over it. It
  // is a module constant, which keeps the memoised result of the hook stable.
  const {headerStyles, rowEdges} = useHeaderStyles(styles.toolbar);
  const {gradients, backgroundColor, navBarTopPadding} = headerButtonVariables;

  // Outside full view the style is `false`, so the view has no height and takes up no room.
  if (isHeaderDisabled) {
    return <View style={isMessengerRenderedAsFullView && {height: navBarTopPadding}} />;
  }
  // This is a plain function that reads the current client, not a hook. A changed preference shows
  // only when the header renders again for some other reason.
  const minimizeButton = shouldShowMinimize() && <MinimizeButton />;
  // The background is the first child, so the row that follows is painted over it.
  return (
    <View style={headerStyles}>
      <AppBackground gradients={gradients} backgroundColor={backgroundColor} />
      <SafeAreaView edges={rowEdges} style={styles.row}>
        <View style={styles.titleGroup}>
          <HeaderBackButton
            notificationCount={isAlone ? 0 : notificationCount}
            onBackPress={onBackPress}
            containerStyle={styles.backButton}
          />
          <BrandLogo />
          <ToolbarTitle {...titleProps} />
        </View>
        <View style={styles.buttonGroup}>
          {isReversed ? moreButton : upfrontButtons}
          {minimizeButton}
          {isReversed ? upfrontButtons : moreButton}
        </View>
      </SafeAreaView>
    </View>
  );
}
