/** A browser has no such package; a page registers its own. */
export const loadZoomPackage = (): object | undefined => undefined;
