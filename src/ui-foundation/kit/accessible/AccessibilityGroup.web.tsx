import {View, type ViewProps} from 'react-native';

export interface AccessibilityGroupProps extends ViewProps {
  /** References to the views inside, in the order in which they are to be read. */
  fieldsRefs?: readonly unknown[];
}

/** Views that a screen reader takes as one, in an order of their own. A browser reads them as they stand in the page. */
export function QLRAccessibilityGroup({fieldsRefs: _, ...props}: AccessibilityGroupProps) {
  return <View {...props} />;
}
