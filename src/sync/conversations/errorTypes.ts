/** Names of failures that the new-conversation flow and the crash reporter share. */
export const ERROR_TYPES = {
  NOT_FOUND: 'NOT_FOUND',
  UNEXPECTED_ERROR: 'UNEXPECTED_ERROR',
  NOT_ACCEPTABLE: 'NOT_ACCEPTABLE',
  LIMIT_REACHED: 'LIMIT_REACHED',
} as const;
