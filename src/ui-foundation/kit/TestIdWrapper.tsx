import {cloneElement, type ReactElement} from 'react';

interface TestIdWrapperProps {
  id?: string | number;
  /** Not passed on. */
  label?: string;
  children: ReactElement<Record<string, unknown>>;
  [property: string]: unknown;
}

/** Gives a view that knows nothing of test ids the properties that carry one. The view's own properties win. */
export function TestIdWrapper({id, label: _, children, ...others}: TestIdWrapperProps) {
  return cloneElement(children, {
    id,
    testID: String(id ?? ''),
    accessible: false,
    ...others,
    ...children.props,
  });
}
