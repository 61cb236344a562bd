/** A browser hands a press over to what lies under the finger when that is lifted. */
export const isPressUnderWay = (): boolean => document.querySelector(':active') !== null;
