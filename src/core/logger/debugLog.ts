import {LOG_GROUPS, Logger} from './logger';

type DebugLog = (message: string) => void;

/** Writes to the debug log of the surrounding program when it has installed one, else to the messenger's own, which is off unless the host wants it. */
export function logMessage(message: string): void {
  const {qlrDebugLog} = globalThis as {qlrDebugLog?: DebugLog};
  if (qlrDebugLog) qlrDebugLog(message);
  else Logger.debug(LOG_GROUPS.MESSENGER, message);
}
