/** A phone shortens its own animations when the user wants that, and does not tell in time for ours. */
export const prefersStillness = (): boolean => false;
