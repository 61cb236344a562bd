import type {AccessibilityProps, AccessibilityRole} from 'react-native';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {platform} from '../../platform/platform';

/** What a view tells a screen reader. */
export type AccessibilitySettings = AccessibilityProps & {
  /** For browsers alone. */
  'aria-pressed'?: boolean;
  'aria-level'?: number;
};

/** For what is only there to be seen, or is said by a view around it. */
export const UNSPOKEN = {
  accessible: false,
  accessibilityElementsHidden: true,
  importantForAccessibility: 'no-hide-descendants',
} as const;

/** One record, or records in each other's lists; what comes later wins. */
export type AccessibilitySettingsList =
  AccessibilitySettings | readonly AccessibilitySettingsList[] | null | undefined | false;

export function flattenSettings(settings: AccessibilitySettingsList): AccessibilitySettings {
  if (!settings) return {};
  if (!isList(settings)) return settings;
  return Object.assign({}, ...settings.map(flattenSettings));
}

const isList = (settings: object): settings is readonly AccessibilitySettingsList[] =>
  Array.isArray(settings);

/** "none" would take the meaning from a control that can still be reached. */
const BROWSER_ROLES: Partial<Record<AccessibilityRole, AccessibilityRole>> = {
  none: undefined,
  imagebutton: 'button',
};

/**
 * The properties that carry the settings to a view. In a browser only a view whose content is hidden as a whole is
 * hidden, and nothing that takes the keyboard focus.
 */
export function settingsToProps(list: AccessibilitySettingsList, takesFocus = false): AccessibilitySettings {
  const settings = flattenSettings(list);
  if (!platform.isWeb) return settings;
  const {accessible: _, accessibilityElementsHidden, importantForAccessibility, ...props} = settings;
  const role = settings.accessibilityRole;
  if (role && role in BROWSER_ROLES) props.accessibilityRole = BROWSER_ROLES[role];
  // Browsers pass over `aria-selected` on a button.
  if (props.accessibilityRole === 'button') props['aria-pressed'] = settings.accessibilityState?.selected;
  const isHidden = accessibilityElementsHidden || importantForAccessibility === 'no-hide-descendants';
  return isHidden && !takesFocus ? {...props, ...hiddenFromScreenReader(true)} : props;
}
