const told = new Set<string>();

/** Says in the console what the app's developer has to mend: once, and only in development builds. */
export function warnDeveloper(problem: string): void {
  if (!__DEV__ || told.has(problem)) return;
  told.add(problem);
  console.warn(problem);
}
