import {useCallback} from 'react';
import type {ChatMessage} from '../../core/records';
import {SCENE_NAMES, TRANSITION_TYPES} from '../../shell/navigation/sceneNames';
import {isOutgoingMessage} from '../../state/messages/predicates';
import {type SceneNavigation, useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import type {MediaItem} from '../mediaPayload';
import {useUploadLimit} from '../uploadLimit';

/** What the preview is opened with. A refresh may replace any of it while it is open. */
export interface MediaPreviewParams {
  attachmentItem?: {mediaItems?: readonly MediaItem[]};
  /** The page that is shown first. */
  mediaIndex?: number;
  /** The server has the files, so they can be downloaded. */
  isReady?: boolean;
  /** The user has written the message: files that the server doesn't have yet open where they are. */
  isOwnMessage?: boolean;
  /** Nobody sends the message before the user tries again. */
  isUnsent?: boolean;
  currentMessage?: ChatMessage;
  /** From the id of an item to what went wrong with its upload. */
  mediaErrorMap?: Readonly<Record<string, unknown>>;
  /** The upload limit in megabytes, for the texts about failures. */
  fileSizeAccessibilityConfig?: {fileSize: number};
  /** Gets the focus back when the preview closes. */
  mediaAccessibilityRef?: {current: unknown};
  /** Each video starts when its page is shown. */
  autoplay?: boolean;
  transitionType?: string;
}

/** Shows files of a message full screen. Outside any stack of scenes nothing happens. */
export function useOpenMediaPreview(): (
  mediaItems: readonly MediaItem[],
  params?: MediaPreviewParams,
) => void {
  const navigation = useNavigation();
  const getUploadLimit = useUploadLimit();
  return useCallback(
    (mediaItems, params) => {
      const {currentMessage} = params ?? {};
      navigation?.navigate(SCENE_NAMES.MediaPreview, {
        transitionType: TRANSITION_TYPES.VERTICAL,
        attachmentItem: {mediaItems},
        isReady: !currentMessage || !isOutgoingMessage(currentMessage),
        fileSizeAccessibilityConfig: {fileSize: getUploadLimit(currentMessage)},
        ...params,
      } satisfies MediaPreviewParams);
    },
    [navigation, getUploadLimit],
  );
}

/** A message gets another id when the server confirms it. */
const isSameMessage = (one: ChatMessage, other: ChatMessage): boolean =>
  one.clientMessageId ? one.clientMessageId === other.clientMessageId : one.id === other.id;

/** Tells an open preview what has become of the message that it shows. One that shows another message stays as it is. */
export function refreshMediaPreview(
  navigation: SceneNavigation | undefined,
  currentMessage: ChatMessage,
  params: MediaPreviewParams,
): void {
  const scenes = (navigation?.getNavigationState() ?? []) as readonly {
    sceneKey: string;
    sceneProps: MediaPreviewParams;
  }[];
  const preview = scenes.find(({sceneKey}) => sceneKey.startsWith(SCENE_NAMES.MediaPreview));
  const shown = preview?.sceneProps.currentMessage;
  if (!shown || !isSameMessage(shown, currentMessage)) return;
  navigation?.refresh(SCENE_NAMES.MediaPreview, {currentMessage, ...params});
}
