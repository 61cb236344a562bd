import {memo} from 'react';
import type {Attachment} from '../../core/records';
import {
  getAttachmentView,
  type InteractiveTemplateProps,
  type TemplateProps,
} from '../../shell/attachments/attachmentViews';
import {animationCompat} from '../../ui-foundation/animation/animationCompat';
import {useFollowFocus} from '../../ui-foundation/kit/accessibilityFocus';
import {MessageBubbleWrapper} from '../../ui-foundation/kit/MessageBubbleWrapper';
import {isAttachmentSubmitted} from './isAttachmentSubmitted';
import {useTemplateFrame} from './useTemplateFrame';

const {animatedViews} = animationCompat;

/** React reads these itself. */
const RESERVED: readonly string[] = ['key', 'ref', 'children'];

/** The fields of an attachment as properties. They win over other data, but never over what a view calls. */
export function withFields<Props extends object>(props: Props, attachment: Attachment): Props & Attachment {
  const mayPass = ([name]: [string, unknown]) =>
    !RESERVED.includes(name) && typeof props[name as keyof Props] !== 'function';
  return {...props, ...Object.fromEntries(Object.entries(attachment).filter(mayPass))};
}

/** A template in its frame. A form makes way for its summary there once it is submitted. */
export const TemplateAttachment = memo(function TemplateAttachment(
  props: TemplateProps | InteractiveTemplateProps,
) {
  const {attachment, position} = props;
  const {frameStyle, ...submission} = useTemplateFrame(attachment);
  const focusHandlers = useFollowFocus();
  const view = getAttachmentView(attachment.type);
  if (!view) return null;

  const View = (isAttachmentSubmitted(attachment) && view.submitted) || view.component;
  return (
    <MessageBubbleWrapper position={position}>
      <animatedViews.View {...focusHandlers} style={frameStyle}>
        <View {...withFields(props, attachment)} {...submission} />
      </animatedViews.View>
    </MessageBubbleWrapper>
  );
});
