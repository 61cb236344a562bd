/*
 * Offers the action list as a scene for the stack inside a sheet. The list is taken from a
 * registry, then put into a container that fills the sheet and paints its background.
 */
import type {ComponentType} from 'react';
import {View} from 'react-native';
import {type Registry, type ViewModule, wrapperComponent} from '../../ui-foundation/contexts/registry';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {SceneConfig} from '../navigation/stack';
import {ActionList} from './ActionList';

export const ACTION_LIST_SCENES = {ActionList: 'ActionList'} as const;

export const ActionListRegistry: Registry<ViewModule> = {ActionList: () => ({component: ActionList})};

const styles = StyleSheet.generate(({colors}) => ({
  scene: {flex: 1, backgroundColor: colors.backgroundPrimary},
}));

/** A view as a scene of the stack inside a sheet, which it fills. */
export const withSceneContainer = <Props extends object>(Content: ComponentType<Props>) =>
  function SheetScene(props: Props) {
    return (
      <View style={styles.scene}>
        <Content {...props} />
      </View>
    );
  };

/**
 * Made once for the module. A component made anew on each call of getActionListSceneConfig would
 * be another type to React, which would mount the scene afresh and lose its state.
 */
const ActionListScene = withSceneContainer(wrapperComponent(ActionListRegistry, 'ActionList'));

export const getActionListSceneConfig = (): SceneConfig => ({
  ActionList: {key: ACTION_LIST_SCENES.ActionList, component: ActionListScene},
});
