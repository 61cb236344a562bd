import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {type FormatMessage, type ReInitReason, requestReInit} from './reInit';

/** For screens: a request whose texts come from the screen's own localisation unless another is given. */
export function useReInitRequest(options: {formatMessage?: FormatMessage} = {}) {
  const intl = useIntl();
  const formatMessage = options.formatMessage ?? intl.formatMessage;
  return (reason: ReInitReason) => requestReInit(reason, formatMessage);
}
