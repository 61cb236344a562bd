import {createContext, type ReactNode, useContext, useMemo, useState} from 'react';
import type {PickedMediaItem} from '../../media/picking/mediaActions';
import {generateUniqueAccessibilityId} from '../../ui-foundation/kit/kitUtils';

export interface ChatComposerValue {
  /** What is picked for the next message, in the order of picking. */
  mediaItems: readonly PickedMediaItem[];
  addMediaItems(items: readonly PickedMediaItem[] | undefined): void;
  removeMediaItem(id: string | undefined): void;
  removeAllMediaItem(): void;
}

const ChatComposerContext = createContext<ChatComposerValue | undefined>(undefined);

/** The same file can be picked twice, so each item gets an id of its own. */
const withItemId = (item: PickedMediaItem): PickedMediaItem => ({
  ...item,
  id: generateUniqueAccessibilityId('mediaItem_'),
});

/** Holds what the user has picked for the next message of one conversation, for as long as its screen is open. */
export function ChatComposerProvider({children}: {children?: ReactNode}) {
  const [mediaItems, setMediaItems] = useState<readonly PickedMediaItem[]>([]);
  const [operations] = useState(() => ({
    addMediaItems(items: readonly PickedMediaItem[] | undefined) {
      if (!items) return;
      const added = items.map(withItemId);
      setMediaItems(present => [...present, ...added]);
    },
    removeMediaItem: (id: string | undefined) =>
      setMediaItems(present => present.filter(item => item.id !== id)),
    removeAllMediaItem: () => setMediaItems(present => (present.length > 0 ? [] : present)),
  }));
  const value = useMemo(() => ({mediaItems, ...operations}), [mediaItems, operations]);
  return <ChatComposerContext value={value}>{children}</ChatComposerContext>;
}

export function useChatComposer(): ChatComposerValue {
  const value = useContext(ChatComposerContext);
  if (!value) throw new Error('useChatComposer must be used within a ChatComposerProvider');
  return value;
}
