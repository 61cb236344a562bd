import {memo} from 'react';
import type {Attachment} from '../../core/records';
import {
  getAttachmentView,
  type InteractiveTemplateProps,
  type TemplateProps,
} from '../../shell/attachments/attachmentViews';
import {animationCompat} from '../../ui-foundation/animation/animationCompat';
import {useFollowFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {MessageBubbleWrapper} from '../../ui-foundation/kit/MessageBubbleWrapper';
import {isAttachmentSubmitted} from './isAttachmentSubmitted';
import {useAnimatedStyles} from './useAnimatedStyles';

const {animatedViews} = animationCompat;

/** The view of a template, or what takes its place once it is submitted; nothing for a type that has none. */
function getTemplateComponent({attachment}: {attachment: Attachment}) {
  const view = getAttachmentView(attachment.type);
  return (isAttachmentSubmitted(attachment) && view?.submitted) || view?.component;
}

/** A template in its frame. A form makes way for its summary there once it is submitted. */
export const TemplateAttachment = memo(function TemplateAttachment(
  props: TemplateProps | InteractiveTemplateProps,
) {
  const {attachment, position} = props;
  const {containerStyle, ...submission} = useAnimatedStyles(attachment);
  const focusHandlers = useFollowFocus();
  const View = getTemplateComponent({attachment});
  if (!View) return null;
  return (
    <MessageBubbleWrapper position={position}>
      <animatedViews.View {...focusHandlers} style={containerStyle}>
        <View {...props} {...submission} />
      </animatedViews.View>
    </MessageBubbleWrapper>
  );
});
