/*
 * Draws a template button as the shared styled button, turning its title, image, icon and type
 * into the props that one takes. The button's id goes along as press data, so a shared handler can
 * tell the buttons apart.
 */
import type {TemplateButton} from '../../core/records';
import {BUTTON_ACTION_TYPES} from '../../state/templates/buttonActions';
import {accessibilityRoles} from '../../ui-foundation/a11y/roles';
import type {AccessibilitySettings} from '../../ui-foundation/a11y/settings';
import type {IconName} from '../../ui-foundation/icons/names';
import {StyledButton, type StyledButtonProps} from '../../ui-foundation/kit/buttons/StyledButton';
import {useThemedMediaUrl} from '../../ui-foundation/theme/themedMedia';
import {toText} from './cardFields';

/**
 * The omitted props are filled in by the component itself, so callers cannot pass them.
 */
export interface AnswerButtonProps
  extends Omit<StyledButtonProps<{buttonId?: string}>, 'label' | 'imageUrl' | 'iconName' | 'buttonProps'> {
  button?: TemplateButton;
  testId?: string;
  accessibilityConfig?: AccessibilitySettings;
}

/** A push button of a template. A press tells which one it was. */
export function AnswerButton({button = {}, testId, accessibilityConfig, ...look}: AnswerButtonProps) {
  const imageUrl = useThemedMediaUrl()(button, 'imageUrl');
  // Serves as the visible label and, by default, the accessibility label: a title of " Yes " gives
  // "Yes".
  const label = toText(button.title).trim();
  const isLink = button.type === BUTTON_ACTION_TYPES.OPEN_URL;
  // `look` is spread first so the derived props win. A given `accessibilityConfig` replaces the
  // default whole, so it must bring its own role, label and state.
  return (
    <StyledButton
      {...look}
      label={label}
      imageUrl={imageUrl}
      iconName={button.iconName as IconName | undefined}
      buttonProps={{
        id: testId,
        data: {buttonId: button.id},
        accessibilityConfig: accessibilityConfig ?? {
          accessibilityRole: isLink ? accessibilityRoles.link : accessibilityRoles.button,
          accessibilityLabel: label,
          accessibilityState: {disabled: look.disabled, selected: look.selected || undefined},
        },
      }}
    />
  );
}
