/*
 * Keeps one module-wide theme of screen-reader roles and computes settings from it.
 * `generateVariables` runs its callback at once, so a result made before `buildGlobalVariables`
 * keeps the roles it was given.
 */
import {type AccessibilityRoles, accessibilityRoles} from '../../a11y/roles';
import {flattenSettings} from '../../a11y/settings';

interface AccessibilityTheme {
  roles: AccessibilityRoles;
}

let theme: AccessibilityTheme = {roles: accessibilityRoles};

/** What the screen-reader settings of all views are made from. */
export const AccessibilityConfig = {
  buildGlobalVariables(): void {
    theme = {roles: accessibilityRoles};
  },
  generateVariables: <Variables>(compute: (theme: AccessibilityTheme) => Variables): Variables =>
    compute(theme),
  flatten: flattenSettings,
};
