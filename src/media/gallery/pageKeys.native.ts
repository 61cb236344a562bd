/** Phones turn pages by swipes alone. */
export function usePageKeys(_turn: (step: 1 | -1) => void): void {}
