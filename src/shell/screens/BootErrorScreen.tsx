/*
 * Shows a picture, a title, a description and a retry button when the boot has failed. The error
 * type picks the texts, and the orientation picks the picture and some of the sizes. Trying again
 * is left to the caller through onRetry, while going back dismisses the root presenter.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {bootErrorPicture, landscapeBootErrorPicture} from '../../lib/assets/pictures';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import type {ChatInitialisation} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {isHeaderDisabled, isMessengerRenderedAsFullView} from '../../ui-foundation/contexts/headerConfig';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {NetworkImage} from '../../ui-foundation/kit/images/NetworkImage';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {withOpacity} from '../../ui-foundation/theme/colors';
import {useDismissRootPresenter} from '../contexts/dismissal';
import {FloatingCloseButton} from '../header/FloatingCloseButton';
import {useGoBackHandler} from '../useGoBackHandler';
import {useFocusOnMessage} from './useFocusOnMessage';

interface BootErrorScreenProps {
  /**
   * Called without the press event, so the handler gets no arguments.
   */
  onRetry: () => void;
  /** Why the boot has failed, as the client names it. */
  errorType?: string;
  /**
   * Serves the close button alone: the button is left out where the header is disabled, and is
   * told whether the messenger is rendered as a full view.
   */
  chatInitialisationContext?: ChatInitialisation;
}

const {
  a11y_initiationFailed,
  a11y_checkConnection,
  a11y_secureConnectionFailed,
  a11y_secureConnectionDescription,
  a11y_accessUnavailable,
  a11y_accessUnavailableDescription,
  a11y_tryAgain,
} = A11Y_MESSAGES;

/**
 * Keyed by errorType. A type without an entry here gets the texts about the connection, so add one
 * where that advice would mislead the user.
 */
const TEXTS = new Map([
  [
    'CERTIFICATE_UNTRUSTED',
    {title: a11y_secureConnectionFailed, description: a11y_secureConnectionDescription},
  ],
  ['LIVE_CHAT_UNAVAILABLE', {title: a11y_accessUnavailable, description: a11y_accessUnavailableDescription}],
]);
const NETWORK_TEXTS = {title: a11y_initiationFailed, description: a11y_checkConnection};

/**
 * The picture may shrink below its 500, which leaves room for the texts and the button on a short
 * screen. The landscape and pressed styles hold just what differs and stand later in the style
 * arrays, so they win: the button goes from 80% to 40% of the width in landscape.
 */
const styles = StyleSheet.generate(({colors, textTypes}) => ({
  screen: {flex: 1, alignItems: 'center', backgroundColor: colors.backgroundPrimary},
  picture: {width: '100%', height: 500, marginTop: -40, flexShrink: 1},
  title: {
    ...textTypes.title_XXL_semibold,
    color: colors.textPrimary,
    textAlign: 'center',
    marginVertical: 4,
  },
  landscapeTitle: {marginTop: 16},
  description: {
    ...textTypes.body_S_light,
    color: colors.anchor,
    textAlign: 'center',
    paddingHorizontal: 24,
  },
  button: {
    width: '80%',
    height: 48,
    marginVertical: 20,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.buttonBackgroundPrimary,
  },
  landscapeButton: {width: '40%'},
  pressedButton: {backgroundColor: withOpacity(colors.buttonBackgroundPrimary, 0.7)},
  buttonText: {...textTypes.body_bold, color: colors.buttonTextPrimary},
}));

/** Takes the place of the messenger while it could not be started. */
export const BootErrorScreen = memo(function BootErrorScreen({
  onRetry,
  errorType = '',
  chatInitialisationContext,
}: BootErrorScreenProps) {
  // The dimensions matter in landscape, where the picture takes half the height, 195 of 390 for
  // example, and loses the negative margin that pulls it up in portrait.
  const {isLandscape, dimensions} = useOrientation();
  const {title, description} = TEXTS.get(errorType) ?? NETWORK_TEXTS;
  useGoBackHandler(useDismissRootPresenter());
  return (
    <View style={styles.screen}>
      <NetworkImage
        source={isLandscape ? landscapeBootErrorPicture : bootErrorPicture}
        resizeMode="contain"
        style={[styles.picture, isLandscape && {height: dimensions.height / 2, marginTop: 0}]}
      />
      <FormattedMessage
        {...title}
        ref={useFocusOnMessage()}
        style={[styles.title, isLandscape && styles.landscapeTitle]}
      />
      <FormattedMessage {...description} style={styles.description} />
      <Accessibility.Pressable
        onPress={() => onRetry()}
        style={({pressed}) => [
          styles.button,
          isLandscape && styles.landscapeButton,
          pressed && styles.pressedButton,
        ]}
      >
        <FormattedMessage {...a11y_tryAgain} style={styles.buttonText} />
      </Accessibility.Pressable>
      {!isHeaderDisabled(chatInitialisationContext) && (
        <FloatingCloseButton isFullView={isMessengerRenderedAsFullView(chatInitialisationContext)} />
      )}
    </View>
  );
});
