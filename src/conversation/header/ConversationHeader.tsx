import {SceneHeader, type SceneHeaderProps} from '../../shell/header/SceneHeader';
import type {ConversationId} from '../../state/records';

interface ConversationHeaderProps extends SceneHeaderProps {
  conversationId?: ConversationId;
}

export function ConversationHeader({conversationId: _, ...props}: ConversationHeaderProps) {
  return <SceneHeader {...props} />;
}
