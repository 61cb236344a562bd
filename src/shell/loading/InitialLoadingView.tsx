import {memo} from 'react';
import {isConversationScope} from '../../sync/landing';
import {useChatInitialisationContext} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {useDismissRootPresenter} from '../contexts/dismissal';
import {useGoBackHandler} from '../useGoBackHandler';
import {ChatLoadingView} from './ChatLoadingView';
import {HomeLoadingView} from './HomeLoadingView';

/** What the messenger shows until it has booted: the outline of the screen that is about to come. */
export const InitialLoadingView = memo(function InitialLoadingView() {
  const {scope} = useChatInitialisationContext();
  useGoBackHandler(useDismissRootPresenter());
  return isConversationScope(scope) ? <ChatLoadingView /> : <HomeLoadingView />;
});
