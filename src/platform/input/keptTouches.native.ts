/** React Native hears the end of a touch whatever has become of the view that it began on. */
export const keepTouches = (): (() => void) => () => {};
