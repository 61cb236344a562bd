import {isDarkTheme, THEMES} from '../../core/appearance';
import {findLeftOut, logLeftOut} from '../../core/config/leftOut';
import type {BrandTheme} from '../../core/customisation/schema';
import {SKINS} from '../../core/skins';
import {hasNoItems, mergeLazily} from '../../core/utils/objects';
import {fontDescriptors} from '../kit/styles/fonts';
import {type CssGradient, getLinearGradientProps} from '../kit/styles/linearGradient';
import {StyleSheet} from '../kit/styles/StyleSheet';
import type {StyleVariables} from '../kit/styles/styleTypes';
import {valueAt} from '../valueAt';
import {buildBaseTheme} from './baseTheme';
import {colorDescriptors} from './colorDescriptors';
import {isColor, toPlainColor} from './colors';
import {buildCommonStyles} from './defaultLayers/commonStyles';
import {buildSkinStyles} from './defaultLayers/skinStyles';
import type {BrandFonts} from './fontNames';
import {setStyles} from './nativeKitStyleSheet';
import {APP_COLORS, DARK_APP_COLORS} from './palettes';
import {
  getFontWeightSanitizer,
  getTokensSanitizer,
  isGroup,
  type StyleTree,
  sanitizeStyles,
} from './sanitizeStyles';
import {getSurfaceSanitizer, getTypesSanitizer, keepReadableStyles} from './schema';
import {buildSurfaces} from './surfaces';

interface StyleOptions {
  themeMode?: string;
  fontScalingEnabled?: boolean;
  skin?: string;
  fonts?: BrandFonts;
}

/** The design tokens of the theme mode. */
export function getThemedTokens(tokens: StyleTree | undefined, themeMode: string): StyleTree {
  const {dark: given, ...light} = tokens ?? {};
  const dark = isGroup(given) ? given : {};
  if (isDarkTheme(themeMode)) return {...light, ...dark};
  // The light mode keeps the default where a brand has a token for the dark one alone.
  return {...Object.fromEntries(Object.keys(dark).map(name => [name, undefined])), ...light};
}

export const getAppColorsFromThemeMode = (themeMode: string): Record<keyof typeof APP_COLORS, string> =>
  isDarkTheme(themeMode) ? {...APP_COLORS, ...DARK_APP_COLORS} : APP_COLORS;

function logUnreadable(
  theme: BrandTheme,
  part: 'colors' | 'styles',
  given: StyleTree,
  read: StyleTree,
): void {
  logLeftOut(theme, findLeftOut(given, read, ['otherConfigs', 'theme', part]));
}

/** A brand's colours by name, without those that can't be read. */
function readBrandColors(theme: BrandTheme, tokens: StyleTree): Record<string, string> {
  const resolved = sanitizeStyles(theme.colors, [getTokensSanitizer(tokens)]) ?? {};
  const colors = Object.fromEntries(
    Object.entries(resolved).flatMap(([name, color]) =>
      isColor(color) ? [[name, toPlainColor(color)]] : [],
    ),
  );
  logUnreadable(theme, 'colors', resolved, colors);
  return colors;
}

/** The colour that a gradient has around its middle. */
function getMainColor(gradients: unknown): string | undefined {
  const colors = isColor(gradients)
    ? [gradients]
    : getLinearGradientProps({cssGradient: gradients as CssGradient | undefined})?.colors;
  return colors && toPlainColor(colors[Math.floor(colors.length / 2)]);
}

/**
 * A header's texts have to be read on its colour, and its gradient lies over that. So a brand's colour takes our gradient
 * away, and a brand's gradient brings its colour along.
 */
const adaptGround = (header: StyleTree): StyleTree =>
  'backgroundColor' in header
    ? {gradients: '', ...header}
    : {...header, backgroundColor: getMainColor(header.gradients)};

/** A margin that a brand gives for one side holds for the one across, too, unless that has its own. */
function pairMargins(margins: unknown): void {
  if (!isGroup(margins)) return;
  margins.marginLeft ??= margins.marginRight;
  margins.marginRight ??= margins.marginLeft;
  margins.marginTop ??= margins.marginBottom;
  margins.marginBottom ??= margins.marginTop;
}

/** What a brand makes of its header reaches the large one too, unless that has its own. */
function adaptStyles(styles: StyleTree): StyleTree {
  pairMargins(valueAt(styles, 'chatMessage.attachment.carousel.item.button.overrides'));
  if (!isGroup(styles.header)) return styles;
  const header = adaptGround(styles.header);
  const large = adaptGround(isGroup(header.lg) ? header.lg : {});
  return {...styles, header: {...header, lg: {gradients: header.gradients, ...large}}};
}

/** A layer is read twice: as a layer, and by the brand's styles, which are checked against it. */
function once<Result>(build: (variables: StyleVariables) => Result): (variables: StyleVariables) => Result {
  let built: Result | undefined;
  return variables => {
    built ??= build(variables);
    return built;
  };
}

/** For readers outside the messenger's own views, such as a native video player. */
const buildModuleStyles = ({colors, fonts}: StyleVariables) => ({
  fonts,
  placeholderBackground: colors['qlr-ui-02'],
  button: colors['qlr-interactive-01'],
  errorText: colors['qlr-support-error-text'],
  primaryBackground: colors['qlr-ui-01'],
  shadowColor: colors.shadowPrimary,
  iconLight: colors['qlr-icon-05'],
  textLight: colors.textWhite,
});

const nativeKitColors = StyleSheet.generateVariables(({colors}) => ({
  primaryColor: colors.topBarTint,
  secondaryColor: colors.backgroundPrimary,
}));

/**
 * Builds what the styles of all views are made from: the defaults of the skin and the theme mode, with the brand's
 * theme over them.
 */
export function buildGlobalStyles(
  theme: BrandTheme = {},
  {themeMode = THEMES.DEFAULT, fontScalingEnabled = false, skin = SKINS.MODERN, fonts}: StyleOptions = {},
): void {
  const tokens = getThemedTokens(theme.tokens, themeMode);
  const baseTheme = buildBaseTheme({fonts});
  const commonStyles = once(buildCommonStyles({fontScalingEnabled}));
  const skinStyles = once(buildSkinStyles({skin, fontScalingEnabled}));

  const brandStyles = (variables: StyleVariables): StyleTree => {
    if (hasNoItems(theme.styles)) return {};
    const defaults = mergeLazily(commonStyles(variables), skinStyles(variables));
    const given =
      sanitizeStyles(theme.styles, [
        getTokensSanitizer(tokens),
        getFontWeightSanitizer(baseTheme.fonts.fontNames),
      ]) ?? {};
    const page = variables.colors.backgroundPrimary;
    const ofKnownTypes =
      sanitizeStyles(given, [getTypesSanitizer(defaults), getSurfaceSanitizer(given, defaults, page)]) ?? {};
    const styles = keepReadableStyles(ofKnownTypes, defaults, page);
    logUnreadable(theme, 'styles', given, styles);
    return adaptStyles(styles);
  };

  StyleSheet.createModule('nativeUI', buildModuleStyles);
  StyleSheet.buildGlobalVariables(
    [baseTheme, {colors: getAppColorsFromThemeMode(themeMode)}, {colors: readBrandColors(theme, tokens)}],
    [{fontDescriptors: fontDescriptors(fontScalingEnabled), colorDescriptors}],
    [commonStyles, skinStyles, brandStyles],
    variables => buildSurfaces(variables, skinStyles(variables) as StyleVariables['styles']),
  );
  setStyles(nativeKitColors);
}
