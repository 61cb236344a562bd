/*
 * Turns the theme into the look of forms: shared styles, a few plain values, and the colours of
 * texts by the surface they stand on. Texts that stand directly on a message pass their colour
 * through `on.template`, while what is typed into an input keeps the input's own colour. The theme
 * is read inside the callbacks of StyleSheet.generate and generateVariables, or in inputFont,
 * which they call, so a new style that depends on the theme belongs in there too.
 */
import type {TextStyle} from 'react-native';
import {platform} from '../../platform/platform';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getColorOn} from '../../ui-foundation/theme/colors';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';
import {styleVariablesGenerator} from '../../ui-foundation/theme/tokens';

const LINE_HEIGHT = 1.2;
/**
 * A theme can make text areas taller than this but not lower: 60 becomes 90, and 120 stays 120.
 */
const LOWEST_TEXT_AREA = 90;

function inputFont(): TextStyle {
  const font = styleVariablesGenerator.withDynamicFont('input.default');
  // React Native wants a line height in units and not as a factor, hence the product: a font size
  // of 15 gives 18. Without a font size it reckons with 12, since undefined would make this NaN.
  return {...font, lineHeight: (font.fontSize ?? 12) * LINE_HEIGHT};
}

/** The look of forms and of what is typed into them. */
export const formStyles = StyleSheet.generate(({colors, on, styles: theme, textTypes}) => {
  // With an icon, the form's top padding is 12 less, so the usual 20 becomes 8, and the title's
  // box gets 8 of its own. The margin below that header is the gutter less 8 but at least 4: a
  // gutter of 16 gives 8, and one of 10 gives 4.
  const form = theme.chatMessage.attachment.form;
  // A disabled input stands on another background than a usual one, so its text colour is picked
  // anew for that background.
  const {default: input, textArea} = theme.input;
  const {inputLabel} = theme;
  return {
    form: {
      flexGrow: 1,
      ...stylePickers.padding(form),
      paddingTop: form.paddingTop ?? 20,
    },
    formWithIcon: {paddingTop: (form.paddingTop ?? 20) - 12},
    header: {marginBottom: form.titleAndFieldsGutterWidth},
    headerWithIcon: {
      flexDirection: 'row',
      alignItems: 'flex-end',
      justifyContent: 'space-between',
      marginBottom: Math.max(4, form.titleAndFieldsGutterWidth - 8),
    },
    title: {
      ...styleVariablesGenerator.withDynamicFont('chatMessage.attachment.form.title'),
      color: on.template(form.title.color),
      textAlign: 'left',
    },
    titleBox: {marginRight: 4, flexShrink: 1},
    titleBoxWithIcon: {paddingTop: 8},
    fields: {gap: form.fieldGroupGutterWidth},
    buttons: {marginTop: form.buttonAndFieldsGutterWidth, gap: 12},
    error: {...textTypes.body_XS_light, color: on.template(colors.textError), marginTop: 4},
    actionError: {marginTop: 6},

    label: {
      ...styleVariablesGenerator.withDynamicFont('inputLabel'),
      color: on.template(inputLabel.color),
      textAlign: 'left',
    },
    labelBox: {marginBottom: inputLabel.labelAndInputGutterWidth},
    focusedLabel: {color: on.template(inputLabel.activeColor)},
    wrongLabel: {color: on.template(inputLabel.errorColor)},
    optionText: {...textTypes.body_XS_light, textAlign: 'left'},

    inputBox: {
      borderWidth: StyleSheet.hairlineWidth,
      minHeight: input.minHeight,
      ...stylePickers.padding(input),
      borderColor: input.borderColor,
      borderRadius: input.borderRadius,
      backgroundColor: input.backgroundColor,
    },
    inputText: {...inputFont(), width: '100%', color: input.color, textAlign: 'left'},
    // Numbers run from left to right in every language, their blanks and signs included.
    digits: {direction: 'ltr', writingDirection: 'ltr'},
    wrongInput: {borderColor: input.errorStyles.borderColor},
    focusedInput: {borderColor: input.focusStyles.borderColor},
    disabledInput: {
      backgroundColor: colors.backgroundSecondary,
      color: getColorOn(colors.backgroundSecondary, input.color),
    },
    textArea: {
      minHeight: Math.max(textArea.minHeight, LOWEST_TEXT_AREA),
      height: Math.max(textArea.minHeight, LOWEST_TEXT_AREA),
      ...stylePickers.padding(textArea),
      textAlignVertical: 'top',
    },
  };
});

/**
 * Values that are needed outside a style. The font size can be undefined, because the 12 in
 * inputFont goes into the line height alone.
 */
export const formVariables = StyleSheet.generateVariables(({styles: theme}) => ({
  placeholderColor: theme.input.default.placeholderColor,
  inputFontSize: inputFont().fontSize,
  button: theme.chatMessage.attachment.form.button,
}));

/**
 * The names are also keys of `on`, which inkOn calls by them, so a new surface needs a function of
 * that name there.
 */
export type FormSurface = 'template' | 'checkboxGroup';

/** The colours of texts in a form, by what they stand on. */
export const formInk = StyleSheet.generateVariables(({colors, on}) => {
  // The same three theme colours are fitted to each surface separately, since a star that can be
  // read on a message may be lost on the group's background.
  const inkOn = (surface: FormSurface) => ({
    option: on[surface](colors.textPrimary),
    star: on[surface](colors.textError),
    link: on[surface](colors.primary),
  });
  return {template: inkOn('template'), checkboxGroup: inkOn('checkboxGroup')};
});

/** The border of a field shows the focus, so the browser's own ring would be a second one. */
export const NO_RING = platform.isWeb ? ({outlineStyle: 'none'} as unknown as TextStyle) : undefined;
