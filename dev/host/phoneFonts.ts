/** The fonts that phones have under these names, as weight and slant of the one that the page brings along. */
const PHONE_FONTS: Record<string, [weight: string, style: 'normal' | 'italic']> = {
  'Roboto-Light': ['300', 'normal'],
  'Roboto-Regular': ['400', 'normal'],
  'Roboto-Medium': ['500', 'normal'],
  'Roboto-Bold': ['700', 'normal'],
  'Roboto-RegularItalic': ['400', 'italic'],
  'Roboto-BoldItalic': ['700', 'italic'],
  '.AppleSystemUIFontLight': ['300', 'normal'],
  '.AppleSystemUIFont': ['400', 'normal'],
  '.AppleSystemUIFontMedium': ['500', 'normal'],
  '.AppleSystemUIFontDemi': ['700', 'normal'],
  '.AppleSystemUIFontBold': ['700', 'normal'],
  '.AppleSystemUIFontItalic': ['400', 'italic'],
  '.AppleSystemUIFontBoldItalic': ['700', 'italic'],
};

const isFontFace = (rule: CSSRule): rule is CSSFontFaceRule => rule instanceof CSSFontFaceRule;

/** Makes the fonts of phones known to the browser. Each letter file is loaded when a text first needs it. */
export function declarePhoneFonts(): void {
  const faces = [...document.styleSheets].flatMap(sheet => [...sheet.cssRules]).filter(isFontFace);
  for (const [family, [weight, style]] of Object.entries(PHONE_FONTS)) {
    for (const face of faces) {
      const of = (property: string) => face.style.getPropertyValue(property);
      const isOwnWeight = of('font-weight') === weight;
      // A bold text in a lighter font gets the real bold letters, as on a phone.
      const isBold = of('font-weight') === '700';
      if (of('font-style') !== style || !(isOwnWeight || isBold)) continue;
      document.fonts.add(
        new FontFace(family, of('src'), {
          weight: isOwnWeight ? 'normal' : 'bold',
          unicodeRange: of('unicode-range'),
          display: 'swap',
        }),
      );
    }
  }
}
