/** What no skin and no theme mode changes. */
export const BASE_COLORS = {
  space: '#0828cc',
  facebook: '#3b5998',
  googleplus: '#dd4b39',
  linkedin: '#007bb5',
  pinterest: '#cb2027',
  twitter: '#55acee',
  transparent: 'rgba(0,0,0,0)',
  transparent_75: 'rgba(0,0,0,0.75)',
  transparent_60: 'rgba(0,0,0,0.6)',
  transparent_50: 'rgba(0,0,0,0.5)',
  white: '#FFFFFF',
  black: '#000000',
  gray: '#CCCCCC',
  lightGray: '#AEAEB2',
  mediumGray: '#dbdbdb',
  darkGray: '#646470',
  charcoal: '#0A0A14',
};

/** The light palette. A brand can lay its own colours over it. */
export const APP_COLORS = {
  quillmar_blue: '#1C62FD',
  cadet_quillmar_blue: 'rgba(8,40,204, 0.6)',
  azure_quillmar_blue: 'rgba(8,40,204, 0.1)',
  water_quillmar_blue: 'rgba(8, 40, 204, 0.03)',
  qlr_clr_red: '#DC2F2F',
  qlr_clr_green: '#1FA521',
  anchor: '#646470',
  fossil: '#a0a0a8',
  ash: '#dbdbdb',
  azure: '#f1f3f4',
  grey: '#535e67',
  sand: '#f8f9fd',
  powder: '#fafafa',
  water: '#f8f8fa',
  moon: '#f8f7fd',
  primary: '#1c6cfd',
  blue: '#1c6cfd',
  chalk: '#eff3f6',
  silver: '#e4eaef',
  persian: '#1c62fd',
  cherry: '#ff3535',
  red: '#dc0a4b',
  green: '#097a4b',
  icyLilac: '#e6e9f9',
  lightYellow: '#ecad00',
  yellow: '#ffad1f',
  orange: '#ec5b45',
  qlr_ui_01: '#FFFFFF',
  qlr_ui_02: '#000000',
  qlr_ui_03: '#0a0a14',
  qlr_ui_04: '#eeeeee',
  qlr_ui_05: '#f1f1f1',
  qlr_text_01: '#0a0a14',
  qlr_text_02: '#000000',
  qlr_text_03: '#FFFFFF',
  qlr_text_04: '#646470',
  qlr_icon_01: '#0a0a14',
  qlr_icon_02: '#FFFFFF',
  qlr_icon_03: '#000000',
  qlr_icon_04: '#0a0a14',
  qlr_border_01: '#0a0a14',
  qlr_border_02: '#FFFFFF',
  qlr_border_03: '#FFFFFF',
  qlr_border_04: '#ECF0F3',
  qlr_border_05: '#dce5e8',
  qlr_underlay_01: 'rgba(255,255,255,0.1)',
};

/** What the dark palette has otherwise. */
export const DARK_APP_COLORS = {
  quillmar_blue: '#4B8AFC',
  qlr_clr_red: '#FA6274',
  qlr_clr_green: '#6AC96E',
  anchor: '#AEAEB2',
  fossil: '#AEAEB2',
  ash: '#48484C',
  azure: '#3A3A3E',
  grey: '#AEAEB2',
  sand: '#2f2e39',
  powder: '#312e2e',
  water: '#212123',
  moon: '#3d3b44',
  primary: '#4B8AFC',
  blue: '#4B8AFC',
  chalk: '#282f34',
  silver: '#3A3A3E',
  persian: '#4B8AFC',
  cherry: '#fe6359',
  red: '#FA6274',
  green: '#6AC96E',
  icyLilac: '#48484C',
  yellow: '#f8b53d',
  qlr_ui_01: '#1C1C1F',
  qlr_ui_02: '#F1F1F1',
  qlr_ui_03: '#AEAEB2',
  qlr_ui_04: '#2C2C2F',
  qlr_ui_05: '#3d3d3d',
  qlr_text_01: '#AEAEB2',
  qlr_text_02: '#F1F1F1',
  qlr_text_03: '#1C1C1F',
  qlr_text_04: '#FFFFFF',
  qlr_icon_01: '#AEAEB2',
  qlr_icon_02: '#1C1C1F',
  qlr_icon_03: '#F1F1F1',
  qlr_icon_04: '#FFFFFF',
  qlr_border_01: '#AEAEB2',
  qlr_border_02: '#1C1C1F',
  qlr_border_03: '#48484C',
  qlr_border_04: '#48484C',
  qlr_border_05: '#48484C',
  qlr_underlay_01: 'rgba(0,0,0,0.9)',
};

/** What only a brand's theme can give: the built-in palettes have none of these. */
type BrandColorName =
  | 'sun'
  | 'error'
  | 'qlr-ui-01'
  | 'qlr-ui-02'
  | 'qlr-interactive-01'
  | 'qlr-support-error-text'
  | 'qlr-icon-05';

/**
 * The dark palette adds no name here because each of its keys is also in APP_COLORS; a key put
 * only there would be missing from this type. It is no full palette by itself: "orange",
 * "lightYellow" and the three quillmar blues with a prefix have no dark value, so the light
 * colours must lie beneath it to satisfy Palette. A new name in either table becomes required in
 * Palette at once, while a brand's names stay optional: reading "sun" can give undefined, and the
 * reader needs a fallback.
 */
export type ColorName = keyof typeof BASE_COLORS | keyof typeof APP_COLORS;

/** The colours by name, before their uses are added. */
export type Palette = Record<ColorName, string> & Partial<Record<BrandColorName, string>>;
