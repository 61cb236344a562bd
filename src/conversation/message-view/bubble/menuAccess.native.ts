import type {ViewProps} from 'react-native';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import type {MenuAccess} from './menuAccessTypes';

/** Lists the menu among what a screen reader or a switch can do with the message, so that no long press is needed. */
export function useMenuAccess({openMenu}: MenuAccess): ViewProps {
  const {formatMessage} = useIntl();
  if (!openMenu) return {};
  const label = formatMessage(A11Y_MESSAGES.a11y_moreOptionsMenu);
  return {accessibilityActions: [{name: 'longpress', label}], onAccessibilityAction: openMenu};
}
