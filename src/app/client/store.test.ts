/*
 * Checks that `StoreBuilder` starts a session with the values it holds, that a rebuild reuses the
 * store, and that a build without a reducer throws.
 */
import {expect, test} from 'vitest';
import type {StoreAction} from '../../core/records';
import type {RootState} from '../../state/rootState';
import {StoreBuilder} from './store';

test('a store begins with what its builder holds, and anew with what it holds then', () => {
  const actions: StoreAction[] = [];
  const builder = new StoreBuilder()
    .setReducer((state, action) => {
      if (action.type.startsWith('@')) actions.push(action);
      return state ?? ({} as RootState);
    })
    .setApplicationConfig({id: 'shop'})
    .setApplicationConfig(undefined)
    .setChatSettings({clientContext: {page: 1}});
  const store = builder.build();
  expect(builder.setChatSettings({clientContext: {page: 2}}).rebuild()).toBe(store);

  const begin = (page: number) => ({
    type: '@@init',
    payload: {applicationConfig: {id: 'shop'}, handshakeDetails: {}, clientContext: {page}},
  });
  // Redux sends actions of its own when a store is created, and these are filtered out. The id
  // "shop" in both beginnings shows that setting undefined did not erase it.
  expect(actions.filter(({type}) => !type.startsWith('@@redux'))).toEqual([
    begin(1),
    {type: '@CLEAR_STORE'},
    begin(2),
  ]);
  expect(() => new StoreBuilder().build()).toThrow('Reducer is not configured');
});
