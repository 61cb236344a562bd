import {createRef} from 'react';
import type {LooseRecord} from '../../core/records';
import {keyboard} from '../../platform/input/keyboard';
import {getActiveConversationIdFromState} from '../../state/conversations/chatConversationSelectors';
import {currentClient} from '../../sync/currentClient';
import {BackPressRegistry} from '../../ui-foundation/contexts/BackPressRegistry';
import type {SceneNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {closeSheets} from '../../ui-foundation/kit/overlays/openSheets';
import {SCENE_NAMES} from './sceneNames';
import {getSceneName} from './stack';

/** What a stack offers through its reference. */
export interface StackNavigatorHandle extends SceneNavigation {
  /** The key of the scene on top: its name, "-" and the time of its creation in milliseconds. */
  getCurrentScene(): string;
}

const root = createRef<StackNavigatorHandle>();

function changeScenes(change: (stack: StackNavigatorHandle) => void): void {
  if (!root.current) return;
  keyboard.dismiss();
  change(root.current);
}

/**
 * The scene that the messenger opens with may still look for its conversation. Under the one that a notification opens,
 * it would find the same again, or begin a new one that nobody wants.
 */
function isStillOpening(stack: StackNavigatorHandle): boolean {
  const state = currentClient.getStore()?.getState();
  const isLanding = getSceneName(stack.getCurrentScene()) === SCENE_NAMES.ChatConversationContainer;
  return isLanding && !(state && getActiveConversationIdFromState(state));
}

/** Moves between the messenger's scenes from anywhere. While no scenes are shown, nothing happens. */
export const navigationService = {
  navigate: (sceneName: string, params?: LooseRecord) =>
    changeScenes(stack => {
      closeSheets();
      const mustReplace = sceneName === SCENE_NAMES.ExistingConversationView && isStillOpening(stack);
      stack[mustReplace ? 'replace' : 'navigate'](sceneName, params);
    }),
  popScene: () => changeScenes(stack => stack.pop()),
  popToTop: () => changeScenes(stack => stack.popToTop()),
  replaceScene: (sceneName: string, params?: LooseRecord) =>
    changeScenes(stack => stack.replace(sceneName, params)),
  refresh: (sceneName: string, params?: LooseRecord) => root.current?.refresh(sceneName, params),
  getCurrentScene: (): string | undefined => root.current?.getCurrentScene(),
  getNavigationRef: () => root,
};

BackPressRegistry.setSceneStack(navigationService);
