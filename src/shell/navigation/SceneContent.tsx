import {memo, useCallback} from 'react';
import type {ConversationId} from '../../core/records';
import {
  SceneConversationContext,
  SceneFocusContext,
  type SceneNavigation,
} from '../../ui-foundation/contexts/NavigationContext';
import {isSheet, type SceneEntry} from './stack';
import type {StackNavigatorProps} from './useSceneStack';

interface SceneContentProps {
  scene: SceneEntry;
  /** Those of the stack itself: a stack inside a sheet goes on with them. */
  stackProps: StackNavigatorProps & {ref?: unknown};
  navigation: SceneNavigation;
  isFocused: boolean;
  onConversationShown: (sceneKey: string, conversationId: ConversationId | undefined) => void;
}

/** A scene's own view. It is drawn again when something of its own changes, not whenever scenes come and go. */
export const SceneContent = memo(function SceneContent({
  scene,
  stackProps: {ref: _, ...stackProps},
  navigation,
  isFocused,
  onConversationShown,
}: SceneContentProps) {
  const {component: Scene, sceneKey, sceneProps, sheet} = scene;
  const tellConversation = useCallback(
    (conversationId: ConversationId | undefined) => onConversationShown(sceneKey, conversationId),
    [onConversationShown, sceneKey],
  );
  const {presentationType, transitionType, bottomSheetProps, ...ownProps} = sceneProps;
  const placeProps = isSheet(scene)
    ? {
        backAndroidHandler: () => {},
        dismissRootView: (onDone?: () => void) => sheet.current?.hide(onDone),
      }
    : {isFocused};
  return (
    <SceneFocusContext value={isFocused && !stackProps.disableAccessibility}>
      <SceneConversationContext value={tellConversation}>
        <Scene {...stackProps} {...ownProps} navigation={navigation} {...placeProps} />
      </SceneConversationContext>
    </SceneFocusContext>
  );
});
