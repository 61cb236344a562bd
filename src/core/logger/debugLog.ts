type DebugLog = (message: string) => void;

/** Writes to the debug log of the surrounding program when it has installed one, else to the console. */
export function logMessage(message: string): void {
  const {qlrDebugLog} = globalThis as {qlrDebugLog?: DebugLog};
  if (qlrDebugLog) qlrDebugLog(message);
  else console.debug(message);
}
