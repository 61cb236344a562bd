/** The same throws for the same seed. */
export function startDice(seed: number) {
  let state = seed * 2654435761;
  const roll = (sides: number): number => {
    state = (Math.imul(state ^ (state >>> 15), 2246822519) + 374761393) | 0;
    return ((state ^ (state >>> 13)) >>> 0) % sides;
  };
  return {roll, pick: <Item>(items: readonly Item[]): Item => items[roll(items.length)]};
}
