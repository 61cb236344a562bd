/** What every view that is there has one of, such as a messenger its scenes: the latest counts. */
export function latestOf<Value>() {
  const entries = new Set<{value: Value}>();
  return {
    get: (): Value | undefined => [...entries].at(-1)?.value,
    /** Gives the function that takes it away again. */
    add(value: Value): () => void {
      const entry = {value};
      entries.add(entry);
      return () => {
        entries.delete(entry);
      };
    },
  };
}
