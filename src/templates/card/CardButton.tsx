import type {StyleProp, ViewStyle} from 'react-native';
import type {TemplateButton} from '../../core/records';
import {BUTTON_ACTION_TYPES} from '../../state/templates/buttonActions';
import {accessibilityRoles} from '../../ui-foundation/a11y/roles';
import type {AccessibilitySettings} from '../../ui-foundation/a11y/settings';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {StyledButton, type StyledButtonProps} from '../../ui-foundation/kit/StyledButton';
import {useThemedMediaUrl} from '../../ui-foundation/theme/themedMedia';
import {toText} from './cardFields';
import {cardStyles, styleVariables} from './cardStyles';

type PassedProps = Omit<
  StyledButtonProps<{buttonId?: string}>,
  'label' | 'size' | 'variant' | 'buttonProps' | 'labelContainerStyle'
>;

interface CardButtonProps extends PassedProps {
  button?: TemplateButton;
  testId?: string;
  labelContainerStyle?: StyleProp<ViewStyle>;
  accessibilityConfig?: AccessibilitySettings;
}

/** One of a card's push buttons. */
export function CardButton({
  button = {},
  testId,
  accessibilityConfig,
  disabled,
  selected,
  labelContainerStyle,
  ...passed
}: CardButtonProps) {
  const imageUrl = useThemedMediaUrl()(button, 'imageUrl');
  const label = toText(button.title).trim();
  const isLink = button.type === BUTTON_ACTION_TYPES.OPEN_URL;
  return (
    <StyledButton
      {...passed}
      label={label}
      disabled={disabled}
      selected={selected}
      imageUrl={imageUrl}
      iconName={button.iconName as string | undefined}
      size={styleVariables.buttonSize}
      variant={styleVariables.buttonVariant}
      labelContainerStyle={[cardStyles.button, labelContainerStyle]}
      buttonProps={{
        id: testId ?? testConstants.cardButton + label,
        data: {buttonId: button.id},
        accessibilityConfig: accessibilityConfig ?? {
          accessibilityRole: isLink ? accessibilityRoles.link : accessibilityRoles.button,
          accessibilityLabel: label,
          accessibilityState: {disabled, selected},
        },
      }}
    />
  );
}
