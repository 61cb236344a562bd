import type {AccessibilityProps} from 'react-native';
import {hiddenFromScreenReader} from '../../platform/accessibility';
import {platform} from '../../platform/platform';

/** What a view tells a screen reader. */
export type AccessibilitySettings = AccessibilityProps;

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

/**
 * The properties that carry the settings to a view. In a browser only a view whose content is hidden as a whole is
 * hidden, and nothing that takes the keyboard focus.
 */
export function settingsToProps(list: AccessibilitySettingsList, takesFocus = false): AccessibilityProps {
  const settings = flattenSettings(list);
  if (!platform.isWeb) return settings;
  const {accessible: _, accessibilityElementsHidden, importantForAccessibility, ...props} = settings;
  const isHidden = accessibilityElementsHidden || importantForAccessibility === 'no-hide-descendants';
  return isHidden && !takesFocus ? {...props, ...hiddenFromScreenReader(true)} : props;
}
