import type {GestureResponderEvent} from 'react-native';
import type {AccessibilitySettingsList} from '../../a11y/settings';

export interface AccessibleProps {
  /** The view's identifier for automated tests. */
  id?: string;
  accessibilityConfig?: AccessibilitySettingsList;
}

/** What a press hands over: the event, and whatever the pressed control carries. */
export interface PressRecord<Data = unknown> {
  data: Data;
  nativeEvent?: GestureResponderEvent['nativeEvent'];
}
