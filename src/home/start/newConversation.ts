import {useCallback, useEffect} from 'react';
import {shallowEqual, useDispatch, useSelector} from 'react-redux';
import {ACTION} from '../../core/analytics/actions';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import type {LooseRecord} from '../../core/records';
import {useAnalyticsEventContext} from '../../shell/contexts/analytics';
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
  return useSelector(
    (state: RootState) => getIsNewConversationLocked(state, customization, getText),
    shallowEqual,
  );
}

/** The conversations, the latest activity first. They are loaded when they have not been yet. */
export function useSortedConversations(): SortedConversations {
  const dispatch = useDispatch();
  const sorted = useSelector((state: RootState) => getSortedConversations(getChatConversationsState(state)));
  const {loaded} = sorted;
  useEffect(() => {
    if (!loaded) dispatch(conversationActions.fetchAllConversations());
  }, [loaded, dispatch]);
  return sorted;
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
  const openId = findLastActiveConversationId(useSortedConversations());

  const atLimit = CustomizationConfig.getMaximumOpenConversations(customization);
  const mayReopen = Boolean(atLimit?.replaceNewConversationButton);
  const isReopening = isLocked && mayReopen;
  const button = CustomizationConfig.getNewConversationButton(customization);
  const label =
    getText(isReopening ? {...button, ...atLimit} : button, 'label') ||
    formatMessage(A11Y_MESSAGES.a11y_liveChat);

  const onClick = useCallback(
    (payload: LooseRecord = {}) => {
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
  return {label, disabled: isLocked && !mayReopen, lockReason, onClick};
}
