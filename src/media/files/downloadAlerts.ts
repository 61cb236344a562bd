/*
 * Tells the user how a download ended, with two alerts under one title. Each takes only
 * `formatMessage` out of what it is given, so a caller can pass on the whole result of `useIntl`.
 */
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import type {IntlFormatter} from '../../ui-foundation/intl/types';
import {showAlert} from '../../ui-foundation/kit/overlays/AlertBox';

type Intl = Pick<IntlFormatter, 'formatMessage'>;

const messages = defineMessages({
  downloadStatus: 'Download status',
  downloadSuccess: 'Download successful',
  downloadFailure: 'Some error occurred',
});

export const showDownloadSuccessAlert = ({formatMessage}: Intl): void =>
  showAlert(formatMessage(messages.downloadStatus), formatMessage(messages.downloadSuccess));

export const showDownloadErrorAlert = ({formatMessage}: Intl): void =>
  showAlert(formatMessage(messages.downloadStatus), formatMessage(messages.downloadFailure));
