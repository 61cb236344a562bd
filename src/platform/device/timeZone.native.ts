/**
 * Asks Intl for the time zone's name, such as 'Europe/Berlin'.
 */
export const getTimeZone = (): string => Intl.DateTimeFormat().resolvedOptions().timeZone;
