import {platform} from '../../platform/platform';
import type {IntlFormatter} from '../intl/types';
import {A11Y_MESSAGES} from './messages';
import {accessibilityRoles} from './roles';
import type {AccessibilitySettings} from './settings';

/** A browser knows the levels of headings; on a phone the level is said. */
export const headingSettings = (
  {formatMessage}: Pick<IntlFormatter, 'formatMessage'>,
  level: number,
): AccessibilitySettings => ({
  accessibilityRole: accessibilityRoles.header,
  ...(platform.isWeb
    ? {'aria-level': level}
    : {accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_headingLevel, {level})}),
});
