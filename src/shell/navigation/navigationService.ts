import type {ConversationId, LooseRecord} from '../../core/records';
import {latestOf} from '../../core/utils/latestOf';
import {keyboard} from '../../platform/input/keyboard';
import {isNewConversationId} from '../../state/messages/reservedIds';
import {BackPressRegistry} from '../../ui-foundation/contexts/BackPressRegistry';
import type {SceneNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {closeSheets} from '../../ui-foundation/kit/overlays/openSheets';
import {SCENE_NAMES} from './sceneNames';
import {getOpenConversationIds, getSceneName, isSheet, type SceneStack} from './stack';

/** What a stack offers through its reference. */
export interface StackNavigatorHandle extends SceneNavigation {
  /** The key of the scene on top: its name, "-" and the time of its creation in milliseconds. */
  getCurrentScene(): string;
  getNavigationState(): SceneStack;
  /** Brings a conversation that is open to the top. False where it isn't open. */
  returnTo(conversationId: unknown): boolean;
  /** For a conversation that is gone. */
  leaveConversation(conversationId: ConversationId): void;
}

const stacks = latestOf<StackNavigatorHandle>();
const root = {
  get current() {
    return stacks.get();
  },
};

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
  const {sceneKey = '', conversationId} = stack.getNavigationState().at(-1) ?? {};
  const isLanding = getSceneName(sceneKey) === SCENE_NAMES.ChatConversationContainer;
  return isLanding && (!conversationId || isNewConversationId(conversationId));
}

function openConversation(stack: StackNavigatorHandle, params?: LooseRecord): void {
  const {conversationId} = params ?? {};
  const page = stack.getNavigationState().findLast(scene => !isSheet(scene));
  closeSheets();
  if (conversationId && page?.conversationId === conversationId) return;
  if (stack.returnTo(conversationId)) return;
  stack[isStillOpening(stack) ? 'replace' : 'navigate'](SCENE_NAMES.ExistingConversationView, params);
}

/** Moves between the messenger's scenes from anywhere. While no scenes are shown, nothing happens. */
export const navigationService = {
  navigate: (sceneName: string, params?: LooseRecord) =>
    changeScenes(stack => {
      if (sceneName === SCENE_NAMES.ExistingConversationView) return openConversation(stack, params);
      closeSheets();
      stack.navigate(sceneName, params);
    }),
  leaveConversation: (conversationId: ConversationId) => root.current?.leaveConversation(conversationId),
  popScene: () => changeScenes(stack => stack.pop()),
  popToTop: () => changeScenes(stack => stack.popToTop()),
  replaceScene: (sceneName: string, params?: LooseRecord) =>
    changeScenes(stack => stack.replace(sceneName, params)),
  refresh: (sceneName: string, params?: LooseRecord) => root.current?.refresh(sceneName, params),
  getCurrentScene: (): string | undefined => root.current?.getCurrentScene(),
  isOnTop: (conversationId: ConversationId): boolean =>
    root.current?.getNavigationState().at(-1)?.conversationId === conversationId,
  /** The conversation on top, also under a photo or a page. */
  getOpenConversationId: (): ConversationId | undefined =>
    getOpenConversationIds(root.current?.getNavigationState() ?? [])[0],
  getNavigationRef: () => root,
  /** The reference for the stack of a view. */
  addStack: stacks.add,
};

BackPressRegistry.setSceneStack(navigationService);
