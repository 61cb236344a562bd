import {version} from 'react';
import {crashReports} from '../../platform/device/crashReports';
import {platform} from '../../platform/platform';
import {buildSettings} from '../buildSettings';
import {logMessage} from '../logger/debugLog';
import {isXHRError} from '../rest/requestError';

/** Failures of the network, which tell nothing about the messenger. */
const IGNORED_ERRORS = [
  /Network Error/,
  /timeout of .*exceeded/,
  /Request failed with status code/,
  /Network request failed/,
  /Response not successful/,
  /ApolloError/,
];

/** Outcomes that a worker reports as errors but that are part of the normal course. */
const EXPECTED_ERRORS: readonly unknown[] = ['NOT_FOUND', 'NOT_ACCEPTABLE', 'LIMIT_REACHED'];

export const isIgnoredError = (message: string): boolean =>
  IGNORED_ERRORS.some(pattern => pattern.test(message));

export function initializeSentry(): void {
  const {crashReports: config, sdkBuildInfo} = buildSettings;
  crashReports.start({
    dsn: platform.isIOS ? config.ios_dsn : config.android_dsn,
    release: `${config.package_name}-${sdkBuildInfo.app.sdk_version}`,
    dist: sdkBuildInfo.app.sdk_version_code,
    tags: {
      environment: 'release',
      platform: platform.os,
      framework: 'react',
      'framework.version': version,
    },
    extra: sdkBuildInfo,
    isIgnored: isIgnoredError,
  });
}

export const captureException = (error: unknown): void => crashReports.captureException(error);

export const getSentry = () => (crashReports.isStarted() ? crashReports : undefined);

/** Sorts what workers catch: failed requests and expected outcomes go to the log, everything else is reported. */
export function logError(error: unknown): void {
  if (isXHRError(error)) console.warn(error);
  else if (EXPECTED_ERRORS.includes(error)) logMessage(String(error));
  else getSentry()?.captureException(typeof error === 'string' ? new Error(error) : error);
}
