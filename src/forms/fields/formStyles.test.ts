import {expect, test} from 'vitest';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import {getContrast, READABLE_CONTRAST} from '../../ui-foundation/theme/colors';
import {formStyles} from './formStyles';

test('names of fields and what is wrong with them can be read on a ground that a brand has chosen', () => {
  const backgroundColor = '#ff8a80';
  buildGlobalStyles({styles: {chatMessage: {secondary: {backgroundColor}}}});
  for (const {color} of [formStyles.label, formStyles.wrongLabel, formStyles.error])
    expect(getContrast(backgroundColor, String(color))).toBeGreaterThanOrEqual(READABLE_CONTRAST);
});
