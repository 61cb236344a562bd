import {type ReactNode, useEffect} from 'react';
import {useDispatch, useSelector} from 'react-redux';
import {CustomizationConfig} from '../core/customisation/customizationConfig';
import {getNumberOfOpenConversationFromState} from '../state/conversations/chatConversationSelectors';
import {chatConnectionActions} from '../sync/events/chatConnectionActions';
import {getRTDClient} from '../sync/realtime/rtdClient';
import {useOtherConfigs} from '../ui-foundation/contexts/ApplicationConfigContext';

/**
 * Whoever opens the messenger does not wait for the next try of a lost connection. And the polling begins with the first
 * open conversation, where a brand does not want it any earlier.
 */
export function InitPollerConnectionContainer({children}: {children?: ReactNode}): ReactNode {
  const dispatch = useDispatch();
  const hasOpenConversation = useSelector(getNumberOfOpenConversationFromState) > 0;
  const isDelayed = CustomizationConfig.getDelayInitializePoller(useOtherConfigs());

  useEffect(() => getRTDClient()?.reconnectNow(), []);
  useEffect(() => {
    if (hasOpenConversation && isDelayed) dispatch(chatConnectionActions.initPollerConnection());
  }, [hasOpenConversation, isDelayed, dispatch]);

  return children;
}
