import {createContext, useContext, useLayoutEffect} from 'react';
import type {ConversationId, LooseRecord} from '../../core/records';
import {injectValue} from './injectValue';

/** What a scene may ask of the stack that it stands in. */
export interface SceneNavigation {
  navigate(sceneName: string, properties?: LooseRecord): void;
  replace(sceneName: string, properties?: LooseRecord): void;
  refresh(sceneName: string, properties?: LooseRecord): void;
  pop(onDone?: () => void): void;
  goBack(onDone?: () => void): void;
  popToTop(): void;
  popToRoot(onDone?: () => void): void;
  /** Closes the sheet that holds this stack; absent in the messenger's own stack. */
  dismissScene?: () => void;
  /** The scenes, the one on top last. */
  getNavigationState(): readonly unknown[];
}

export const NavigationContext = createContext<SceneNavigation | undefined>(undefined);

/** The navigation of the nearest stack; nothing outside any. */
export const useNavigation = (): SceneNavigation | undefined => useContext(NavigationContext);

export const withNavigation = injectValue('navigation', useNavigation);

/** How a view tells the scene around it which conversation it shows. */
export const SceneConversationContext = createContext<(conversationId: ConversationId | undefined) => void>(
  () => {},
);

export function useShownConversation(conversationId: ConversationId): void {
  const tell = useContext(SceneConversationContext);
  useLayoutEffect(() => {
    tell(conversationId);
    return () => tell(undefined);
  }, [tell, conversationId]);
}

/** Whether the scene around a view is the one on top: only there the user sees what has come. */
export const SceneFocusContext = createContext(true);

export const useIsSceneFocused = (): boolean => useContext(SceneFocusContext);
