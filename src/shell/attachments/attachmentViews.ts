import type {ComponentType} from 'react';
import type {Animated} from 'react-native';
import type {Attachment, ConversationId, MessageId, UserId} from '../../core/records';
import type {AttachmentType} from '../../state/messages/attachmentKinds';

/** What the view of a template is given. `Fields` are those of its attachment that it reads. */
export interface TemplateProps<Fields = unknown> {
  attachment: Attachment & Fields;
  messageId?: MessageId;
  conversationId?: ConversationId;
  creationTime?: number;
  sender?: UserId;
  /** "right" for what the user has sent. */
  position: 'left' | 'right';
}

export interface TemplateAction {
  /** The id of the pressed button. */
  type?: string | number;
  payload?: {values?: unknown; additional?: Record<string, unknown>};
}

export type RaiseTemplateAction = (action: TemplateAction) => void;

/** The same for templates that the user can answer. They raise actions, and send nothing themselves. */
export interface InteractiveTemplateProps<Fields = unknown> extends TemplateProps<Fields> {
  onAction: RaiseTemplateAction;
  /** An answer is on its way, or none is taken any more. */
  disabled: boolean;
  /** What the user's profile already tells of a form. */
  values: Readonly<Record<string, string | undefined>>;
}

/** The same for what takes the place of a form once it is submitted. */
export interface SubmittedTemplateProps<Fields = unknown> extends TemplateProps<Fields> {
  /** It was submitted before the user's eyes. */
  shouldAnimate: boolean;
  /** Goes from 0 to 1 while the frame widens. */
  animValue?: Animated.Value;
  /** Takes the width that the frame starts with. */
  setInitialWidth: (width: number) => void;
}

// biome-ignore lint/suspicious/noExplicitAny: each template reads fields of its own
type AnyView = ComponentType<any>;

export interface AttachmentView {
  component: AnyView;
  /** Takes its place once the form is submitted. */
  submitted?: AnyView;
}

/** The views of attachments by type, each with the function that loads its module when it is first drawn. */
export const AttachmentViews: Partial<Record<AttachmentType, () => AttachmentView>> = {};

export function getAttachmentView(type: string | undefined): AttachmentView | undefined {
  const load =
    type !== undefined && Object.hasOwn(AttachmentViews, type) && AttachmentViews[type as AttachmentType];
  return load ? load() : undefined;
}
