/*
 * Gives the answer button the fixed size, variant and label style of cards, and a test id made
 * from its title.
 */
import type {StyleProp, ViewStyle} from 'react-native';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {AnswerButton, type AnswerButtonProps} from './AnswerButton';
import {toText} from './cardFields';
import {cardStyles, styleVariables} from './cardStyles';

/**
 * Size and variant are left out because the card sets them after the spread; a `testId` passed in
 * replaces the default.
 */
interface CardButtonProps extends Omit<AnswerButtonProps, 'size' | 'variant' | 'labelContainerStyle'> {
  labelContainerStyle?: StyleProp<ViewStyle>;
}

/** A button of a card, or of a card in a carousel. */
export const CardButton = ({labelContainerStyle, ...button}: CardButtonProps) => (
  <AnswerButton
    testId={testConstants.cardButton + toText(button.button?.title).trim()}
    {...button}
    size={styleVariables.buttonSize}
    variant={styleVariables.buttonVariant}
    labelContainerStyle={[cardStyles.button, labelContainerStyle]}
  />
);
