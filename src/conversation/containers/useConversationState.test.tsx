// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {Provider} from 'react-redux';
import {createStore} from 'redux';
import {expect, test} from 'vitest';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {rootReducer} from '../../state/rootReducer';
import {useConversationState} from './useConversationState';

// Guards the `shallowEqual` in the hook's participants selector: without it, a selector that
// builds a new record would hand one out after each change of the conversation.
test('an unread message changes the conversation, and not the record of who takes part in it', () => {
  const store = createStore(rootReducer as never);
  const dispatch = (type: string, payload: object) => store.dispatch({type, payload} as never);
  // The participants are looked up among the users, so the user is put into the store first.
  dispatch('@user/RESOLVED', {users: [{userId: 'P_7'}]});
  dispatch(TYPES.NEW_CONVERSATION_INITIATED, {conversationResponse: {id: '8', participants: ['P_7']}});

  const {result} = renderHook(() => useConversationState('8'), {
    wrapper: ({children}) => <Provider store={store}>{children}</Provider>,
  });
  const {participants} = result.current;
  expect(Object.keys(participants)).toEqual(['P_7']);
  act(() => void dispatch(TYPES.NOTIFICATION_RECEIVED, {conversationId: '8'}));
  expect(result.current.unreadCount).toBe(1);
  // `toBe` compares identity; `toEqual` would also accept a fresh copy with the same content.
  expect(result.current.participants).toBe(participants);
});
