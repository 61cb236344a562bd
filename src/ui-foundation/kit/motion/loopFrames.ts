import type {ViewProps} from 'react-native';

/** How a view looks at a moment of its loop. */
export interface LoopFrame {
  /** From 0, the beginning, to 1. */
  at: number;
  opacity: number;
  translateY?: number;
  scale?: number;
}

export interface LoopingViewProps extends ViewProps {
  /** The first one at 0, the last one at 1. */
  frames: readonly LoopFrame[];
  /** Milliseconds for one turn. */
  duration: number;
  /** Where in the loop it begins, from 0 to 1. */
  start?: number;
}
