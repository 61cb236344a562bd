// @vitest-environment jsdom
import {act, cleanup, fireEvent, render, screen} from '@testing-library/react';
import {createRef} from 'react';
import {Text} from 'react-native';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {keepTouches} from '../../platform/input/keptTouches';
import {webSettings} from '../../platform/webSettings.web';
import {MessengerLayoutContext} from '../../ui-foundation/contexts/messengerLayout';
import {useShownConversation} from '../../ui-foundation/contexts/NavigationContext';
import {formatIntlMessage} from '../../ui-foundation/intl/formatMessage';
import {showAlertBox} from '../../ui-foundation/kit/overlays/AlertBox';
import {AlertBoxHost} from '../../ui-foundation/kit/overlays/AlertBoxHost';
import {closeSheets} from '../../ui-foundation/kit/overlays/openSheets';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import {ActionsSheet} from '../actions-sheet/ActionsSheet';
import {showActionsSheet} from '../actions-sheet/showActionsSheet';
import {MessengerActionRegistry} from '../MessengerActionRegistry';
import type {StackNavigatorHandle} from './navigationService';
import {StackNavigator} from './StackNavigator';
import type {SceneConfig} from './stack';

// Without it the toolkit skips every animation in a test.
vi.hoisted(() => vi.stubEnv('NODE_ENV', 'development'));

function Scene({label, conversationId = ''}: {label: string; conversationId?: string}) {
  useShownConversation(conversationId);
  // The key makes React put a new element in place of the old one when the label changes. The
  // swipe test relies on it to lose the touched element halfway.
  return <Text key={label}>{label}</Text>;
}
/**
 * Sheet uses StackNavigator itself as its component, so the tests pass it initial and sceneConfig
 * of its own when they open it.
 */
const sceneConfig: SceneConfig = {
  Home: {key: 'Home', component: Scene, label: 'home'},
  Chat: {key: 'Chat', component: Scene, label: 'chat'},
  Sheet: {key: 'Sheet', component: StackNavigator, presentationType: 'BOTTOM_SHEET'},
};
const dismissRootView = vi.fn();
const ref = createRef<StackNavigatorHandle>();
/**
 * Longer than the 300 ms of ANIMATION_TIMEOUT, so one wait sees a whole transition through.
 */
const ANIMATION = 400;

/**
 * Matches come in document order, the lowest scene first, and "chat 2" matches as well as "chat".
 */
const shown = () => screen.queryAllByText(/home|chat/).map(({textContent}) => textContent);
const wait = (time = ANIMATION) => act(() => vi.advanceTimersByTime(time));
/**
 * All steps given in one call run before React draws again, which is how two presses within the
 * same frame are imitated.
 */
const change = (steps: (stack: StackNavigatorHandle) => void) => act(() => ref.current && steps(ref.current));

let stopKeepingTouches: () => void;

// The fake clock has to be in place before the render, so that timers started while mounting
// already run on it.
beforeEach(() => {
  stopKeepingTouches = keepTouches();
  vi.useFakeTimers();
  webSettings.set({os: 'ios'});
  buildGlobalStyles();
  render(
    <MessengerLayoutContext value={{width: 400, height: 800}}>
      <StackNavigator
        ref={ref}
        sceneConfig={sceneConfig}
        initial={['Home', 'Chat']}
        dismissRootView={dismissRootView}
      />
      <AlertBoxHost intl={{formatMessage: formatIntlMessage, formatDate: () => ''}} />
      <ActionsSheet />
    </MessengerLayoutContext>,
  );
});

// The tree is unmounted while the clock is still fake, so its cleanup meets the same timers that
// it started with.
afterEach(() => {
  cleanup();
  stopKeepingTouches();
  vi.useRealTimers();
  vi.clearAllMocks();
});

// Right after the pop the scene is still drawn and the callback has not run; both change only when
// the slide is over.
test('a scene is drawn until it has slid out, and what waits for that runs once', () => {
  const onPopped = vi.fn();
  change(stack => stack.pop(onPopped));
  expect([shown(), onPopped.mock.calls.length]).toEqual([['home', 'chat'], 0]);
  wait();
  expect([shown(), onPopped.mock.calls.length]).toEqual([['home'], 1]);
});

// The second pop comes 100 ms into the first slide and still takes a scene of its own: chat 2
// goes, then chat. The third finds only home and calls dismissRootView without waiting for a
// slide.
test('steps back in quick succession take one scene each, and only the last one closes the messenger', () => {
  change(stack => stack.navigate('Chat', {label: 'chat 2'}));
  change(stack => stack.pop());
  wait(100);
  change(stack => stack.pop());
  wait();
  expect([shown(), dismissRootView.mock.calls.length]).toEqual([['home'], 0]);
  change(stack => stack.pop());
  expect(dismissRootView).toHaveBeenCalledTimes(1);
});

test('a scene that is opened by two quick presses is there once', () => {
  // onAction is a new function for each call, so two presses never carry identical props and must
  // still count as the same scene.
  const open = (id: number) =>
    change(stack => stack.navigate('Chat', {label: `chat ${id}`, onAction: () => {}}));
  // Of these two calls one scene remains. open(2) adds nothing either, as chat 2 is already coming
  // in, while open(3) adds chat 3. After the wait, the same open(3) counts as a new press and adds
  // a second chat 3.
  change(stack => {
    stack.navigate('Chat', {label: 'chat 2'});
    stack.navigate('Chat', {label: 'chat 2'});
  });
  open(2);
  open(3);
  wait();
  open(3);
  wait();
  expect(shown()).toEqual(['home', 'chat', 'chat 2', 'chat 3', 'chat 3']);
});

// 350 ms is enough for one slide of 300 ms, but not for a second one that would start after the
// sheet has gone.
test('a page that takes the place of a sheet comes in once', () => {
  change(stack => stack.navigate('Sheet', {initial: 'Chat', sceneConfig}));
  wait();
  act(closeSheets);
  change(stack => stack.navigate('Chat', {label: 'chat 2'}));
  expect(takesPresses()).toBe(false);
  wait(350);
  expect([shown(), takesPresses()]).toEqual([['home', 'chat', 'chat 2'], true]);
});

// The refresh ties the chat scene to the conversation "gone", and home 2 lies over it with another
// one. Nothing is waited for after leaveConversation: the lower scene goes without a slide, so
// presses are never held back.
test('a page stays where it is when the conversation below it is deleted', () => {
  change(stack => stack.refresh('Chat', {conversationId: 'gone'}));
  change(stack => stack.navigate('Home', {label: 'home 2', conversationId: 'other'}));
  wait();
  change(stack => stack.leaveConversation('gone'));
  expect([shown(), takesPresses()]).toEqual([['home', 'home 2'], true]);
});

// The chat seen here belongs to the stack inside the sheet, since popToTop has removed the outer
// one. That inner stack gets a dismissRootView that hides the sheet, so the outer mock must stay
// uncalled.
test('the host’s back command closes an open sheet and nothing below it', () => {
  change(stack => stack.popToTop());
  change(stack => stack.navigate('Sheet', {initial: 'Chat', sceneConfig}));
  wait();
  expect(shown()).toEqual(['home', 'chat']);
  act(() => MessengerActionRegistry.actionHandlers.goBack());
  wait();
  expect([shown(), dismissRootView.mock.calls.length]).toEqual([['home'], 0]);
});

// goBack returns the texts that are left after the command, so each expectation shows that exactly
// one layer has gone.
test('the host’s back command takes away what is on top: a question, a menu, a scene', () => {
  const goBack = () => {
    act(() => MessengerActionRegistry.actionHandlers.goBack());
    wait();
    return ['home', 'chat', 'Copy', 'Sure?'].filter(text => screen.queryByText(text));
  };
  act(() => showActionsSheet({actions: [{label: 'Copy'}]}));
  expect(goBack()).toEqual(['home', 'chat']);
  act(() => showAlertBox({title: 'Sure?'}));
  expect(goBack()).toEqual(['home', 'chat']);
  expect(goBack()).toEqual(['home']);
});

// Both expectations come without a wait: the question disappears with the change of page, not at
// the end of the slide.
test('a question about a screen goes with it, and any other one stays', () => {
  act(() => showAlertBox({title: 'Delete it?', goesWithScreen: true}));
  change(stack => stack.navigate('Chat', {label: 'chat 2'}));
  expect(screen.queryByText('Delete it?')).toBeNull();
  act(() => showAlertBox({title: 'May the agent look?'}));
  change(stack => stack.pop());
  screen.getByText('May the agent look?');
});

/** Drags the scene on top from the edge, and lets go of it without a flick. */
function swipe(to: number, meanwhile = () => {}) {
  // Looked up once, before meanwhile runs, so later events still go to the element first touched,
  // even if it has been replaced, as a browser does with touches.
  const target = screen.getByText('chat');
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', pageX: number) => {
    const finger = {identifier: 1, pageX, pageY: 400, clientX: pageX, clientY: 400, target};
    // Time has to pass between the events, as the speed of the finger is worked out from it.
    wait(16);
    // A lifted finger is listed in changedTouches only, so touches is empty at the end.
    fireEvent[type](target, {changedTouches: [finger], touches: type === 'touchEnd' ? [] : [finger]});
  };
  touch('touchStart', 5);
  for (const x of [20, 40, 60]) touch('touchMove', x);
  meanwhile();
  // The last position is sent twice, so the finger rests before it is lifted and only the distance
  // decides.
  for (const x of [to, to]) touch('touchMove', x);
  touch('touchEnd', to);
}
const takesPresses = () => {
  // Two levels above the text of home lies the View whose pointerEvents the stack switches. One
  // more wrapper inside a page would make this read the wrong element.
  const stack = screen.getByText('home').parentElement?.parentElement as Element;
  return getComputedStyle(stack).pointerEvents !== 'none';
};

// The top scene and the presses are checked right after the finger is lifted, before the rest of
// the slide; only the drawn scenes need the wait.
test('what lies below a scene that is swiped away can be used at once', () => {
  swipe(300);
  expect([ref.current?.getCurrentScene(), takesPresses()]).toEqual([expect.stringMatching(/^Home/), true]);
  wait(1000);
  expect(shown()).toEqual(['home']);
});

// The layout is 400 wide, so 80 is a short swipe and 300 a long one. In the first two rows the pop
// and the swipe aim at the same scene and may take it only once: home stays and dismissRootView is
// not called. In the last row the new scene ends the swipe, so chat stays although the finger went
// far.
test.each<[string, number, (stack: StackNavigatorHandle) => void, string[]]>([
  ['the scene goes, and the swipe is short', 80, stack => stack.pop(), ['home']],
  ['the scene goes, and the swipe is long', 300, stack => stack.pop(), ['home']],
  ['the touched words are replaced', 300, stack => stack.refresh('Chat', {label: 'chat 2'}), ['home']],
  ['another one opens', 300, stack => stack.navigate('Chat', {label: 'chat 2'}), ['home', 'chat', 'chat 2']],
])('a swipe ends when under it %s', (_, to, meanwhile, scenes) => {
  swipe(to, () => change(meanwhile));
  wait(1000);
  expect([shown(), takesPresses(), dismissRootView.mock.calls.length]).toEqual([scenes, true, 0]);
});
