import {type NativeSyntheticEvent, requireNativeComponent, UIManager} from 'react-native';
import {platform} from '../../../platform/platform';
import {settingsToProps} from '../../a11y/settings';
import {AccessibleView, type AccessibleViewProps} from './views';

export interface FocusViewProps extends AccessibleViewProps {
  onAccessibilityFocusChange?: (isFocused: boolean) => void;
}

interface HostFocusViewProps extends Omit<AccessibleViewProps, 'id' | 'accessibilityConfig'> {
  onAccessibilityFocusChange?: (event: NativeSyntheticEvent<{isFocused: boolean}>) => void;
}

const NAME = 'QLRA11yFocusView';
const FOCUSABLE = {accessible: true, importantForAccessibility: 'yes'} as const;

/** Only a view of the host app can tell where the screen reader is; without it the view is a plain one. */
const HostFocusView =
  UIManager.hasViewManagerConfig(NAME) && requireNativeComponent<HostFocusViewProps>(NAME);

/** On Android the screen reader goes to what is in the view. */
export const tellsFocus = Boolean(HostFocusView) && platform.isIOS;

/** Tells when the screen reader's focus comes to a view and when it leaves. */
export function QLRA11yFocusView({onAccessibilityFocusChange, ...props}: FocusViewProps) {
  const {id, accessibilityConfig, ...viewProps} = props;
  if (!HostFocusView) {
    return <AccessibleView {...props} accessibilityConfig={[FOCUSABLE, accessibilityConfig]} />;
  }
  return (
    <HostFocusView
      testID={id}
      {...settingsToProps([FOCUSABLE, accessibilityConfig])}
      {...viewProps}
      onAccessibilityFocusChange={({nativeEvent}) => onAccessibilityFocusChange?.(nativeEvent.isFocused)}
    />
  );
}
