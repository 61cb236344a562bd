// @vitest-environment jsdom
import {render} from '@testing-library/react';
import {Provider} from 'react-redux';
import {createStore} from 'redux';
import {expect, test, vi} from 'vitest';
import {rootReducer} from '../../state/rootReducer';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import {ExistingConversationView} from './ExistingConversationView';

/**
 * Stands in for the real container: it draws nothing and records its props. Vitest moves vi.mock
 * above the imports, so the function has to be hoisted too in order to exist by then.
 */
const shown = vi.hoisted(() => vi.fn((_: {conversationId: string}) => null));
vi.mock('./ConversationViewContainer', () => ({ConversationViewContainer: shown}));

test('a conversation that the host names by a number is shown', () => {
  buildGlobalStyles();
  const store = createStore(rootReducer);
  // The list holds the id as the text '7' while the view is given the number 7.
  const conversationResponse = {results: [{id: '7', participants: []}]};
  store.dispatch({type: '@conversation/COLLECTION_LOADED', payload: {conversationResponse}});
  render(
    <Provider store={store}>
      <ExistingConversationView conversationId={7 as never} />
    </Provider>,
  );
  // The id must arrive as text, which shows that the view converted it before looking it up.
  expect(shown.mock.lastCall?.[0]).toMatchObject({conversationId: '7'});
});
