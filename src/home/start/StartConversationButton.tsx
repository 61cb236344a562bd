/*
 * Draws the button that starts a conversation and explains itself when none can be started. The
 * label, the lock and the action come from useNewConversationButton; this component decides how a
 * locked button looks, reacts and is read aloud.
 */
import {memo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {isClassicSkin} from '../../core/skins';
import {useSkin} from '../../shell/contexts/skin';
import {useToastContext} from '../../shell/toasts/ToastContext';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {BUTTON_SIZES, BUTTON_VARIANTS} from '../../ui-foundation/kit/buttons/buttonTypes';
import {StyledButton} from '../../ui-foundation/kit/buttons/StyledButton';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {HandleHomeConversationAction} from './homeConversationActions';
import {useNewConversationButton} from './newConversation';

/** A long label in large type gets smaller, and is never cut off. */
const WHOLE_LINE = {numberOfLines: 1, adjustsFontSizeToFit: true};

/** A double tap starts one conversation. */
const TIME_BETWEEN_PRESSES = 1000;

/**
 * Shrinking and the maximum width hold a long label inside its parent, which gives the font
 * something to fit into.
 */
const styles = StyleSheet.create({
  modern: {flexShrink: 1, maxWidth: '100%'},
  classic: {flexShrink: 1, maxWidth: '100%', marginTop: 24},
});

interface StartConversationButtonProps {
  onAction: HandleHomeConversationAction;
  /** A press while no conversation can be started tells why. */
  showLockReason?: boolean;
  /**
   * Applied after the button's own style, so it wins where both set the same property.
   */
  buttonContainerStyle?: StyleProp<ViewStyle>;
}

export const StartConversationButton = memo(function StartConversationButton({
  onAction,
  showLockReason = true,
  buttonContainerStyle,
}: StartConversationButtonProps) {
  const skin = useSkin();
  const toasts = useToastContext();
  const {formatMessage} = useIntl();
  const {label, disabled, lockReason, onClick} = useNewConversationButton(onAction);
  // Without a reason there is nothing to tell, and the button is then really disabled.
  const canTellWhy = showLockReason && Boolean(lockReason);

  // There are three cases. Unlocked, a press starts a conversation. Locked with a reason to tell,
  // the button looks disabled but still takes the press and shows the reason in a toast. Locked
  // otherwise, it takes no press. onClick is called without arguments, since a press event passed
  // on would be taken for the payload.
  return (
    <StyledButton
      size={BUTTON_SIZES.LARGE}
      variant={BUTTON_VARIANTS.PRIMARY}
      label={label}
      labelProps={WHOLE_LINE}
      disabled={disabled && !canTellWhy}
      showDisabledStyle={disabled}
      onPress={() => (disabled ? toasts?.showToast({message: lockReason}) : onClick())}
      buttonContainerStyle={[isClassicSkin(skin) ? styles.classic : styles.modern, buttonContainerStyle]}
      buttonProps={{
        id: disabled ? testConstants.startConversationDisabled : testConstants.startConversation,
        throttleDuration: TIME_BETWEEN_PRESSES,
        accessibilityConfig: {
          accessibilityLabel: label,
          accessibilityHint: disabled
            ? formatMessage(A11Y_MESSAGES.a11y_disabledWithReason, {reason: lockReason ?? ''})
            : undefined,
        },
      }}
    />
  );
});
