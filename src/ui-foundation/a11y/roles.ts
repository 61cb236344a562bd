/*
 * Names the React Native roles used here as literal constants; `satisfies` rejects any value that
 * is not an `AccessibilityRole` without widening the literals.
 */
import type {AccessibilityRole} from 'react-native';

/** The roles that the messenger's views take. */
export const accessibilityRoles = {
  button: 'button',
  imagebutton: 'imagebutton',
  link: 'link',
  checkbox: 'checkbox',
  radio: 'radio',
  header: 'header',
  image: 'image',
  search: 'search',
  none: 'none',
} as const satisfies Record<string, AccessibilityRole>;

export type AccessibilityRoles = typeof accessibilityRoles;
