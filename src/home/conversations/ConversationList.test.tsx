// @vitest-environment jsdom
import {act, render} from '@testing-library/react';
import {Provider} from 'react-redux';
import {createStore} from 'redux';
import {expect, test, vi} from 'vitest';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {rootReducer} from '../../state/rootReducer';
import {ConversationList} from './ConversationList';

/**
 * Hoisted because `vi.mock` is lifted above the imports, and its factory needs this function. It
 * draws nothing and only records the props of each call.
 */
const drawn = vi.hoisted(() => vi.fn((_: {conversation: {id: string}}) => null));
vi.mock('./ConversationListItem', () => ({ConversationListItem: drawn}));

test('a message draws the row of its own conversation again, and no other', () => {
  // The real reducer is used, so the test also covers whether an update leaves the other
  // conversations' state untouched.
  const store = createStore(rootReducer as never);
  const dispatch = (type: string, payload: object) => store.dispatch({type, payload} as never);
  const ids = ['1', '2', '3'];
  const results = ids.map(id => ({id, participants: ['P_7'], lastMessage: {id: `m${id}`, sender: 'P_7'}}));
  dispatch('@user/RESOLVED', {users: [{userId: 'P_7'}]});
  dispatch(TYPES.COLLECTION_LOADED, {conversationResponse: {results}});
  render(
    <Provider store={store}>
      <ConversationList conversationIds={ids} totalConversations={3} />
    </Provider>,
  );
  expect(drawn).toHaveBeenCalledTimes(3);
  // Drops the three calls of the first drawing, so that only those caused by the message are left.
  drawn.mockClear();
  const chatMessage = {id: 'm4', sender: 'P_7', creationTime: 4, messagePayload: {text: 'Hi'}};
  act(() => void dispatch(TYPES.MESSAGE_RECEIVED, {conversationId: '2', chatMessage}));
  // A set, because the test asks which rows were drawn again and not how often: conversation 2 may
  // be drawn more than once.
  expect(new Set(drawn.mock.calls.map(([{conversation}]) => conversation.id))).toEqual(new Set(['2']));
});
