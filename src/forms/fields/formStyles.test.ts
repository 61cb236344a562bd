/*
 * Holds the colours of forms to a least contrast against what they stand on, under several brand
 * themes. A case first builds the global styles from its theme and only then reads the grounds and
 * the form's colours.
 */
import {expect, test} from 'vitest';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import {getContrast, getSolidColor} from '../../ui-foundation/theme/colors';
import {getFeedbackBackgroundColor, getTemplateBackgroundColor} from '../../ui-foundation/theme/tokens';
import {formInk, formStyles} from './formStyles';

/**
 * Uses the same getters as the theme does for messages and feedback, so the contrast is measured
 * against derived backgrounds and not against copied values.
 */
const grounds = StyleSheet.generateVariables(({styles, colors}) => ({
  message: getTemplateBackgroundColor(styles, colors),
  feedback: getFeedbackBackgroundColor(styles, colors),
  group: styles.input.checkboxGroup.backgroundColor,
}));

/** The least contrast that there is without a brand. */
const RED_ON_WHITE = 3;

test.each([
  ['bubbles', {chatMessage: {secondary: {backgroundColor: '#ff8a80'}}}],
  [
    'dark bubbles with light texts',
    {chatMessage: {secondary: {backgroundColor: '#113322'}, attachment: {card: {color: '#ffffff'}}}},
  ],
  [
    'a dark conversation with light names of fields',
    {chatConversation: {body: {backgroundColor: '#222222'}}, inputLabel: {color: '#ffffff'}},
  ],
])('forms can be read in messages and after a dislike when a brand has coloured %s', (_, styles) => {
  buildGlobalStyles({styles});
  // Two grounds with four texts make eight contrasts for one brand.
  for (const ground of [grounds.message, grounds.feedback])
    for (const {color} of [formStyles.title, formStyles.label, formStyles.wrongLabel, formStyles.error])
      expect(getContrast(ground, String(color))).toBeGreaterThanOrEqual(RED_ON_WHITE);
});

test.each([
  ['no ground', {input: {checkboxGroup: {backgroundColor: 'transparent'}}}],
  [
    'dark messages around them',
    {chatMessage: {secondary: {backgroundColor: '#113322'}, attachment: {card: {color: '#ffffff'}}}},
  ],
])('boxes to tick can be read, with their links and stars, when a brand has given them %s', (_, styles) => {
  buildGlobalStyles({colors: {primary: '#2d6a4f'}, styles});
  // A group without a colour of its own lets the message show through, so the ground is worked out
  // from both.
  const ground = getSolidColor(grounds.group, grounds.message);
  // Goes through the option, the star and the link, so an ink added to formInk is measured too.
  for (const color of Object.values(formInk.checkboxGroup))
    expect(getContrast(ground, color)).toBeGreaterThanOrEqual(RED_ON_WHITE);
});
