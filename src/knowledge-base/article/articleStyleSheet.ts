/*
 * Produces the CSS for an article's page as one string: a reset of the browser's defaults, the
 * theme's colours and fonts, and limits that keep wide content within the screen. The colours
 * carry !important and apply to every element, so they win over ordinary inline styles in the
 * article. The .wide class belongs to the frames that the page script puts around outer tables,
 * which is how a broad table scrolls sideways although the page does not.
 */
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

/** A browser without a "sans-serif" of its own would take blanks and digits from the emoji. */
const FONTS = [
  '-apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, "Helvetica Neue", Arial, sans-serif, "Noto Sans"',
  '"Apple Color Emoji", "Segoe UI Emoji", "Segoe UI Symbol", "Noto Color Emoji"',
].join(', ');
/**
 * Ends in the generic monospace, so code keeps its fixed width where none of the named fonts is
 * installed.
 */
const CODE_FONTS = 'SFMono-Regular, Menlo, Monaco, Consolas, "Liberation Mono", "Courier New", monospace';

/**
 * Read inside baseSheet, at the time a sheet is built and not when the module loads. A finished
 * sheet is plain text and keeps its colours, so another theme needs a new one.
 */
const pageColors = StyleSheet.generateVariables(({colors, on, styles}) => ({
  background: styles.body.backgroundColor,
  text: on.page(colors.textPrimary),
}));

/** A page without the browser's own spaces and sizes, in the colours of the theme, whatever colours its texts bring. */
const baseSheet = (fontSizeBase: string) => `
*, *::before, *::after {
  box-sizing: border-box;
  background: ${pageColors.background} !important;
  color: ${pageColors.text} !important;
  overflow-wrap: break-word;
}
html {
  line-height: 1.15;
  -webkit-text-size-adjust: 100%;
  text-size-adjust: 100%;
  -webkit-tap-highlight-color: transparent;
  letter-spacing: -0.12px;
  text-rendering: optimizeLegibility;
  -webkit-font-smoothing: antialiased;
  -moz-osx-font-smoothing: grayscale;
}
body { margin: 0; font: 400 ${fontSizeBase}/1.4 ${FONTS}; }
article, aside, figcaption, figure, footer, header, hgroup, main, nav, section { display: block; }
h1, h2, h3, h4, h5, h6, p { margin-top: 0; margin-bottom: 0; }
ul, ol, dl, address, pre { margin-top: 0; margin-bottom: 1rem; }
ul ul, ul ol, ol ul, ol ol { margin-bottom: 0; }
address { font-style: normal; line-height: inherit; }
dt { font-weight: 700; }
dd { margin-bottom: 0.5rem; margin-left: 0; }
blockquote, figure { margin: 0 0 1rem; }
b, strong { font-weight: bolder; }
small { font-size: 80%; }
sub, sup { position: relative; font-size: 75%; line-height: 0; vertical-align: baseline; }
sub { bottom: -0.25em; }
sup { top: -0.5em; }
a { text-decoration: underline; }
a:focus { outline: 0; box-shadow: 0 0 0 3px #0e61f6; }
a:not([href]):not([tabindex]) { text-decoration: none; }
a:not([href]):not([tabindex]):focus { outline: 0; box-shadow: none; }
pre, code, kbd, samp { font-family: ${CODE_FONTS}; font-size: 1em; }
hr { box-sizing: content-box; height: 0; overflow: visible; }
img, iframe { border-style: none; }
img { vertical-align: middle; }
svg { overflow: hidden; vertical-align: middle; }
table { border-collapse: collapse; font: inherit; }
caption { padding-top: 0.75rem; padding-bottom: 0.75rem; text-align: left; caption-side: bottom; }
th { text-align: inherit; }
label { display: inline-block; margin-bottom: 0.5rem; }
input, button, select, optgroup, textarea { margin: 0; font: inherit; }
button, select { text-transform: none; }
textarea { overflow: auto; resize: vertical; }
fieldset { min-width: 0; margin: 0; padding: 0; border: 0; }
legend { display: block; width: 100%; max-width: 100%; margin-bottom: 0.5rem; padding: 0; line-height: inherit; }
[hidden], template { display: none !important; }

/* The page is no wider than the phone and does not scroll, so what is wider shrinks, or scrolls by itself. */
img, svg, video, iframe, canvas, object, embed { max-width: 100%; }
img, video { height: auto; }
pre, .wide { max-width: 100%; overflow-x: auto; }
`;

/**
 * The extra styles come last and so win over base rules of equal weight, though not over the
 * !important colours. A size of 18px becomes "400 18px/1.4" on the body, a line height of 25.2px,
 * and small text at 80% is 14.4px. Spaces given in rem do not follow this size, since they refer
 * to the root element and not to the body. The default of 1.2rem is 19.2px where the root has
 * 16px. Both parameters have defaults, so a call without arguments gives the plain base sheet.
 */
export const getArticleStyleSheet = ({fontSizeBase = '1.2rem'}: {fontSizeBase?: string} = {}, styles = '') =>
  baseSheet(fontSizeBase) + styles;
