/** A service whose optional package the host app does not ship. The message is for the integrator. */
export class MissingPackageError extends Error {
  override name = 'MissingPackageError';

  constructor(service: string, packageName: string, furtherAdvice = '') {
    super(`QLRMessengerClient: No ${service} available. Please install ${packageName}${furtherAdvice}`);
  }
}
