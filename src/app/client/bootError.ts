/** Why a boot failed; the screen that tells the user has a text for each. */
export const BOOT_ERROR_CODES = {
  NETWORK_ERROR: 'NETWORK_ERROR',
  CERTIFICATE_UNTRUSTED: 'CERTIFICATE_UNTRUSTED',
  LIVE_CHAT_UNAVAILABLE: 'LIVE_CHAT_UNAVAILABLE',
} as const;

export type BootErrorCode = keyof typeof BOOT_ERROR_CODES;

export class BootError extends Error {
  /** `refusedBy` names the fields of the visibility rules that forbid the messenger. */
  constructor(
    readonly code: BootErrorCode,
    readonly refusedBy?: string[],
  ) {
    super(code);
    this.name = 'BootError';
  }
}
