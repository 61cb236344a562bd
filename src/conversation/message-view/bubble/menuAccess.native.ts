import type {ViewProps} from 'react-native';
import {answersTap} from '../../../platform/accessibility/accessibility';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import type {MenuAccess} from './menuAccessTypes';

/** The menu is what a screen reader or a switch can do with the message, so that no long press is needed. */
export function useMenuAccess({openMenu}: MenuAccess): ViewProps {
  const {formatMessage} = useIntl();
  if (!openMenu) return answersTap();
  const label = formatMessage(A11Y_MESSAGES.a11y_moreOptionsMenu);
  return answersTap(openMenu, [{name: 'longpress', label}]);
}
