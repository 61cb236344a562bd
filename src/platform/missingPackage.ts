/** A service whose optional package the host app does not ship. The message is for the integrator. */
export class MissingPackageError extends Error {
  override name = 'MissingPackageError';

  constructor(service: string, packageName: string, furtherAdvice = '') {
    super(`QLRMessengerClient: No ${service} available. Please install ${packageName}${furtherAdvice}`);
  }
}

/** Whether a package is there: loading one that isn't fails. */
export function isThere(load: () => unknown): boolean {
  try {
    load();
    return true;
  } catch {
    return false;
  }
}
