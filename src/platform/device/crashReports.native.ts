/*
 * Ties the crash reports to the optional Sentry package, which is required only on start.
 */
import {type CrashReportPackage, createCrashReports} from './crashReporter';

function loadPackage(): CrashReportPackage | undefined {
  try {
    return require('@sentry/react-native');
  } catch {
    return undefined;
  }
}

export const crashReports = createCrashReports(loadPackage);
