/** A browser reads ".AppleSystemUIFont" only in quotes, and takes the letters that a font lacks from the next one. */
export function withFontFace<Style extends {fontFamily?: string}>(style: Style): Style {
  const {fontFamily} = style;
  if (!fontFamily || fontFamily === 'monospace' || fontFamily.includes(',')) return style;
  return {...style, fontFamily: `"${fontFamily}", sans-serif`};
}
