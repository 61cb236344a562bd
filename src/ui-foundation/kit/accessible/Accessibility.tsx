import type {ComponentProps} from 'react';
import {AccessibleButton} from './Button';
import {QLRA11yFocusView} from './FocusView';
import {AccessibleNetworkImage, AccessibleThemedNetworkImage} from './images';
import {AccessiblePressable} from './Pressable';
import {AccessibleTextInput} from './TextInput';
import {AccessibleScrollView, AccessibleText, AccessibleView} from './views';

/**
 * The views that the messenger is made of. Each takes `id`, its identifier for tests, and `accessibilityConfig`,
 * what it tells a screen reader.
 */
export const Accessibility = {
  View: AccessibleView,
  Text: AccessibleText,
  TextInput: AccessibleTextInput,
  Button: AccessibleButton,
  Pressable: AccessiblePressable,
  ScrollView: AccessibleScrollView,
  FocusView: QLRA11yFocusView,
  NetworkImage: AccessibleNetworkImage,
  ThemedNetworkImage: AccessibleThemedNetworkImage,
};

/** What each of them takes. */
export type ComponentPropTypes = {
  [Name in keyof typeof Accessibility]: ComponentProps<(typeof Accessibility)[Name]>;
};
