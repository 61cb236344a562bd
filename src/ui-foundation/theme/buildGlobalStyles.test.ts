/*
 * Runs the whole style build with small brand themes and reads the outcome through one set of live
 * style variables. Each test starts from a build without a brand, and a further call of
 * buildGlobalStyles replaces what the variables give, so an assertion has to stand right after the
 * build that it is about. The cases go from the defaults through a brand's colours and styles to
 * the legibility of texts on coloured grounds, and end with tokens, fonts and the dark mode. The
 * build takes the theme mode as an option; two tests near the end set it on Appearance as well.
 */
import {afterEach, beforeEach, describe, expect, test} from 'vitest';
import {Appearance} from '../../core/appearance';
import type {BrandTheme} from '../../core/customisation/schema';
import {getLinearGradientProps} from '../kit/styles/linearGradient';
import {StyleSheet} from '../kit/styles/StyleSheet';
import {valueAt} from '../valueAt';
import {buildGlobalStyles} from './buildGlobalStyles';
import {getLuminance} from './colors';
import {
  getChatMessagePrimaryColor,
  getFeedbackBackgroundColor,
  getLargeHeaderBackgroundColor,
  getLargeHeaderIconColor,
  getTemplateBackgroundColor,
} from './tokens';

/**
 * Hands all variables through, so that a test can look at whatever the last build made. It is
 * generated once, before the first build, and still shows the later ones.
 */
const variables = StyleSheet.generateVariables(current => current);

/**
 * The variables follow the next build, so without a deep copy "before" and "after" would be the
 * same thing. structuredClone throws on functions, such as those under "on", so only the colours
 * and styles can go in.
 */
const snapshot = () => structuredClone({colors: variables.colors, styles: variables.styles});

beforeEach(() => {
  Appearance.initialize();
  // Without arguments this gives the default mode and skin and no brand, which wipes out the brand
  // of the case before.
  buildGlobalStyles();
});
afterEach(() => {
  Appearance.initialize();
});

// The styles are generated once and read twice: the second read gives the dark colour although
// generate is not called again. A view can therefore hold on to its styles object.
test('what a styles function gives follows every build', () => {
  const styles = StyleSheet.generate(({colors}) => ({title: {color: colors.textHeader}}));
  expect(styles.title.color).toBe('#000000');
  buildGlobalStyles({}, {themeMode: 'DARK'});
  expect(styles.title.color).toBe('#F1F1F1');
});

// The first radius belongs to SKINS.MODERN, which the build takes when no skin is given.
test('the skin decides the corners', () => {
  expect(variables.styles.card.borderRadius).toBe(12);
  buildGlobalStyles({}, {skin: 'CLASSIC'});
  expect(variables.styles.card.borderRadius).toBe(4);
});

describe('a brand', () => {
  // The name white comes out as #FFFFFF. From it follow a dark label on the primary button, the
  // ground of the header, and the same white at an opacity of 0.1 for a tertiary button under the
  // pointer.
  test('changes every colour that is made from its own', () => {
    buildGlobalStyles({colors: {primary: 'white'}});
    const {colors, styles} = variables;
    expect(colors).toMatchObject({buttonBackgroundPrimary: '#FFFFFF', buttonTextPrimary: '#0A0A14'});
    expect(styles.header.backgroundColor).toBe('#FFFFFF');
    expect(styles.button.standard.tertiary[':hover'].backgroundColor).toBe('rgba(255, 255, 255, 0.1)');
  });

  // The brand's colours are handed to the style sheet in a list before colorDescriptors, yet a
  // computed colour must not replace one that the brand names.
  test('wins over a colour that is otherwise computed', () => {
    buildGlobalStyles({colors: {textPrimary: '#123456'}});
    expect(variables.colors.textPrimary).toBe('#123456');
  });

  // The expected value is put together from the default styles, so a merge that lost a sibling of
  // backgroundColor or another group of chatMessage would fail here.
  test('replaces one leaf and leaves its neighbours', () => {
    const {chatMessage} = snapshot().styles;
    buildGlobalStyles({styles: {chatMessage: {primary: {backgroundColor: '#ff0000'}}}});
    expect(variables.styles.chatMessage).toEqual({
      ...chatMessage,
      primary: {...chatMessage.primary, backgroundColor: '#ff0000'},
    });
  });

  // Each of these themes has to give exactly the colours and styles of a build without a brand.
  // The casts to never let in values that the type forbids but that a configuration can still
  // hold. The last row goes through JSON.parse because that makes __proto__ an own key, while an
  // object literal would set the prototype instead.
  test.each<[string, BrandTheme]>([
    ['a colour that is none', {colors: {primary: '#12', anchor: 'blurple'}}],
    ['a style colour that is none', {styles: {header: {backgroundColor: 'blurple'}}}],
    ['a text for a number', {styles: {chatMessage: {paddingTop: '12px'}, card: {borderRadius: '3'}}}],
    [
      'a share for a number',
      {styles: {button: {standard: {lg: {paddingTop: '10%'}}}, homeScreen: {container: {paddingTop: '5%'}}}},
    ],
    ['a gradient that is none', {styles: {header: {gradients: 5, lg: {gradients: ['blurple']}}}}],
    ['a leaf for a group', {styles: {header: {lg: 'large'}, homeScreen: 'large'}}],
    ['a group for a colour', {styles: {header: {backgroundColor: {light: 'red'}}, link: {color: {}}}}],
    [
      'a number for a font or a colour',
      {styles: {actionButton: {text: {fontFamily: 7}}, header: {color: 7}}},
    ],
    [
      'such values in a token',
      {tokens: {'--text': {fontFamily: 7, color: 'blurple'}}, styles: {header: {title: {font: '--text'}}}},
    ],
    ['texts without any size', {styles: {header: {title: {fontSize: 0}}}}],
    ['a record for a size', {styles: {header: {title: {fontSize: {} as never}}}}],
    ['a unit of the web', {styles: {chatMessage: {fontFamily: 'System'}, navBar: {gap: '2em'}}}],
    ['a token that is missing', {colors: {primary: '--none'}, styles: {body: {backgroundColor: '--none'}}}],
    ['nothing at all', {styles: {body: {backgroundColor: null}}, colors: {primary: undefined as never}}],
    [
      'keys that reach for every object',
      JSON.parse('{"styles": {"__proto__": {"x": 1}, "constructor": {"prototype": {"x": 1}}}}'),
    ],
  ])('changes nothing with %s', (_, theme) => {
    // beforeEach has just built without a brand, so these are the defaults.
    const before = snapshot();
    buildGlobalStyles(theme);
    expect(snapshot()).toEqual(before);
    // A fresh object would have an x if the merge had followed __proto__ or constructor.prototype
    // and written to the prototype that objects share.
    expect(({} as {x?: number}).x).toBeUndefined();
  });

  // The counterpart to the table above: these values have to arrive just as given. A share is kept
  // for header.minHeight, for example, though it was dropped for a button's paddingTop.
  test.each([
    ['header.minHeight', '50%'],
    ['button.standard.lg.minWidth', '25%'],
    ['header.gradients', '#ff0000'],
    ['header.gradients', ['#ff0000', '#00ff00']],
    ['header.button.hoverStyles.backgroundColor', '#ff0000'],
    ['header.gradients', 'radial-gradient(red, blue)'],
    ['chatMessage.paddingTop', {any: 'map'}],
    ['homeScreen.anything', 'goes'],
  ])('may set %s to %j', (path, value) => {
    // Wraps the value from the last key outwards: header.minHeight with 50% becomes {header:
    // {minHeight: '50%'}}.
    const styles = path.split('.').reduceRight<unknown>((inner, key) => ({[key]: inner}), value);
    buildGlobalStyles({styles: styles as BrandTheme['styles']});
    expect(valueAt(variables.styles, path)).toEqual(value);
  });

  // adaptStyles writes the header's gradients first and spreads the lg group over them, so red and
  // blue reach the large header in the first build and give way to green in the second.
  test('brings its header gradient to the large header, unless that has its own', () => {
    buildGlobalStyles({styles: {header: {gradients: ['red', 'blue']}}});
    expect(variables.styles.header.lg.gradients).toEqual(['red', 'blue']);
    buildGlobalStyles({styles: {header: {gradients: ['red', 'blue'], lg: {gradients: ['green']}}}});
    expect(variables.styles.header.lg.gradients).toEqual(['green']);
  });

  // A row holds the brand's header, the middle colour of the gradient that the large header then
  // has, and the ground its icons are judged by. With a backgroundColor alone the default gradient
  // is taken away, hence undefined.
  test.each([
    [{backgroundColor: '#ffffff'}, undefined, '#ffffff'],
    [{gradients: ['#fafafa', '#ffeeaa', '#eeeeee']}, '#ffeeaa', '#ffeeaa'],
    [{gradients: 'linear-gradient(to right, #fff, #ffa)'}, '#ffa', '#ffa'],
    [{gradients: '#ffeeaa'}, undefined, '#ffeeaa'],
    [{lg: {backgroundColor: '#ffffff'}}, undefined, '#ffffff'],
  ])('can read its texts on the header that it gives as %j', (header, gradientColor, color) => {
    // The header's default ground follows the primary colour, which is dark here, while all five
    // rows make the large header light. An icon still chosen for the primary colour would fail the
    // last assertion.
    buildGlobalStyles({colors: {primary: '#102030'}, styles: {header}});
    const {styles, colors} = variables;
    const gradient = getLinearGradientProps({cssGradient: styles.header.lg.gradients});
    // Picks the same stop as getMainColor: for three colours floor(3 / 2) is 1, the middle one,
    // and for two colours floor(2 / 2) is 1, the second.
    expect(gradient?.colors[Math.floor(gradient.colors.length / 2)]).toBe(gradientColor);
    expect(getLargeHeaderBackgroundColor(styles)).toBe(color);
    expect(getLargeHeaderIconColor(styles, colors)).toBe(colors.iconCharcoal);
  });
});

// Where the brand colours only the button, the label turns dark on yellow and white on navy. In
// the last row the brand gives the label too, and that colour is kept.
test.each([
  ['#ffcc00', undefined, '#0A0A14'],
  ['#102030', undefined, '#FFFFFF'],
  ['#ffcc00', '#333333', '#333333'],
])('a label can be read on a button that a brand draws in %s', (backgroundColor, given, color) => {
  // Spreading undefined adds no key, so without a given colour the theme has no "color" at all.
  const primary = {backgroundColor, ...(given && {color: given})};
  buildGlobalStyles({colors: {primary: '#2f6b4f'}, styles: {button: {standard: {primary}}}});
  expect(variables.styles.button.standard.primary.color).toBe(color);
});

// Mostly just the resting ground is given here, so the colours of the other states have to be
// worked out from it.
test('on what a brand colours, texts can also be read while it is pressed or disabled', () => {
  const navy = {backgroundColor: '#102030'};
  buildGlobalStyles({
    styles: {
      button: {standard: {secondary: navy}},
      input: {default: navy},
      chatConversation: {
        quickReply: {backgroundColor: '#ffe0f0'},
        footer: {chatMessageComposer: {...navy, disabledStyles: {backgroundColor: '#203040'}}},
      },
    },
  });
  const {button, chatConversation, input} = variables.styles;
  expect(input.default.placeholderColor).toBe('#FFFFFF');
  const {secondary} = button.standard;
  const {chatMessageComposer} = chatConversation.footer;
  expect(secondary.color).toBe('#FFFFFF');
  // A luminance below 0.1 means that the ground is still dark under the pointer, so the white
  // label holds there as well.
  expect(getLuminance(secondary[':hover'].backgroundColor)).toBeLessThan(0.1);
  // The disabled state takes over the brand's ground, whereas the selected one keeps the primary
  // colour.
  expect(secondary[':disabled'].backgroundColor).toBe('#102030');
  expect(secondary[':selected'].backgroundColor).toBe(variables.colors.primary);
  expect(chatConversation.quickReply.hoverStyles.color).toBe('#0A0A14');
  // A disabled ground that the brand does give is not replaced by its resting one.
  expect(chatMessageComposer.disabledStyles.backgroundColor).toBe('#203040');
});

// The card is light in the dark mode, so texts chosen for that mode could not be read on it. The
// title keeps the brand's own colour; the footer, which has none, turns dark, and so does a colour
// that a view sends through on.card.
test('all that stands on a card can be read in both modes, whatever colour a brand gives it', () => {
  const card = {backgroundColor: '#fff8e7', sm: {title: {color: '#333333'}}};
  buildGlobalStyles({styles: {card}}, {themeMode: 'DARK'});
  const {sm, existingConversation} = variables.styles.card;
  expect(sm.title.color).toBe('#333333');
  expect(existingConversation.summaryCard.footer.color).toBe('#0A0A14');
  expect(variables.on.card(variables.colors.textPrimary)).toBe('#0A0A14');
});

// Keeps the legibility check from being too strict: without a brand, on.template has to give back
// all five accents untouched in both modes.
test.each(['DEFAULT', 'DARK'])('the usual colours stay on usual messages in the mode %s', themeMode => {
  buildGlobalStyles({}, {themeMode});
  const {colors, on} = variables;
  const usual = [colors.qlr_clr_red, colors.qlr_clr_green, colors.textError, colors.textLink, colors.blue];
  expect(usual.map(on.template)).toEqual(usual);
});

// The ground is dark, so a build that took it for a visible one would turn the text of the
// attachment card light.
test('a background that no view draws leaves the texts as they are', () => {
  const {card} = snapshot().styles.chatMessage.attachment;
  buildGlobalStyles({styles: {chatMessage: {attachment: {card: {backgroundColor: '#102030'}}}}});
  expect(variables.styles.chatMessage.attachment.card.color).toBe(card.color);
});

describe('on a conversation', () => {
  const NAVY = '#14213d';
  // A row holds the brand's ground, the colour a view would use, and what on.conversation makes of
  // it. By the WCAG formula #ff3535 has a contrast of about 3.6 on white and 3.4 on the cream
  // ground, so little is lost and it stays. On the grey ground #0b3d91 has about 2.9, and #0A0A14
  // brings that to about 5.7.
  test.each([
    ['the usual colour stays', undefined, '#0a0a14', '#0a0a14'],
    ['what can be read stays', NAVY, '#ffd166', '#ffd166'],
    ['what is too dark turns white', NAVY, '#0a0a14', '#FFFFFF'],
    ['what is faint by design stays on a like ground', '#fff8e7', '#ff3535', '#ff3535'],
    ['what is not must be easy to read', '#8a8a8a', '#0b3d91', '#0A0A14'],
  ])('%s', (_, backgroundColor, usual, color) => {
    // An empty body stands for a brand without a ground of its own.
    buildGlobalStyles({styles: {chatConversation: {body: backgroundColor ? {backgroundColor} : {}}}});
    expect(variables.on.conversation(usual)).toBe(color);
  });

  // On navy the form keeps its default ground #f1f3f4, since not all of its texts could be read
  // there; the cream is taken over.
  test('a form takes over a ground only if all of it can be read there', () => {
    buildGlobalStyles({styles: {chatConversation: {body: {backgroundColor: NAVY}}}});
    expect(getFeedbackBackgroundColor(variables.styles, variables.colors)).toBe('#f1f3f4');
    buildGlobalStyles({styles: {chatConversation: {body: {backgroundColor: '#fff8e7'}}}});
    expect(getFeedbackBackgroundColor(variables.styles, variables.colors)).toBe('#fff8e7');
  });
});

// An undefined background stands for the page colour, backgroundPrimary. The same cream bubble is
// refused in the dark mode when it comes alone, and accepted once the brand also gives the card's
// text colour.
test.each([
  ['a bubble that suits the theme mode', {secondary: {backgroundColor: '#1b1b3b'}}, '#1b1b3b'],
  ['no bubble of the other mode', {secondary: {backgroundColor: '#fff8e7'}}, undefined],
  [
    'one for which the brand gives the texts',
    {secondary: {backgroundColor: '#fff8e7'}, attachment: {card: {color: '#333333'}}},
    '#fff8e7',
  ],
])('templates take over %s', (_, chatMessage, background) => {
  buildGlobalStyles({styles: {chatMessage}}, {themeMode: 'DARK'});
  const {styles, colors} = variables;
  expect(getTemplateBackgroundColor(styles, colors)).toBe(background ?? colors.backgroundPrimary);
});

describe('design tokens', () => {
  // The group under dark replaces only the tokens that it names, so --text serves both modes. It
  // holds several styles at once and is brought in through the font key.
  const theme: BrandTheme = {
    tokens: {
      '--brand': '#102030',
      '--text': {fontSize: 14, fontWeight: 600},
      dark: {'--brand': '#f0e0d0'},
    },
    colors: {primary: '--brand'},
    styles: {body: {backgroundColor: '--brand'}, header: {title: {font: '--text', fontSize: 20}}},
  };

  // Colours and styles resolve their tokens in separate passes, in readBrandColors and
  // brandStyles, so both are checked in each mode.
  test('stand for colours and styles, by theme mode', () => {
    buildGlobalStyles(theme);
    expect([variables.colors.primary, variables.styles.body.backgroundColor]).toEqual(['#102030', '#102030']);
    buildGlobalStyles(theme, {themeMode: 'DARK'});
    expect([variables.colors.primary, variables.styles.body.backgroundColor]).toEqual(['#f0e0d0', '#f0e0d0']);
  });

  // The token's fontSize of 14 gives way to the 20 written after it, and its fontWeight of 600
  // stays. The font key itself must not be left among the styles.
  test('that hold several styles are spread, and what the brand writes after them wins', () => {
    buildGlobalStyles(theme);
    expect(variables.styles.header.title).toMatchObject({fontSize: 20, fontWeight: 600});
    expect(variables.styles.header.title).not.toHaveProperty('font');
  });
});

describe('fonts', () => {
  const fonts = {bold: 'Brand-Bold', light: 'Brand-Light'};

  // A numeric weight selects one of the brand's font files, even as text with spaces around it:
  // 650 leads to the bold one and 300 to the light one. The word bold is no number and stays a
  // fontWeight.
  test.each([
    [650, {fontFamily: 'Brand-Bold'}],
    [' 300 ', {fontFamily: 'Brand-Light'}],
    ['', {fontFamily: 'Brand-Light'}],
    ['bold', {fontWeight: 'bold'}],
  ])('a weight of %j becomes %j', (fontWeight, style) => {
    buildGlobalStyles({styles: {cards: {supportingText: {fontWeight}}}}, {fonts});
    expect(variables.styles.cards.supportingText).toMatchObject(style);
  });

  // The missing regular font falls back to the brand's bold one, but an italic must not become an
  // upright brand font.
  test('a brand without italics keeps the italics of the platform', () => {
    buildGlobalStyles({}, {fonts: {bold: 'Brand-Bold'}});
    expect(variables.fonts.fontNames).toMatchObject({
      regular: 'Brand-Bold',
      regularItalic: 'Roboto-RegularItalic',
    });
  });
});

test('dark mode has its own bubbles and backgrounds', () => {
  // buildStyles passes the mode of Appearance on to the build, so both are set to the same one
  // here.
  Appearance.initialize().setThemeMode('DARK');
  buildGlobalStyles({}, {themeMode: 'DARK'});
  const {colors, styles} = variables;
  expect(styles.chatMessage.secondary.backgroundColor).toBe(colors.backgroundPrimary);
  expect(styles.chatConversation.body.backgroundColor).toBe(colors.azure);
  expect(colors.iconCoBrowse).toBe('#000000');
});

// The second column is the text that can be read on the page of that mode, which is what shows
// through.
test.each([
  ['DEFAULT', '#0A0A14'],
  ['DARK', '#FFFFFF'],
])('what a brand lets shine through can be read in the mode %s', (themeMode, text) => {
  Appearance.initialize().setThemeMode(themeMode as 'DARK');
  const clear = {backgroundColor: 'transparent'};
  const theme = {
    card: {backgroundColor: 'rgba(128, 128, 128, 0.1)'},
    chatMessage: {primary: clear},
    button: {standard: {secondary: clear}},
  };
  // The body of the conversation is transparent too, so nothing but the page lies behind the
  // bubbles.
  buildGlobalStyles({styles: {...theme, chatConversation: {body: clear}}}, {themeMode});
  const {colors, on, styles} = variables;
  expect(styles.chatConversation.body.backgroundColor).toBe(colors.backgroundPrimary);
  // The button stays see-through and is only written in another notation, so its label has to be
  // judged by what lies behind it.
  expect(styles.button.standard.secondary.backgroundColor).toBe('rgba(0, 0, 0, 0)');
  // Dark grey on the dark page and light grey on the light one are too faint, so all three
  // surfaces have to replace them.
  const given = themeMode === 'DARK' ? '#222222' : '#DDDDDD';
  for (const surface of ['card', 'button', 'conversation'] as const) expect(on[surface](given)).toBe(text);
  expect(getChatMessagePrimaryColor(styles, colors)).toBe(
    colors[themeMode === 'DARK' ? 'textWhite' : 'textCharcoal'],
  );

  // With navy behind it, the same transparent bubble has to take the colour of the conversation
  // and not that of the page.
  buildGlobalStyles(
    {styles: {...theme, chatConversation: {body: {backgroundColor: '#14213d'}}}},
    {themeMode},
  );
  // Lower case on both sides, so that the notation of the hexadecimal digits doesn't matter.
  expect(variables.styles.chatMessage.primary.backgroundColor.toLowerCase()).toBe('#14213d');
});
