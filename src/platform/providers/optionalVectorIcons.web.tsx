import {StyleSheet} from 'react-native';
import type {FontelloConfig, IconProps, VectorIconsProvider} from './contracts';

/** With colours of the user's own choice a browser recolours texts, but no drawings: those take the colour of the text. */
const areColoursForced = () => globalThis.matchMedia?.('(forced-colors: active)').matches ?? false;

/** Draws the outlines that the configuration carries, so that a page needs no font file. */
function createIconSetFromFontello({glyphs, units_per_em = 1000, ascent = 850}: FontelloConfig) {
  const byName = new Map(glyphs.map(glyph => [glyph.css, glyph.svg]));
  // biome-ignore lint/correctness/noComponentHookFactories: made once for each font
  return function VectorIcon({name, size = 12, color = 'currentColor', style, testID}: IconProps) {
    const outline = byName.get(name);
    if (!outline) return null;
    return (
      <svg
        aria-hidden
        data-testid={testID}
        width={(size * outline.width) / units_per_em}
        height={size}
        viewBox={`0 ${850 - ascent} ${outline.width} ${units_per_em}`}
        style={{flexShrink: 0, ...(StyleSheet.flatten(style) as object)}}
      >
        <path d={outline.path} fill={areColoursForced() ? 'currentColor' : color} />
      </svg>
    );
  };
}

export const OptionalVectorIcons: VectorIconsProvider | undefined = {createIconSetFromFontello};
