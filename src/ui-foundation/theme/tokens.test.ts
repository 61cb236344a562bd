/*
 * Builds the global styles with a brand's overrides and reads them back through the token
 * functions. The table covers colours, sizes and corners; the later tests cover the composer's
 * heights and font scaling. Styles, font scale and application config are shared state, so hooks
 * rebuild or reset them around each test.
 */
import {afterEach, beforeEach, expect, test} from 'vitest';
import type {BrandTheme} from '../../core/customisation/schema';
import {webSettings} from '../../platform/webSettings.web';
import {StyleSheet} from '../kit/styles/StyleSheet';
import {buildGlobalStyles} from './buildGlobalStyles';
import {StylesManager} from './StylesManager';
import * as tokens from './tokens';

/**
 * Made once, before any build, yet read after each one: the tests rely on it giving the styles of
 * the latest build.
 */
const variables = StyleSheet.generateVariables(current => current);

beforeEach(() => buildGlobalStyles());
// The last test changes both the font scale and the manager's config, which would otherwise reach
// the tests that follow.
afterEach(() => {
  webSettings.set({fontScale: 1});
  StylesManager.initialize();
});

// Each row holds a function, not a value, because the tokens may be read only after the row's
// styles are built.
test.each<[string, BrandTheme['styles'], () => unknown, unknown]>([
  [
    'the text in a white bubble is dark',
    {chatMessage: {primary: {backgroundColor: '#ffffff'}}},
    () => tokens.getChatMessagePrimaryColor(variables.styles, variables.colors),
    '#0A0A14',
  ],
  [
    'the text of a bubble is the one given',
    {chatMessage: {primary: {backgroundColor: '#ffffff', color: '#eeeeee'}}},
    () => tokens.getChatMessagePrimaryColor(variables.styles, variables.colors),
    '#eeeeee',
  ],
  [
    'a bubble is never narrower than 150',
    {chatConversation: {chatMessage: {maxWidth: 100}}},
    () => tokens.getChatMessageMaxWidth(variables.styles),
    150,
  ],
  [
    'the colour of the header counts for its icons',
    {header: {color: '#123456'}},
    () => tokens.getHeaderIconColor(variables.styles, variables.colors),
    '#123456',
  ],
  [
    'one corner of a bubble lies over the corners of all',
    {chatMessage: {primary: {borderTopLeftRadius: 0}}},
    () => tokens.getChatMessagePrimaryBorderRadius(variables.styles),
    {borderRadius: 10, borderTopLeftRadius: 0},
  ],
  [
    'an empty gradient is none',
    {header: {gradients: []}},
    () => tokens.isGradientEmpty(variables.styles),
    true,
  ],
])('%s', (_, styles, read, value) => {
  buildGlobalStyles({styles});
  expect(read()).toEqual(value);
});

test('the composer grows by whole lines', () => {
  expect(tokens.getComposerFontStyles().lineHeight).toBeCloseTo(18.2);
  expect(tokens.getMinComposerHeight(variables.styles)).toBe(34);
  expect(tokens.getMaxComposerHeight(variables.styles)).toBeCloseTo(36.4);
});

// A system scale of 1.3 falls in the step "xxlarge", whose multiplier of 1.36 applies instead of
// 1.3 itself. The build option alone leaves the size at 14.
test('texts follow the font scale of the system once the application allows it', () => {
  const size = () => tokens.styleVariablesGenerator.withDynamicFont('chatMessage').fontSize;
  webSettings.set({fontScale: 1.3});
  buildGlobalStyles({}, {fontScalingEnabled: true});
  expect(size()).toBe(14);
  StylesManager.getInstance().setApplicationConfig({mobileConfigs: {fontScalingEnabled: true}});
  expect(size()).toBeCloseTo(14 * 1.36);
});
