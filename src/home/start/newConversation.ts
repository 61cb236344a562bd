/*
 * Decides what the button for a new conversation says and does. The lock comes from the store and
 * the configuration, the latest open conversation from the sorted list, and
 * useNewConversationButton joins them into a label, a state and a click handler. The handler only
 * reports the event and passes an action on; opening a scene is up to the onAction it was given.
 */
import {useCallback, useEffect} from 'react';
import {shallowEqual, useDispatch, useSelector} from 'react-redux';
import {ACTION} from '../../core/analytics/actions';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import type {LooseRecord} from '../../core/records';
import {useAnalyticsEventContext} from '../../shell/contexts/analytics';
import {areConversationsLoaded} from '../../state/conversations/chatConversationSelectors';
import {
  getIsNewConversationLocked,
  type NewConversationLock,
} from '../../state/conversations/newConversationLock';
import {
  findLastActiveConversationId,
  getSortedConversations,
  type SortedConversations,
} from '../../state/conversations/selectors';
import {getChatConversationsState, type RootState} from '../../state/rootState';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useFormattedDynamicMessage, useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {HandleHomeConversationAction} from './homeConversationActions';

/** Whether the user may start a conversation at the moment, and if not, why. */
export function useIsNewConversationLocked(): NewConversationLock {
  const customization = useOtherConfigs();
  const getText = useFormattedDynamicMessage();
  // The lock is compared field by field, so a new object with the same content causes no new
  // drawing.
  return useSelector(
    (state: RootState) => getIsNewConversationLocked(state, customization, getText),
    shallowEqual,
  );
}

/**
 * The conversations, the latest activity first, or what the caller reads from them: whoever needs less is drawn again less
 * often. They are loaded when they have not been yet.
 */
export function useSortedConversations<Read = SortedConversations>(
  read: (sorted: SortedConversations) => Read = sorted => sorted as Read,
): Read {
  const dispatch = useDispatch();
  const loaded = useSelector(areConversationsLoaded);
  // Any view that reads the conversations sets off the loading, so none depends on another having
  // done it.
  useEffect(() => {
    if (!loaded) dispatch(conversationActions.fetchAllConversations());
  }, [loaded, dispatch]);
  // The result is compared by identity. A read that returns a plain value, such as an id, is drawn
  // again only when that changes; one that builds a new object each time would be drawn again
  // after every change in the store.
  return useSelector((state: RootState) => read(getSortedConversations(getChatConversationsState(state))));
}

interface NewConversationButtonState {
  label: string;
  disabled: boolean;
  lockReason?: string;
  /** Starts a conversation, or reopens the latest one where the brand wants that. It does not look at `disabled`. */
  onClick: (payload?: LooseRecord) => void;
}

export function useNewConversationButton(onAction: HandleHomeConversationAction): NewConversationButtonState {
  const customization = useOtherConfigs();
  const getText = useFormattedDynamicMessage();
  const {formatMessage} = useIntl();
  const {trackEvent} = useAnalyticsEventContext();
  const {isLocked, lockReason} = useIsNewConversationLocked();
  // Just the id is read, so a new message in the same conversation doesn't redraw the button.
  const openId = useSortedConversations(findLastActiveConversationId);

  const atLimit = CustomizationConfig.getMaximumOpenConversations(customization);
  const mayReopen = Boolean(atLimit?.replaceNewConversationButton);
  // Reopening applies only while the lock is on. With the lock off the button starts a new
  // conversation, even where the brand allows the replacement.
  const isReopening = isLocked && mayReopen;
  const button = CustomizationConfig.getNewConversationButton(customization);
  // While reopening, the limit's own settings lie over the button's, so its label wins if it has
  // one. An empty result falls back to the general chat label, so the button is never without
  // words.
  const label =
    getText(isReopening ? {...button, ...atLimit} : button, 'label') ||
    formatMessage(A11Y_MESSAGES.a11y_liveChat);

  const onClick = useCallback(
    (payload: LooseRecord = {}) => {
      // Both are needed: with no open conversation found, the press asks for a new one. The
      // caller's payload is spread last and can replace the id.
      if (isReopening && openId) {
        trackEvent?.({action: ACTION.EXISTING_CONVERSATION_OPENED, conversationId: openId});
        onAction({type: 'OPEN_CONVERSATION', payload: {conversationId: openId, ...payload}});
        return;
      }
      trackEvent?.({action: ACTION.NEW_CONVERSATION_STARTED, label});
      onAction({type: 'NEW_CONVERSATION', payload});
    },
    [isReopening, openId, label, onAction, trackEvent],
  );
  // A locked button stays enabled where it can reopen a conversation. lockReason is passed on
  // regardless, so look at disabled before showing it.
  return {label, disabled: isLocked && !mayReopen, lockReason, onClick};
}
