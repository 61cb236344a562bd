import {View} from 'react-native';
import type {TemplateButton} from '../../core/records';
import type {InteractiveTemplateProps} from '../../shell/attachments/attachmentViews';
import {useChatMessageMaxWidth} from '../../shell/attachments/messageWidths';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {ButtonGrid, type GridButtonProps} from '../../ui-foundation/kit/buttons/ButtonGrid';
import {AnswerButton} from '../card/AnswerButton';
import {toText} from '../card/cardFields';
import {useHandleButtonClick} from '../card/useHandleButtonClick';
import {quickSelectStyles as styles, quickSelectVariables as variables} from './quickSelectStyles';

interface QuickSelectProps extends InteractiveTemplateProps {
  type?: string;
  buttons?: readonly TemplateButton[];
}

/** Choices with a picture each: side by side in rows of the same length, or as pills one after the other. */
export function QuickSelectAttachment({
  type,
  buttons = [],
  onAction,
  disabled,
  attachment,
}: QuickSelectProps) {
  const maxWidth = useChatMessageMaxWidth();
  const onPress = useHandleButtonClick({onAction, cardAttachment: attachment});
  const shared = (button: TemplateButton) => ({
    button,
    onPress,
    disabled: disabled || Boolean(button.disabled),
    testId: testConstants.quickSelectButton + toText(button.title),
  });

  if (type === 'QUICK_SELECT_PILLS') {
    return (
      <View style={styles.pills}>
        {buttons.map(button => (
          <AnswerButton
            key={button.id}
            {...shared(button)}
            {...variables.pill}
            labelContainerStyle={({pressed}) => [styles.pillButton, !pressed && styles.pillBorder]}
            labelStyle={styles.pillTitle}
            imageStyle={styles.pillImage}
          />
        ))}
      </View>
    );
  }

  const renderCard = (button: TemplateButton, grid: GridButtonProps) => (
    <AnswerButton
      {...shared(button)}
      {...variables.card}
      {...grid}
      labelContainerStyle={({pressed}) => [styles.cardButton, !pressed && styles.cardBorder]}
      labelStyle={styles.cardTitle}
      imageStyle={styles.cardImage}
    />
  );
  return (
    <ButtonGrid
      buttons={buttons}
      layoutConstraints={{minWidth: variables.cardWidth, gap: variables.cardGap}}
      expectedWidth={maxWidth}
      renderButton={renderCard}
    />
  );
}
