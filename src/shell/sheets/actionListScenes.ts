/*
 * Offers the action list, without a container around it, as a scene for a stack.
 */
import type {SceneConfig} from '../navigation/stack';
import {ActionList} from './ActionList';

export const ACTION_LIST_SCENES = {ActionList: 'ActionList'} as const;

export const getActionListSceneConfig = (): SceneConfig => ({
  ActionList: {key: ACTION_LIST_SCENES.ActionList, component: ActionList},
});
