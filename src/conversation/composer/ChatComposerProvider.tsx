import {createContext, type ReactNode, useContext, useMemo} from 'react';
import type {ConversationId} from '../../core/records';
import {EMPTY_ARRAY} from '../../core/utils/objects';
import type {PickedMediaItem} from '../../media/picking/mediaActions';
import {useConversationDraft} from '../../sync/sending/drafts';
import {generateUniqueAccessibilityId} from '../../ui-foundation/kit/kitUtils';
import {useDraft} from './useDraft';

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

interface ChatComposerProviderProps {
  conversationId: ConversationId;
  /** Nothing can be sent for now. What is picked waits out of sight. */
  isOff: boolean;
  children?: ReactNode;
}

/** Holds what the user has picked for the next message of one conversation. */
export function ChatComposerProvider({conversationId, isOff, children}: ChatComposerProviderProps) {
  const [picked, change] = useDraft<readonly PickedMediaItem[]>(
    useConversationDraft('files', conversationId),
    EMPTY_ARRAY,
  );
  const operations = useMemo(
    () => ({
      addMediaItems(items: readonly PickedMediaItem[] | undefined) {
        if (!items) return;
        const added = items.map(withItemId);
        change(present => [...present, ...added]);
      },
      removeMediaItem: (id: string | undefined) => change(present => present.filter(item => item.id !== id)),
      removeAllMediaItem: () => change(() => EMPTY_ARRAY),
    }),
    [change],
  );
  const mediaItems = isOff ? EMPTY_ARRAY : picked;
  const value = useMemo(() => ({mediaItems, ...operations}), [mediaItems, operations]);
  return <ChatComposerContext value={value}>{children}</ChatComposerContext>;
}

export function useChatComposer(): ChatComposerValue {
  const value = useContext(ChatComposerContext);
  if (!value) throw new Error('useChatComposer must be used within a ChatComposerProvider');
  return value;
}
