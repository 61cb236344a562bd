import type {ReactNode} from 'react';

export interface RisingViewProps {
  /** A view that does not rise stands in its place from the start. */
  isRising: boolean;
  /** Another function would begin anew. */
  onRisen: () => void;
  children?: ReactNode;
}

export const DURATION = 200;
export const RISE = 16;
/** It begins where it would be one frame later: the first frame shows something already. */
export const HEAD_START = 1000 / 60;
