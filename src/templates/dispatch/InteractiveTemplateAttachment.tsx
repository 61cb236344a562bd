/*
 * Adds to a template what answering it takes: initial values, a handler for its actions and a
 * lock. The handler is built by useAttachMediaPostback on top of `raise` from useTemplateAction.
 * While an action is under way, isInFlight comes back from there and disables the view. The
 * drawing itself is left to TemplateAttachment.
 */
import {memo, useEffect, useMemo, useRef} from 'react';
import {useSelector} from 'react-redux';
import type {TemplateProps} from '../../shell/attachments/attachmentViews';
import {getAttachmentKind} from '../../state/messages/attachmentKinds';
import {isNewConversationId} from '../../state/messages/reservedIds';
import {getUsersState, type RootState} from '../../state/rootState';
import {getChatUser} from '../../state/users/usersSelectors';
import {getTemplateAttachmentInitialValues} from '../../sync/sending/newConversationMessages';
import {UserIsInside} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {useAttachMediaPostback} from '../actions/useAttachMediaPostback';
import {useTemplateAction} from '../actions/useTemplateAction';
import {TemplateAttachment} from './TemplateAttachment';

interface InteractiveTemplateAttachmentProps extends TemplateProps {
  /** The conversation is closed. */
  shouldDisableInput: boolean;
}

/** A template that the user can answer. It raises actions; what they stand for happens here. */
export const InteractiveTemplateAttachment = memo(function InteractiveTemplateAttachment({
  shouldDisableInput,
  ...template
}: InteractiveTemplateAttachmentProps) {
  const {attachment, conversationId} = template;
  const chatUser = useSelector((state: RootState) => getChatUser(getUsersState(state)));
  const values = useMemo(
    () => getTemplateAttachmentInitialValues(attachment, {user: chatUser}),
    [attachment, chatUser],
  );
  const {isInFlight, raise} = useTemplateAction(template);
  // A ref, since setting it must not cause another render. Nothing here sets it back once the
  // action is over.
  const isUserInside = useRef(false);
  useEffect(() => {
    // A phone does not tell of a button that has the focus.
    if (isInFlight) isUserInside.current = true;
  }, [isInFlight]);
  const onAction = useAttachMediaPostback({attachment, onAction: raise});

  // A conversation with a new id is frozen whatever the template. A closed one spares the kinds
  // that ask for feedback: with shouldDisableInput and asksForFeedback both true the second half
  // is false, and the template can still be answered.
  const isFrozen =
    isNewConversationId(conversationId) ||
    (shouldDisableInput && !getAttachmentKind(attachment.type)?.asksForFeedback);
  const disabled = isInFlight || Boolean(attachment.cancelled || attachment.disabled) || isFrozen;
  return (
    <UserIsInside value={isUserInside}>
      <TemplateAttachment {...template} values={values} onAction={onAction} disabled={disabled} />
    </UserIsInside>
  );
});
