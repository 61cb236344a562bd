import {memo} from 'react';
import {useChatInitialisationContext} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {useDismissRootPresenter} from '../contexts/dismissal';
import {isConversationScope} from '../contexts/landing';
import {MessengerActionRegistry} from '../MessengerActionRegistry';
import {useRegisterAction} from '../useRegisterAction';
import {ChatLoadingView} from './ChatLoadingView';
import {HomeLoadingView} from './HomeLoadingView';

/** What the messenger shows until it has booted: the outline of the screen that is about to come. */
export const InitialLoadingView = memo(function InitialLoadingView() {
  const {scope} = useChatInitialisationContext();
  useRegisterAction({
    type: MessengerActionRegistry.ACTION_TYPES.GO_BACK,
    handler: useDismissRootPresenter(),
  });
  return isConversationScope(scope) ? <ChatLoadingView /> : <HomeLoadingView />;
});
