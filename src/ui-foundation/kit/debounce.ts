export interface Debounced<Args extends unknown[]> {
  (...args: Args): void;
  cancel(): void;
}

/** Calls the function once, with the latest arguments, when nobody has called for a while; at once without a wait. */
export function debounce<Args extends unknown[]>(
  call: (...args: Args) => void,
  wait: number | undefined,
): Debounced<Args> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const debounced = (...args: Args) => {
    if (wait === undefined) return call(...args);
    clearTimeout(timer);
    timer = setTimeout(() => call(...args), wait);
  };
  return Object.assign(debounced, {cancel: () => clearTimeout(timer)});
}
