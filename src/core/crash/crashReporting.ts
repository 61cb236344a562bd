import {version} from 'react';
import {crashReports} from '../../platform/device/crashReports';
import {platform} from '../../platform/platform';
import {buildSettings} from '../buildSettings';
import {logMessage} from '../logger/debugLog';
import {LOG_GROUPS, Logger} from '../logger/logger';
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

/** What workers catch: a failed request is to be expected on a phone, anything else is a fault of ours, and reported. */
export function logError(error: unknown): void {
  if (isXHRError(error)) console.warn(error);
  else if (EXPECTED_ERRORS.includes(error)) logMessage(String(error));
  else {
    // A native host has no console of ours to read.
    console.error(error);
    Logger.error(LOG_GROUPS.MESSENGER, 'Unexpected error', error);
    getSentry()?.captureException(typeof error === 'string' ? new Error(error) : error);
  }
}
