import type {ReactNode} from 'react';

export interface AboveKeyboardProps {
  /** How much of the window lies above the messenger. */
  topMargin?: number;
  children?: ReactNode;
}
