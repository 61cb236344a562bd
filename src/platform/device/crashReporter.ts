/*
 * Wraps a crash-report client that is loaded only by start. The returned methods share it through
 * one variable: until a start has both a dsn and a client, isStarted answers false and captured
 * exceptions are dropped.
 */
import type {CrashReports} from '../services';

interface Report {
  exception?: {values?: {value?: string}[]};
}

/** The part of the crash-report client that we use. */
export interface CrashReportPackage {
  init(options: {
    dsn: string;
    release?: string;
    dist?: string;
    enableNative?: boolean;
    beforeSend?(report: Report): Report | null;
  }): void;
  setTags(tags: Record<string, string>): void;
  setExtras(extras: Record<string, unknown>): void;
  captureException(error: unknown): unknown;
}

export function createCrashReports(loadPackage: () => CrashReportPackage | undefined): CrashReports {
  let client: CrashReportPackage | undefined;
  return {
    start({dsn, release, dist, tags = {}, extra = {}, isIgnored = () => false}) {
      // A later start without a dsn clears the client, so capturing stops here.
      client = dsn ? loadPackage() : undefined;
      if (!client || !dsn) return false;
      client.init({
        dsn,
        release,
        dist,
        enableNative: false,
        // Null discards the report. One ignored value is enough: with values 'a' and 'b', of which
        // only 'b' is ignored, nothing is sent.
        beforeSend: report =>
          report.exception?.values?.some(({value}) => value !== undefined && isIgnored(value))
            ? null
            : report,
      });
      client.setTags(tags);
      client.setExtras(extra);
      return true;
    },
    isStarted: () => client !== undefined,
    captureException: error => void client?.captureException(error),
  };
}
