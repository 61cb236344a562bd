interface Temporal {
  Now: {timeZoneId(): string};
}

/** The first use of `Intl` takes a browser longer than anything else in a start. The newest ones can do without. */
export const getTimeZone = (): string =>
  (globalThis as {Temporal?: Temporal}).Temporal?.Now.timeZoneId() ??
  Intl.DateTimeFormat().resolvedOptions().timeZone;
