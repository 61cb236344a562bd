/*
 * Tests the stack's functions as plain changes from one list of scenes to the next, without
 * drawing anything. Small factories such as push and raise turn a call into a Change; the table
 * applies a row's changes in order to a stack that starts with Home, then compares the names of
 * the present scenes and the resting index. The clock stands still, since scene keys contain the
 * time.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {
  createStack,
  dropTopScene,
  forgetConversation,
  getPresentScenes,
  getRestingIndex,
  getSceneName,
  getTopScene,
  keepFirstScene,
  leaveTopScene,
  pushScene,
  raiseConversation,
  refreshScene,
  replaceTopScene,
  type SceneConfig,
  type SceneStack,
  tellConversation,
} from './stack';

const View = () => null;
const config: SceneConfig = {
  Home: {key: 'Home', component: View},
  Chat: {key: 'Chat', component: View, theme: 'dark'},
  A: {key: 'A', component: View},
  B: {key: 'B', component: View},
  Menu: {key: 'Menu', component: View, presentationType: 'BOTTOM_SHEET'},
};

type Change = (stack: SceneStack) => SceneStack;
const topKey = (stack: SceneStack) => getTopScene(stack)?.sceneKey ?? '';
const push =
  (name: string, sceneProps = {}): Change =>
  stack =>
    pushScene(stack, config, {name, sceneProps});
const replace =
  (name: string): Change =>
  stack =>
    replaceTopScene(stack, config, {name});
const refresh =
  (name: string, sceneProps: object): Change =>
  stack =>
    refreshScene(stack, config, {name, sceneProps: {...sceneProps}});
/** A conversation, named as its scene. */
const talk =
  (id: string): Change =>
  stack => {
    // The push has to come first, as tellConversation finds the scene by the key it gets there.
    const scenes = pushScene(stack, config, {name: id});
    return tellConversation(scenes, topKey(scenes), id);
  };
const raise =
  (id: string): Change =>
  stack =>
    raiseConversation(stack, id);

beforeEach(() => {
  // With the clock fixed at 1000, a first key is known beforehand, such as "Home-1000". Vitest
  // runs the returned function after each test.
  vi.useFakeTimers({now: 1000});
  return () => vi.useRealTimers();
});

// The number is the resting index. A sheet on top leaves it at the page below, 0 for Home and
// Menu, but a page over that sheet rests at 2, as the sheet is counted in between. Raising A, B
// and A again gives Home B A, Home A B and Home B A. In the row with the deleted conversation, the
// lower A and the Chat opened from it go, while the A on top is still listed.
test.each<[string, Change[], string[], number]>([
  ['scenes lie over one another', [push('Chat'), push('Home')], ['Home', 'Chat', 'Home'], 2],
  ['only the scene on top is replaced', [push('Chat'), replace('Home')], ['Home', 'Home'], 1],
  [
    'two quick steps back take two scenes',
    [push('Chat'), push('Chat'), leaveTopScene, leaveTopScene],
    ['Home'],
    0,
  ],
  ['a scene on its way out is not replaced', [push('Chat'), leaveTopScene, replace('Chat')], ['Chat'], 0],
  ['a sheet moves no page', [push('Menu')], ['Home', 'Menu'], 0],
  ['a page over a sheet counts again', [push('Menu'), push('Chat')], ['Home', 'Menu', 'Chat'], 2],
  ['a closed sheet goes alone', [push('Chat'), push('Menu'), dropTopScene], ['Home', 'Chat'], 1],
  [
    'a conversation comes to the top once, and others stay below it',
    [talk('A'), talk('B'), raise('A'), raise('B'), raise('A')],
    ['Home', 'B', 'A'],
    2,
  ],
  [
    'a page that a conversation has opened leads back to it',
    [talk('A'), push('Chat'), raise('A'), talk('B'), raise('A'), leaveTopScene, leaveTopScene],
    ['Home', 'A', 'Chat'],
    2,
  ],
  [
    'a conversation that is gone takes along what was opened there, and no other one',
    [talk('A'), push('Chat'), talk('B'), push('Chat'), raise('A'), stack => forgetConversation(stack, 'A')],
    ['Home', 'B', 'Chat', 'A'],
    3,
  ],
  ['the first scene stays', [push('Chat'), push('Chat'), keepFirstScene], ['Home'], 0],
])('%s', (_, changes, names, restingIndex) => {
  const stack = changes.reduce((scenes, change) => change(scenes), createStack(config, 'Home'));
  // Scenes on their way out are not among the present ones, so leaveTopScene shows its effect here
  // at once.
  expect(getPresentScenes(stack).map(({sceneKey}) => getSceneName(sceneKey))).toEqual(names);
  expect(getRestingIndex(stack)).toBe(restingIndex);
});

test('scenes made within one millisecond have keys of their own, and a refresh reaches the lowest', () => {
  // Both Chat scenes would get the key Chat-1000, so the second moves on to 1001. The refresh
  // changes id from 1 to 2 in the lower one only, and the theme from the configuration stays.
  const before = createStack(config, ['Home', {name: 'Chat', sceneProps: {id: 1, ref: undefined}}, 'Chat']);
  const after = refresh('Chat', {id: 2})(before);
  expect(after.map(({sceneKey}) => sceneKey)).toEqual(['Home-1000', 'Chat-1000', 'Chat-1001']);
  expect(after.map(({sceneProps}) => sceneProps)).toEqual([{}, {theme: 'dark', id: 2}, {theme: 'dark'}]);
  // With no scene of that name, the same array comes back, which React takes as no change of
  // state.
  expect(refresh('Menu', {id: 2})(before)).toBe(before);
});
