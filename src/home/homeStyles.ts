/*
 * Derives the home screen's measures, colours and styles from the theme. homeVariables has the
 * numbers and colours for calculations and gradients, homeStyles the style objects. Both ask
 * getLargeHeaderBackgroundColor for the header's ground, so the text colour is chosen against the
 * same colour that homeVariables hands out.
 */
import {StyleSheet} from '../ui-foundation/kit/styles/StyleSheet';
import {withOpacity} from '../ui-foundation/theme/colors';
import {
  getHomeHeaderContainerStyles,
  getLargeHeaderBackgroundColor,
  legibleText,
  styleVariablesGenerator,
} from '../ui-foundation/theme/tokens';

/** How far the coloured ground of the modern skin reaches below the header. */
const GROUND_BELOW_HEADER = 90;

export const homeVariables = StyleSheet.generateVariables(({styles}) => {
  // What isn't a plain number counts as 0: with 10 above and "5%" below, the extra spacing is 10 +
  // 0 = 10. Without this the sum would be NaN or text joined together.
  const {container} = styles.homeScreen;
  // A brand may have given a share, such as "5%", which cannot be added up.
  const [paddingTop, paddingBottom] = [container.paddingTop, container.paddingBottom].map(
    padding => Number(padding) || 0,
  );
  return {
    logoHeight: styles.header.lg.logo.height,
    headerExtraSpacing: 20,
    mainContainerTopSpacing: paddingTop,
    mainContainerExtraSpacing: paddingTop + paddingBottom,
    appBackgroundPadding: GROUND_BELOW_HEADER,
    gradients: styles.header.lg.gradients,
    backgroundColor: getLargeHeaderBackgroundColor(styles),
  };
});

export const homeStyles = StyleSheet.generate(({styles, colors}) => {
  const {header, homeScreen, body} = styles;
  const {marginTop, marginLeft, marginRight, marginBottom} = header.lg.description;
  // A text colour that can be read on the header's ground. The title takes it where the theme sets
  // no colour of its own; the description takes it at 80 percent, whatever the theme says.
  const legible = legibleText(getLargeHeaderBackgroundColor(styles), colors);
  return {
    headerContainer: getHomeHeaderContainerStyles(styles),
    logoContainer: {...homeScreen.logoImageContainer, alignItems: 'center'},
    logoImage: homeScreen.logoImage,
    headerRow: {flexDirection: 'row', alignItems: 'center', gap: 20},
    headerInfoContainer: {flex: 1},
    title: {
      ...styleVariablesGenerator.withDynamicFont('header.lg.title'),
      color: header.lg.color ?? legible,
      textAlign: 'left',
    },
    description: {
      ...styleVariablesGenerator.withDynamicFont('header.lg.description'),
      color: withOpacity(legible, 0.8),
      textAlign: 'left',
      marginTop,
      marginLeft,
      marginRight,
      marginBottom,
    },

    homeBodyContainer: {width: '100%', height: '100%', backgroundColor: body.backgroundColor},
    appBackground: {position: 'absolute', top: 0, width: '100%'},
    mainContainer: {flexGrow: 1, flexShrink: 1},
    content: {flexGrow: 1},
    container: homeScreen.container,
    body: homeScreen.chatBoxBodyContainer,
  };
});
