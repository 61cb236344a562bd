/*
 * Draws the gallery's sheet of buttons and alerts. The variants and sizes are taken from the kit's
 * own tables, so one that is added there appears here without a change. Most examples only need to
 * be looked at; the template button writes what was pressed into its heading, and two buttons open
 * a short and a long alert.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {NavigationContext, type SceneNavigation} from '../../../src/ui-foundation/contexts/NavigationContext';
import {Icon} from '../../../src/ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../../src/ui-foundation/icons/names';
import {Accessibility} from '../../../src/ui-foundation/kit/accessible/Accessibility';
import {BackButton} from '../../../src/ui-foundation/kit/buttons/BackButton';
import {ButtonGrid} from '../../../src/ui-foundation/kit/buttons/ButtonGrid';
import {BUTTON_SIZES, BUTTON_VARIANTS} from '../../../src/ui-foundation/kit/buttons/buttonTypes';
import {StyledButton} from '../../../src/ui-foundation/kit/buttons/StyledButton';
import {TemplateButton} from '../../../src/ui-foundation/kit/buttons/TemplateButton';
import {ALERT_ACTION_TYPES, showAlert, showAlertBox} from '../../../src/ui-foundation/kit/overlays/AlertBox';
import {StyleSheet} from '../../../src/ui-foundation/kit/styles/StyleSheet';
import {Example, Sheet} from './Sheet';

/**
 * `as const` keeps values such as 'row' as literals, which the style types ask for; a plain object
 * would widen them to string.
 */
const ROW = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  gap: 10,
  alignItems: 'center',
  marginBottom: 10,
} as const;
/**
 * Colours come from the theme through `generateVariables`, for the props that take a colour
 * directly and not a style.
 */
const variables = StyleSheet.generateVariables(({colors}) => ({
  icon: colors.iconPrimary,
  pressed: colors.ash,
}));
/**
 * Has just two methods of the navigation, hence the cast: a component below it that calls another
 * one would fail. The state holds two entries, and going back does nothing, so the gallery stays
 * where it is.
 */
const twoScenes = {getNavigationState: () => [1, 2], goBack() {}} as unknown as SceneNavigation;

/**
 * Gives each variant one row with all sizes and a second with the disabled, selected and icon
 * forms, the latter at medium size.
 */
function Variants() {
  return Object.values(BUTTON_VARIANTS).map(variant => (
    <Example key={variant} name={`StyledButton, ${variant}`}>
      <View style={ROW}>
        {Object.values(BUTTON_SIZES).map(size => (
          <StyledButton key={size} variant={variant} size={size} label="Send reply" />
        ))}
      </View>
      <View style={ROW}>
        <StyledButton variant={variant} size={BUTTON_SIZES.MEDIUM} label="Disabled" disabled />
        <StyledButton variant={variant} size={BUTTON_SIZES.MEDIUM} label="Selected" selected />
        <StyledButton variant={variant} size={BUTTON_SIZES.MEDIUM} label="Call" iconName="phone" />
      </View>
    </Example>
  ));
}

/**
 * Five labels for at most three columns, so they need more than one row, and one is too long on
 * purpose to show how a narrow button copes. Each text serves as both id and label, so the texts
 * must differ.
 */
const GRID_LABELS = ['Track order', 'Return', 'Talk to us', 'A label that is far too long', 'Stores'];

function Grids() {
  const [last, setLast] = useState('none');
  // The grid passes a container style to `renderButton`, which has to hand it on to the button;
  // otherwise the grid's layout would not reach it.
  return (
    <>
      <Example name="ButtonGrid">
        <ButtonGrid
          buttons={GRID_LABELS.map(id => ({id}))}
          maxSupportedColumns={3}
          layoutConstraints={{minWidth: 100, gap: 6}}
          renderButton={({id}, {buttonContainerStyle}) => (
            <StyledButton
              variant={BUTTON_VARIANTS.TERTIARY}
              size={BUTTON_SIZES.LARGE}
              label={id}
              buttonContainerStyle={buttonContainerStyle}
              labelContainerStyle={{flex: 1}}
            />
          )}
        />
      </Example>
      <Example name={`TemplateButton, pressed: ${last}`}>
        <TemplateButton
          id="track"
          title="Track order"
          onPress={({data}) => setLast(data.buttonId ?? 'none')}
        />
      </Example>
    </>
  );
}

/**
 * The sentence has 58 characters with its space, so 14 of them make 812, far more than the short
 * alert holds. The actions have a title and a type but no handler of their own.
 */
const openLongAlert = () =>
  showAlertBox({
    title: 'Before you go',
    description: 'Everything that was said here stays in this conversation. '.repeat(14),
    actions: [
      {title: 'Stay', type: ALERT_ACTION_TYPES.CANCEL},
      {title: 'End conversation', type: ALERT_ACTION_TYPES.DESTRUCTIVE},
    ],
  });

/**
 * The icon buttons are 34 wide, so a touch area of 44 reaches 5 beyond each edge. Their radius of
 * 17 is half the width and makes them round, as 16 does for the back button of 32.
 */
export const Buttons = () => (
  <Sheet title="Buttons and alerts">
    <Variants />
    <Grids />
    <Example name="Icon buttons with a touch area of 44, BackButton">
      <View style={{...ROW, gap: 20}}>
        {[ICON_NAMES.SEND, ICON_NAMES.ATTACHMENT, ICON_NAMES.MORE, ICON_NAMES.CLOSE].map(name => (
          <Accessibility.Button
            key={name}
            underlayColor={variables.pressed}
            accessibilityConfig={{accessibilityLabel: name}}
            style={{width: 34, height: 34, borderRadius: 17, alignItems: 'center', justifyContent: 'center'}}
          >
            <Icon name={name} size={20} color={variables.icon} />
          </Accessibility.Button>
        ))}
        <NavigationContext value={twoScenes}>
          <BackButton backButtonStyles={{width: 32, height: 32, borderRadius: 16}} />
        </NavigationContext>
      </View>
    </Example>
    <Example name="AlertBox">
      <View style={ROW}>
        <StyledButton
          variant="secondary"
          size="md"
          label="Short"
          buttonProps={{id: 'shortAlert'}}
          onPress={() => showAlert('Call in progress', 'Closing the chat window will end the call.')}
        />
        <StyledButton
          variant="secondary"
          size="md"
          label="Long"
          buttonProps={{id: 'longAlert'}}
          onPress={openLongAlert}
        />
      </View>
    </Example>
  </Sheet>
);
