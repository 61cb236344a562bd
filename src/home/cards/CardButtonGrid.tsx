/*
 * Draws the buttons of a home card as a grid and reports a press by the button's id. The titles
 * are measured first, and the width this gives goes to the grid together with the theme's minimum
 * width and gap, from which it can settle its columns. What a press does is left to the caller.
 * Titles and pictures are resolved for each button, so they can follow the language and the theme.
 */
import {accessibilityRoles} from '../../ui-foundation/a11y/roles';
import {useFormattedDynamicMessage} from '../../ui-foundation/intl/IntlProvider';
import {ButtonGrid, getWordWidth} from '../../ui-foundation/kit/buttons/ButtonGrid';
import {BUTTON_SIZES, BUTTON_VARIANTS} from '../../ui-foundation/kit/buttons/buttonTypes';
import {StyledButton} from '../../ui-foundation/kit/buttons/StyledButton';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useThemedMediaUrl} from '../../ui-foundation/theme/themedMedia';
import {BUTTON_TYPES, type HomeCardButton} from './cardTypes';

/**
 * Handed to the grid as its upper limit, apart from the count that the brand may ask for.
 */
const MAX_SUPPORTED_COLUMNS = 3;
/**
 * Buttons of these types are announced as links, the others as buttons. The element type allows
 * undefined so that a button without a type can be looked up too.
 */
const LINKS: readonly (string | undefined)[] = [BUTTON_TYPES.OPEN_URL, BUTTON_TYPES.DIAL];

const styles = StyleSheet.generate(({styles: {infoCard}}) => ({
  grid: {...infoCard.buttonGroup, marginTop: 8},
  button: {flex: 1},
}));

/**
 * Numbers for measuring, taken from the large standard button because the grid draws that size.
 * The gap is the same columnGap that the grid's style spreads in, so what is reckoned and what is
 * drawn agree.
 */
const variables = StyleSheet.generateVariables(({styles: {button, infoCard}}) => ({
  layoutConstraints: {minWidth: button.standard.lg.minWidth, gap: infoCard.buttonGroup.columnGap},
  fontSize: button.standard.lg.fontSize,
  padding: button.standard.lg.paddingLeft + button.standard.lg.paddingRight,
}));

interface CardButtonGridProps {
  buttons: readonly HomeCardButton[];
  columnCount?: number;
  onAction: (id?: string) => void;
}

export function CardButtonGrid({buttons, columnCount, onAction}: CardButtonGridProps) {
  const getText = useFormattedDynamicMessage();
  const getMediaUrl = useThemedMediaUrl();
  const labels = buttons.map(button => getText(button, 'title'));
  // Takes in all labels at once, so one width holds for the whole grid.
  const wordWidth = getWordWidth(labels, variables.fontSize, variables.padding);
  return (
    <ButtonGrid
      buttons={buttons}
      columnCount={columnCount}
      maxSupportedColumns={MAX_SUPPORTED_COLUMNS}
      layoutConstraints={{...variables.layoutConstraints, wordWidth}}
      containerStyle={styles.grid}
      renderButton={(button, {buttonContainerStyle}) => (
        <StyledButton
          size={BUTTON_SIZES.LARGE}
          variant={BUTTON_VARIANTS.PRIMARY}
          label={getText(button, 'title')}
          imageUrl={getMediaUrl(button, 'imageUrl')}
          labelContainerStyle={styles.button}
          buttonContainerStyle={buttonContainerStyle}
          onPress={() => onAction(button.id)}
          buttonProps={{
            accessibilityConfig: {
              accessibilityLabel: getText(button, 'title') ?? '',
              accessibilityRole: LINKS.includes(button.type)
                ? accessibilityRoles.link
                : accessibilityRoles.button,
            },
          }}
        />
      )}
    />
  );
}
