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
      if (of('font-weight') !== weight || of('font-style') !== style) continue;
      document.fonts.add(
        new FontFace(family, of('src'), {unicodeRange: of('unicode-range'), display: 'swap'}),
      );
    }
  }
}
