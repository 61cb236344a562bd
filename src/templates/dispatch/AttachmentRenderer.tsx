/*
 * Draws one attachment of a message and picks the view by the attachment's type.
 * AttachmentRenderer drops what is not to be shown and puts the rest inside an error boundary.
 * There ChosenView hands a frameless view the full props, or passes a small record to one of the
 * two template wrappers. A type without a view and a view that throws both end in AttachmentName,
 * so the reader gets a label either way.
 */
import type {StyleProp, ViewStyle} from 'react-native';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {Attachment, FileAttachment} from '../../core/records';
import {getAttachmentView} from '../../shell/attachments/attachmentViews';
import {getAttachmentKind, isAttachmentShown} from '../../state/messages/attachmentKinds';
import {ErrorBoundary} from '../../ui-foundation/kit/ErrorBoundary';
import type {ChatTemplateProps} from '../frame/ChatTemplate';
import {AttachmentName} from './AttachmentName';
import {InteractiveTemplateAttachment} from './InteractiveTemplateAttachment';
import {TemplateAttachment} from './TemplateAttachment';

export interface AttachmentRendererProps extends ChatTemplateProps {
  attachment: Attachment;
  mediaStyle?: StyleProp<ViewStyle>;
  handleAnimation?: boolean;
  /** The place of a file among those of its message. */
  mediaIndex?: number;
  mediaAttachments?: readonly FileAttachment[];
  mediaErrorMap?: Readonly<Record<string, unknown>>;
  isMediaError?: boolean;
  /** Draws what stands in the place of a file that could not be uploaded. */
  renderError?: (onPress: () => void) => React.ReactNode;
}

function ChosenView(props: AttachmentRendererProps) {
  const {attachment, currentMessage, position} = props;
  const kind = getAttachmentKind(attachment.type);
  const view = getAttachmentView(attachment.type);
  if (!view)
    return <AttachmentName type={attachment.type} currentMessage={currentMessage} position={position} />;
  // A type that has a view but no kind also goes this way. Past this point the kind is known to
  // exist and to have a frame.
  if (!kind?.frame)
    return (
      <view.component
        {...props}
        messageId={currentMessage.id}
        conversationId={currentMessage.conversationId}
      />
    );

  const {id: messageId, conversationId, creationTime, sender} = currentMessage;
  // Both wrappers are memoised and compare these props one by one. Spreading the whole of `props`
  // here would draw a template again whenever something unrelated about the message changed.
  const template = {attachment, messageId, conversationId, creationTime, sender, position};
  return kind.isInteractive ? (
    <InteractiveTemplateAttachment {...template} shouldDisableInput={Boolean(props.isConversationClosed)} />
  ) : (
    <TemplateAttachment {...template} />
  );
}

/** A file or a template of a message. One that fails is named instead, until the message changes. */
export function AttachmentRenderer(props: AttachmentRendererProps) {
  const {attachment, currentMessage, position} = props;
  // Decided before the boundary, so that a hidden attachment gives nothing at all, not even its
  // name.
  if (!isAttachmentShown(attachment)) return null;
  return (
    <ErrorBoundary
      subject={attachment}
      onError={error =>
        Logger.error(LOG_GROUPS.CONVERSATION_MESSAGES, `A ${attachment.type} could not be drawn`, error)
      }
      renderFallback={() => (
        <AttachmentName type={attachment.type} currentMessage={currentMessage} position={position} />
      )}
    >
      <ChosenView {...props} />
    </ErrorBoundary>
  );
}
