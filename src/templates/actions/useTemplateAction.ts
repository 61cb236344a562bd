import {useCallback, useMemo, useRef, useState} from 'react';
import {useSelector} from 'react-redux';
import {ACTION} from '../../core/analytics/actions';
import {isRecent} from '../../core/utils/isRecent';
import type {RaiseTemplateAction, TemplateProps} from '../../shell/attachments/attachmentViews';
import {useAnalyticsEventContext} from '../../shell/contexts/analytics';
import {bindActionToPromise} from '../../state/bindActionToPromise';
import {getUsersState, type RootState} from '../../state/rootState';
import {getActionDetails} from '../../state/templates/buttonActions';
import {getChatUserId} from '../../state/users/usersSelectors';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {getAdaptedRichTextCarouselAttachment} from './richTextButtons';

/** Most presses are carried out before a finger can come down again, so a template rests a little after each. */
const REST = 500;

const TRACKED: ReadonlySet<unknown> = new Set(['CARD', 'CAROUSEL', 'CO_BROWSE_INVITE', 'RICH_TEXT_CAROUSEL']);

interface TemplateActions {
  /** An action is being carried out. */
  isInFlight: boolean;
  raise: RaiseTemplateAction;
}

/** Carries out what a template raises, one thing at a time. */
export function useTemplateAction(template: TemplateProps): TemplateActions {
  const dispatch = useStoreDispatch();
  const triggerAttachmentAction = useMemo(
    () => bindActionToPromise(conversationActions.triggerAttachmentAction, dispatch),
    [dispatch],
  );
  const sender = useSelector((state: RootState) => getChatUserId(getUsersState(state)));
  const {trackEvent} = useAnalyticsEventContext();
  const [isInFlight, setInFlight] = useState(false);
  // A second press can come before the template is drawn as busy.
  const isBusy = useRef(false);
  const lastRaise = useRef(0);
  const latest = useLatest({...template, sender, trackEvent});

  const raise = useCallback<RaiseTemplateAction>(
    ({type, payload}) => {
      if (isBusy.current || isRecent(lastRaise.current, REST)) return;
      const {messageId, conversationId, ...current} = latest.current;
      const attachment = getAdaptedRichTextCarouselAttachment(current.attachment);
      const actionId = type as string | undefined;
      const setBusy = (busy: boolean) => {
        isBusy.current = busy;
        setInFlight(busy);
      };

      setBusy(true);
      lastRaise.current = Date.now();
      triggerAttachmentAction({
        actionParams: {
          attachment,
          values: payload?.values,
          additional: payload?.additional,
          messageId,
          actionId,
        },
        conversationId,
        sender: current.sender,
      })
        .catch(() => {
          // The worker has logged what went wrong, and the message itself shows that it was not sent.
        })
        .finally(() => setBusy(false));

      const button = TRACKED.has(attachment.type) && getActionDetails(actionId, attachment);
      if (!button) return;
      const label = button.trackingId || button.title;
      current.trackEvent?.({action: ACTION.BUTTON_CLICKED, label, conversationId});
    },
    [latest, triggerAttachmentAction],
  );
  return {isInFlight, raise};
}
