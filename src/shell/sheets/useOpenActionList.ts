import {useCallback} from 'react';
import type {LooseRecord} from '../../core/records';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {PRESENTATION_TYPES, SCENE_NAMES} from '../navigation/sceneNames';
import type {SceneConfig} from '../navigation/stack';
import {ACTION_LIST_SCENES, getActionListSceneConfig} from './actionListScenes';
import type {HandleAction, SheetAction} from './actions';

export interface ActionListRequest<Action extends SheetAction = SheetAction> {
  actions: readonly Action[];
  handleAction?: HandleAction<Action>;
  /** Further properties of the sheet's scene, such as `bottomSheetProps`. They win. */
  options?: LooseRecord;
}

/**
 * Opens a sheet that lists actions. `furtherScenes` are those that an action may lead to inside the sheet; pass the
 * same record each time, and the function stays the same too.
 */
export function useOpenActionList(furtherScenes?: SceneConfig) {
  const navigation = useNavigation();
  return useCallback(
    <Action extends SheetAction>({actions, handleAction, options}: ActionListRequest<Action>): void =>
      navigation?.navigate(SCENE_NAMES.ModalStackNavigator, {
        initial: [{name: ACTION_LIST_SCENES.ActionList, sceneProps: {actions, handleAction}}],
        sceneConfig: {...getActionListSceneConfig(), ...furtherScenes},
        presentationType: PRESENTATION_TYPES.BOTTOM_SHEET,
        ...options,
      }),
    [navigation, furtherScenes],
  );
}
