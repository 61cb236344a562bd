import {useEffect, useState} from 'react';
import {findNodeHandle, requireNativeComponent, UIManager, View, type ViewProps} from 'react-native';
import {viewOf} from '../../../platform/accessibility/viewTarget';

export interface AccessibilityGroupProps extends ViewProps {
  /** References to the views inside, in the order in which they are to be read. */
  fieldsRefs?: readonly unknown[];
}

const NAME = 'QLRAccessibilityGroup';

/** The order is kept by a view of the host app; without it the views are read as they stand. */
const HostGroup =
  UIManager.hasViewManagerConfig(NAME) && requireNativeComponent<ViewProps & {fields: number[]}>(NAME);

const handleOf = (reference: unknown): number | null =>
  findNodeHandle((viewOf(reference as object) ?? null) as Parameters<typeof findNodeHandle>[0]);

/** Views that a screen reader takes as one, in an order of their own. */
export function QLRAccessibilityGroup({fieldsRefs, ...props}: AccessibilityGroupProps) {
  const [fields, setFields] = useState<number[]>([]);

  useEffect(() => {
    if (!HostGroup) return;
    const handles = (fieldsRefs ?? []).map(handleOf).filter(handle => handle !== null);
    setFields(known => (known.join() === handles.join() ? known : handles));
  });

  return HostGroup ? <HostGroup fields={fields} {...props} /> : <View {...props} />;
}
