import {memo, type ReactNode, useCallback, useMemo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import type {MediaItem} from '../../../media/mediaPayload';
import {getAttachmentView} from '../../../shell/attachments/attachmentViews';
import {isNewConversationId} from '../../../state/messages/reservedIds';
import {useApplicationConfig} from '../../../ui-foundation/contexts/ApplicationConfigContext';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {ChatComposerMediaRow} from '../../composer/ChatComposerMediaRow';
import {ChatInputToolbar} from '../../composer/ChatInputToolbar';
import type {ComposerProps} from '../../composer/types';
import type {ComposerArea} from '../kit/InputToolbar';
import {getPersistentMenuActions, PersistentMenuButton} from './PersistentMenuButton';
import {SendArea} from './SendArea';

interface ConversationComposerProps extends ComposerProps {
  loaded: boolean;
  isInputFocused: boolean;
  isKeyboardOpen: boolean;
}

const styles = StyleSheet.create({mediaContainer: {padding: 0, borderWidth: 0}});

interface MediaRequest {
  mediaItem: MediaItem;
  mediaItemStyle: StyleProp<ViewStyle>;
  isPreviewDisabled: boolean;
}

function renderMediaItemForComposer({mediaItem, mediaItemStyle, isPreviewDisabled}: MediaRequest): ReactNode {
  const view = getAttachmentView(mediaItem.type);
  return (
    view && (
      <view.component
        attachment={mediaItem}
        mediaStyle={mediaItemStyle}
        containerStyle={styles.mediaContainer}
        isPreviewDisabled={isPreviewDisabled}
      />
    )
  );
}

const renderSend = (props: ComposerProps): ReactNode => <SendArea {...props} />;

/** The input of a conversation, with the brand's menu before it and the ways to send after it. */
export const ConversationComposer = memo(function ConversationComposer({
  loaded,
  ...composer
}: ConversationComposerProps) {
  const {conversationId, chatUser, isConversationClosed} = composer;
  const menuConfig = useApplicationConfig()?.persistentMenuConfig;
  const menuActions = useMemo(() => getPersistentMenuActions(menuConfig), [menuConfig]);
  const hasMenu = !isConversationClosed && menuActions.length > 0;

  const renderChatComposer = useCallback(
    (area: ComposerArea) => (
      <ChatComposerMediaRow
        {...area}
        renderMediaItem={renderMediaItemForComposer}
        isPersistentMenuVisible={hasMenu}
      />
    ),
    [hasMenu],
  );
  const renderPersistentMenu = useCallback(
    () =>
      hasMenu && (
        <PersistentMenuButton
          actions={menuActions}
          conversationId={conversationId}
          chatUser={chatUser}
          loaded={loaded && !isNewConversationId(conversationId)}
        />
      ),
    [hasMenu, menuActions, conversationId, chatUser, loaded],
  );

  return (
    <ChatInputToolbar
      {...composer}
      renderChatComposer={renderChatComposer}
      renderSend={renderSend}
      renderPersistentMenu={renderPersistentMenu}
      shouldRenderPersistentMenu={hasMenu}
    />
  );
});
