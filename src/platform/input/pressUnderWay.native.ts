/** A phone hands a press over to the view that it began on, whatever has come to lie above that. */
export const isPressUnderWay = (): boolean => false;
