import type {ReactNode} from 'react';
import type {MediaItem} from '../mediaPayload';

export interface MediaSize {
  width: number;
  height: number;
}

/** What every layout of files is given. */
export interface MediaLayoutProps {
  mediaItems: readonly MediaItem[];
  /** The one that is looked at, where a layout shows one before the others. Changing it moves the layout. */
  mediaIndex?: number;
  /** Called with the one that the user has moved to. */
  onChangeIndex?: (index: number) => void;
  width: number;
  height?: number;
  renderMedia: (item: MediaItem, index: number, size: MediaSize) => ReactNode;
}
