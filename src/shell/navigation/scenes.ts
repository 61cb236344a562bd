/*
 * Pairs each scene name with the component that draws it and picks the scenes to start with. The
 * descriptions are built once and shared; getSceneConfig only lays the host's params over the chat
 * scene. getInitialScene asks for the scope first, then for the landing screen and last for the
 * cards, and falls back to Home.
 */
import type {ApplicationConfigRecord} from '../../core/types';
import {isConversationLandingScreen, isConversationScope, isKBLandingScreen} from '../../sync/landing';
import type {ChatInitialisation} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {wrapperComponent} from '../../ui-foundation/contexts/registry';
import {StackNavigator} from './StackNavigator';
import {SCENE_NAMES, type SceneName} from './sceneNames';
import {ChatboxRegistry, GenericComponentsRegistry} from './sceneRegistry';
import type {SceneConfig, SceneDescription} from './stack';

const describe = (name: SceneName): SceneDescription => {
  if (name === SCENE_NAMES.ModalStackNavigator) return {key: name, component: StackNavigator};
  const registry = name === SCENE_NAMES.MediaPreview ? GenericComponentsRegistry : ChatboxRegistry;
  return {key: name, component: wrapperComponent(registry, name)};
};

/**
 * Built when the module loads, so each scene keeps one component identity; a new one for each
 * configuration would make React mount the scene afresh.
 */
const scenes = Object.fromEntries(Object.values(SCENE_NAMES).map(name => [name, describe(name)])) as Record<
  SceneName,
  SceneDescription
>;

/** All scenes of the messenger. What the host says about the conversation reaches the scene that opens one. */
export const getSceneConfig = ({params}: ChatInitialisation): SceneConfig => ({
  ...scenes,
  ChatConversationContainer: {...scenes.ChatConversationContainer, ...params},
});

interface Opening {
  chatInitialisationContext: ChatInitialisation;
  applicationConfig: ApplicationConfigRecord | undefined;
}

/** The scenes that the messenger opens with, the lowest first. */
export function getInitialScene({
  chatInitialisationContext,
  applicationConfig,
}: Opening): SceneName | SceneName[] {
  const {Home, ChatConversationContainer, KnowledgeBase} = SCENE_NAMES;
  // The scope has to come first: with CONVERSATION it leaves out Home even if the landing screen
  // is the knowledge base.
  if (isConversationScope(chatInitialisationContext.scope)) return ChatConversationContainer;
  if (isConversationLandingScreen(chatInitialisationContext)) return [Home, ChatConversationContainer];

  if (!isKBLandingScreen(chatInitialisationContext)) return Home;

  // Only null or undefined leads on to the next source. An empty list in the first card
  // configuration is kept and ends at Home.
  const cards = applicationConfig?.cardConfigs?.[0]?.cards ?? applicationConfig?.cards ?? [];
  return cards.some(({type}) => type === 'KNOWLEDGE_BASE') ? [Home, KnowledgeBase] : Home;
}
