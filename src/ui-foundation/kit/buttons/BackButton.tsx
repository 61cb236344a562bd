/*
 * Draws a chevron that leaves the current screen, with a label and a hint for screen readers. The
 * navigation context supplies both the number of screens, which decides whether anything is drawn,
 * and the action for a press.
 */
import {memo, useMemo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {A11Y_MESSAGES} from '../../a11y/messages';
import {useNavigation} from '../../contexts/NavigationContext';
import {Icon} from '../../icons/Icon';
import {ICON_NAMES} from '../../icons/names';
import {useIntl, useIntlContext} from '../../intl/IntlProvider';
import {AccessiblePressable} from '../accessible/Pressable';
import {StyleSheet} from '../styles/StyleSheet';

const styles = StyleSheet.generate(({colors}) => ({
  button: {alignItems: 'center', justifyContent: 'center'},
  pressed: {backgroundColor: colors.underlayPrimary},
}));

const variables = StyleSheet.generateVariables(({colors}) => ({iconColor: colors.textPrimary}));

/** Goes back one screen; nothing where there is no screen to go back to. */
export const BackButton = memo(function BackButton({
  backButtonStyles,
}: {
  backButtonStyles?: StyleProp<ViewStyle>;
}) {
  const navigation = useNavigation();
  const {formatMessage} = useIntl();
  const {direction} = useIntlContext();
  // Counted on the first render and again only when the context hands over another navigation
  // object. Without navigation the count is 0 and the button stays away.
  const sceneCount = useMemo(() => navigation?.getNavigationState().length ?? 0, [navigation]);

  // A count of 1 is the current screen alone. This return has to stay below the hooks, which must
  // run in the same order on each render.
  if (sceneCount <= 1) return null;
  // The fixed `hitSlop` takes the place of the area worked out from the style. `backButtonStyles`
  // comes last, so its background would also cover the pressed one. In right-to-left text, back
  // points to the right.
  return (
    <AccessiblePressable
      hitSlop={8}
      onPress={() => navigation?.goBack()}
      accessibilityConfig={{
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_goBack),
        accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_navigateToPrevious),
      }}
      style={({pressed}) => [styles.button, pressed && styles.pressed, backButtonStyles]}
    >
      <Icon
        name={direction === 'rtl' ? ICON_NAMES.CLASSIC_CHEVRON_RIGHT : ICON_NAMES.CLASSIC_CHEVRON_LEFT}
        size={14}
        color={variables.iconColor}
      />
    </AccessiblePressable>
  );
});
