import {AccessibleButton} from './accessible/Button';
import {AccessibleNetworkImage, AccessibleThemedNetworkImage} from './accessible/images';
import {AccessiblePressable} from './accessible/Pressable';
import {AccessibleTextInput} from './accessible/TextInput';
import {AccessibleScrollView, AccessibleText, AccessibleView} from './accessible/views';
import {QLRA11yFocusView} from './FocusView';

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
