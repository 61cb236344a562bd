/*
 * Shows the buttons of a message as choices, in a grid or as a wrapping row of pills. The work is
 * split in two: the layout decides the places and the look, and calls back renderButton, where the
 * attachment component adds the press handler, the key and the disabled state. So a layout knows
 * nothing of actions, and a new one needs only to call renderButton for its buttons.
 */
import type {ReactNode} from 'react';
import {View} from 'react-native';
import type {TemplateButton} from '../../core/records';
import type {InteractiveTemplateProps} from '../../shell/attachments/attachmentViews';
import {useChatMessageMaxWidth} from '../../shell/attachments/messageWidths';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {ButtonGrid} from '../../ui-foundation/kit/buttons/ButtonGrid';
import {toPoints} from '../../ui-foundation/kit/styles/styleUtils';
import {AnswerButton, type AnswerButtonProps} from '../card/AnswerButton';
import {toText} from '../card/cardFields';
import {useHandleButtonClick} from '../card/useHandleButtonClick';
import {pillStyles, quickSelectStyles, quickSelectVariables as variables} from './quickSelectStyles';

/**
 * What a layout decides about a button. The styles must come from one of the two sheets, which
 * share the names button, border, title and image that QuickSelectButton reads.
 */
type ButtonLook = Pick<AnswerButtonProps, 'size' | 'variant' | 'buttonContainerStyle'> & {
  styles: typeof pillStyles | typeof quickSelectStyles;
};

interface LayoutProps {
  buttons: readonly TemplateButton[];
  renderButton: (button: TemplateButton, look: ButtonLook) => ReactNode;
}

/** Choices with a picture each. */
export function QuickSelectAttachment({onAction, disabled, attachment}: InteractiveTemplateProps) {
  const {type, buttons = []} = attachment;
  const onPress = useHandleButtonClick({onAction, cardAttachment: attachment});
  // Only the exact type for pills picks the row; any other type falls to the grid.
  const Layout = type === 'QUICK_SELECT_PILLS' ? QuickSelectPills : QuickSelectCard;
  return (
    <Layout
      buttons={buttons}
      renderButton={(button, look) => (
        <QuickSelectButton
          key={button.id}
          {...look}
          button={button}
          onPress={onPress}
          disabled={disabled || Boolean(button.disabled)}
        />
      )}
    />
  );
}

/**
 * While pressed, the border colour from the sheet is left out, so that it does not cover the one
 * for the pressed state.
 */
const QuickSelectButton = ({styles, ...choice}: AnswerButtonProps & ButtonLook) => (
  <AnswerButton
    {...choice}
    testId={testConstants.quickSelectButton + toText(choice.button?.title)}
    labelContainerStyle={({pressed}) => [styles.button, !pressed && styles.border]}
    labelStyle={styles.title}
    imageStyle={styles.image}
  />
);

/** Side by side in rows of the same length. */
function QuickSelectCard({buttons, renderButton}: LayoutProps) {
  const maxWidth = useChatMessageMaxWidth();
  // The larger of the card's natural width and the theme's least width, which is converted against
  // the width of the message. A natural width of 78 and a least width that comes to 90 points give
  // 90.
  const minWidth = Math.max(variables.cardWidth, toPoints(variables.leastCardWidth, maxWidth));
  return (
    <ButtonGrid
      buttons={buttons}
      layoutConstraints={{minWidth, gap: variables.cardGap}}
      expectedWidth={maxWidth}
      renderButton={(button, grid) =>
        renderButton(button, {...variables.card, ...grid, styles: quickSelectStyles})
      }
    />
  );
}

/** One after the other, each as wide as its text. */
const QuickSelectPills = ({buttons, renderButton}: LayoutProps) => (
  <View style={pillStyles.row}>
    {buttons.map(button => renderButton(button, {...variables.pill, styles: pillStyles}))}
  </View>
);
