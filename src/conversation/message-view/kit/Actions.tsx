/*
 * Draws the composer's attachment button by giving `ComposerIconButton` a fixed icon, test id and
 * translated label, and leaves what a press does to its owner.
 */
import type {Ref} from 'react';
import type {View} from 'react-native';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {ICON_NAMES} from '../../../ui-foundation/icons/names';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {ComposerIconButton} from '../../composer/buttons/ComposerIconButton';

interface ActionsProps {
  /**
   * Called on a press; this component opens nothing itself.
   */
  onPressActionButton: () => void;
  disabled?: boolean;
  /**
   * Passed on to the icon button, so that the owner can reach its view.
   */
  ref?: Ref<View>;
}

/** The button for what can be added to a message. */
export function Actions({onPressActionButton, disabled, ref}: ActionsProps) {
  const {formatMessage} = useIntl();
  return (
    <ComposerIconButton
      ref={ref}
      icon={ICON_NAMES.ATTACHMENT}
      label={formatMessage(A11Y_MESSAGES.a11y_addAttachment)}
      testId={testConstants.attachmentIcon}
      disabled={disabled}
      onPress={onPressActionButton}
    />
  );
}
