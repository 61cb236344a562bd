/**
 * Fills the registries from which the shell takes the scenes and overlays of the feature folders.
 */
export {};
