import {type CrashReportPackage, createCrashReports} from './crashReporter';

declare global {
  /** A page that wants crash reports puts its client here. */
  var Sentry: CrashReportPackage | undefined;
}

export const crashReports = createCrashReports(() => globalThis.Sentry);
