import {useCallback, useEffect, useState} from 'react';
import type {SceneNavigation} from '../../ui-foundation/contexts/NavigationContext';

/** What every scene is given. */
export interface SceneProps {
  navigation?: SceneNavigation;
  /** It is the scene on top. One that the user is leaving no longer is. */
  isFocused?: boolean;
}

/** Lets a scene close itself and no other one: with a scene above it, it waits until it is on top again. */
export function useSelfClosing({navigation, isFocused = true}: SceneProps): () => void {
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    if (isOver && isFocused) navigation?.pop();
  }, [isOver, isFocused, navigation]);
  return useCallback(() => setOver(true), []);
}
