/*
 * Turns the theme into what select fields are drawn with: `selectStyles` holds style objects,
 * `selectVariables` bare colours and a size. Both are generated by a function of the theme, so the
 * colours follow it and none is written out here. Some entries name only what differs and are laid
 * over another one, as `headerEnd` over `headerSide` and `doneButton` over `headerButton` in the
 * sheet's header; in such an array the later style wins.
 */
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../../ui-foundation/theme/stylePickers';

/** The look of closed boxes, and of the sheets in which their options are. */
export const selectStyles = StyleSheet.generate(({colors, fonts, on, styles: theme, textTypes}) => {
  // The order of the keys counts wherever a part of the theme is spread in. In `value` the theme
  // comes last and can replace the margins, while in `row` the borders come after the padding and
  // stand.
  const {option} = theme.input.selectBox;
  return {
    box: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8},
    values: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center'},
    value: {
      maxWidth: '100%',
      margin: 4,
      marginStart: 0,
      ...theme.selectedOption.container,
    },
    valueText: {...textTypes.body_XS_light, color: colors.textPrimary},

    sheet: {flex: 1},
    header: {flexDirection: 'row', alignItems: 'center', minHeight: 52, paddingHorizontal: 12},
    headerSide: {minWidth: 72, minHeight: 44, alignItems: 'flex-start', justifyContent: 'center'},
    headerEnd: {alignItems: 'flex-end'},
    title: {...textTypes.headline_XS_bold, flex: 1, color: colors.textPrimary, textAlign: 'center'},
    headerButton: {...textTypes.body_S_light, color: on.sheet(colors.textLink)},
    doneButton: {fontFamily: fonts.fontNames.bold},
    search: {
      minHeight: 40,
      marginHorizontal: 12,
      marginBottom: 8,
      borderRadius: 8,
      backgroundColor: colors.backgroundSecondary,
    },
    searchOnTop: {marginTop: 8},
    list: {flex: 1},
    footer: {
      alignItems: 'flex-end',
      paddingHorizontal: 12,
      borderTopWidth: 1,
      borderColor: colors.borderGray,
    },

    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      ...stylePickers.padding(option),
      borderLeftWidth: option.borderLeftWidth,
      borderLeftColor: option.borderLeftColor,
      borderBottomWidth: 1,
      borderBottomColor: colors.borderGray,
    },
    pressedRow: {backgroundColor: option.hoverStyles.backgroundColor},
    selectedRow: {
      backgroundColor: option.selectedStyles.backgroundColor,
      borderLeftWidth: option.selectedStyles.borderLeftWidth,
      borderLeftColor: option.selectedStyles.borderLeftColor,
    },
    label: {flex: 1, minHeight: 52, justifyContent: 'center', paddingVertical: 4},
    labelText: {...textTypes.body_S_light, color: colors.textPrimary, textAlign: 'left'},
    selectedLabel: {fontFamily: option.selectedStyles.fontFamily},
    tick: {
      width: 16,
      height: 16,
      borderRadius: 2,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: colors.fossil,
    },
    ticked: {borderColor: colors.primary, backgroundColor: colors.primary},
  };
});

/**
 * `tick` is a colour here, whereas `selectStyles.tick` is a box of 16 by 16, so the two cannot
 * stand in for each other.
 */
export const selectVariables = StyleSheet.generateVariables(({colors, on, styles: theme}) => {
  // The chevron has one size for both directions, the larger of the two: a height of 8 and a width
  // of 12 give 12.
  const {height, width, fill, hoverStyles} = theme.input.selectBox.chevron;
  return {
    chevron: {size: Math.max(height, width), color: fill, pressedColor: hoverStyles.fill},
    underlay: colors.underlayPrimary,
    check: on.sheet(colors.primary),
    tick: colors.buttonTextPrimary,
  };
});
