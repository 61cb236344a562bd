/*
 * Builds the one style sheet that the product templates share from the current theme. Text that
 * lies on the template itself takes its colour through on.template, and text on a card with a
 * background of its own through on.sheet. The text styles are composed first, and the entries for
 * the single templates reuse them.
 */
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

/** The height of a line for a title that may take several. */
const LINE_HEIGHT = 1.42;

export const productStyles = StyleSheet.generate(({colors, on, textTypes}) => {
  // The const assertion keeps "left" a literal type; as a plain string it would not fit textAlign.
  const base = {color: on.template(colors.textPrimary), textAlign: 'left'} as const;
  // Holds a colour and nothing else. Spread after heading, it replaces the colour and leaves the
  // left alignment in place.
  const onCard = {color: on.sheet(colors.textPrimary)};
  // In these three, base comes last, so its colour and alignment win over any in the text type.
  const heading = {...textTypes.headline_XS_bold, ...base};
  const lead = {...textTypes.headline_XS_light, ...base};
  const text = {...textTypes.body_S_light, ...base};
  // Gaps between cards add up from several entries. Two banner cards stand 10 apart: the
  // separator's 6 and a margin of 2 from each side. Two info cards stand 6 apart, 3 from each. The
  // line height of bannerTitle follows its font size: a size of 10 would give 14.2.
  return {
    heading,
    lead,
    text,
    caption: {...textTypes.caption_S_light, ...onCard, textAlign: 'center'},
    bannerTitle: {...heading, ...onCard, lineHeight: textTypes.headline_XS_bold.fontSize * LINE_HEIGHT},

    productDescription: {paddingVertical: 6, paddingHorizontal: 8},

    showcase: {padding: 8},
    showcaseDescription: {marginBottom: 8},
    showcaseRow: {flexDirection: 'row', minHeight: 100, marginBottom: 12, backgroundColor: colors.ash},
    showcaseRowReversed: {flexDirection: 'row-reverse'},
    showcaseImage: {width: '50%', maxHeight: 100, alignSelf: 'center', height: '100%'},
    showcaseHeading: {...heading, ...onCard},
    showcaseTitle: {flex: 1, padding: 8, backgroundColor: colors.backgroundPrimary},

    info: {paddingHorizontal: 8, paddingVertical: 10},
    infoTitle: {marginBottom: 6},
    infoDescription: {marginBottom: 12},
    infoRow: {flexDirection: 'row', alignItems: 'stretch', marginTop: 6, marginBottom: 10},
    infoCard: {
      flex: 1,
      alignItems: 'center',
      marginHorizontal: 3,
      padding: 6,
      borderRadius: 6,
      backgroundColor: colors.backgroundPrimary,
    },
    infoIcon: {width: 30, height: 30},
    infoCaption: {marginTop: 12, maxWidth: '100%'},

    banner: {paddingHorizontal: 12, paddingVertical: 4},
    bannerDescription: {margin: 6, marginBottom: 4},
    bannerRow: {flexDirection: 'row', alignItems: 'stretch', marginBottom: 6, marginHorizontal: 4},
    bannerSeparator: {width: 6},
    bannerCard: {
      flex: 1,
      marginHorizontal: 2,
      borderRadius: 4,
      overflow: 'hidden',
      backgroundColor: colors.backgroundPrimary,
    },
    bannerImageBox: {
      height: 150,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.ash,
    },
    bannerBody: {flexGrow: 1, justifyContent: 'space-between', padding: 6},
    bannerCardButton: {marginTop: 8},
    bannerButton: {marginTop: 4, marginBottom: 16},

    list: {paddingHorizontal: 12, paddingVertical: 8},
    listDescription: {marginBottom: 6},
    listColumn: {marginTop: 8},
    listCard: {marginBottom: 12},
    listImage: {height: 250, width: '100%', borderRadius: 4, marginBottom: 6},
    listTitle: {marginBottom: 6},
    listCardButton: {marginTop: 6},
    listButton: {alignSelf: 'center', maxWidth: '100%'},
  };
});
