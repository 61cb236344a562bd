/**
 * Names for button looks and sizes; both types are derived from the values, so a new entry widens
 * them.
 */
export const BUTTON_VARIANTS = {PRIMARY: 'primary', SECONDARY: 'secondary', TERTIARY: 'tertiary'} as const;
export const BUTTON_SIZES = {LARGE: 'lg', MEDIUM: 'md', XS: 'xs'} as const;

export type ButtonVariant = (typeof BUTTON_VARIANTS)[keyof typeof BUTTON_VARIANTS];
export type ButtonSize = (typeof BUTTON_SIZES)[keyof typeof BUTTON_SIZES];
