/*
 * Draws the scenes that useSceneStack holds and links them to the world around. Each drawn scene
 * becomes a SceneContent inside a SheetScene or a PageScene, and pages get the measured size and
 * the shared position for their movement. The stack's handle goes out through the ref and through
 * NestedStackContext, and the hardware key and the registered back action lead to its pop. Effects
 * then report the focused scene and the open conversations to the callbacks in the props.
 */
import {type Ref, useContext, useEffect, useImperativeHandle, useState} from 'react';
import {type LayoutChangeEvent, View} from 'react-native';
import {hardwareBack} from '../../platform/input/hardwareBack';
import {platform} from '../../platform/platform';
import {useLatest, useUpdateEffect} from '../../ui-foundation/contexts/hooks';
import {NavigationContext} from '../../ui-foundation/contexts/NavigationContext';
import {hideAlertOfScreen} from '../../ui-foundation/kit/overlays/AlertBox';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {MessengerActionRegistry} from '../MessengerActionRegistry';
import {NestedStackContext} from './NestedStackContext';
import type {StackNavigatorHandle} from './navigationService';
import {PageScene} from './PageScene';
import {SceneContent} from './SceneContent';
import {SheetScene} from './SheetScene';
import {
  getDrawnScenes,
  getOpenConversationIds,
  getPresentScenes,
  getSceneName,
  getTopScene,
  isSheet,
  type SceneEntry,
} from './stack';
import {type StackNavigatorProps, useSceneStack} from './useSceneStack';

/** A browser scrolls what is merely hidden: a scene that is shown while it slides in would stay beside its place. */
const CLIPPED = (platform.isWeb ? 'clip' : 'hidden') as 'hidden';

/** In a browser, parts of a view take presses also where the view itself takes none. */
const styles = StyleSheet.create({shield: {...StyleSheet.absoluteFill, pointerEvents: 'auto'}});

/**
 * A stack of scenes, all of them drawn, the last one on top. Full pages slide or fade in; a sheet rises over them and
 * may hold a stack of its own.
 */
export function StackNavigator(props: StackNavigatorProps & {ref?: Ref<StackNavigatorHandle>}) {
  const {stack, position, isAnimating, ...operations} = useSceneStack(props);
  const {navigation, handle, tell, popSwiped, dropClosedSheet, onConversationShown} = operations;
  const [size, setSize] = useState({width: 0, height: 0});
  // Lets the effects below read the current callbacks without running again whenever the parent
  // passes new functions.
  const latest = useLatest(props);
  const top = getTopScene(stack);
  const topName = getSceneName(top?.sceneKey ?? '');

  useImperativeHandle(props.ref, () => handle, [handle]);
  // Inside a sheet this is the ref that SheetScene made, through which its close request reaches
  // this stack's goBack.
  useImperativeHandle(useContext(NestedStackContext), () => handle, [handle]);

  // onEnter and onExit frame the life of this effect, so handle, tell and latest must keep their
  // identity: a new one would report an exit and another entry while the stack stays on screen.
  useEffect(() => {
    const stopHardwareBack = hardwareBack.subscribe(() => {
      const {backAndroidHandler} = latest.current;
      // A handler from the props replaces the pop. The empty one that SceneContent gives to a
      // sheet's stack returns undefined, so the answer is false and this stack stays as it is.
      if (backAndroidHandler) return Boolean(backAndroidHandler());
      handle.pop();
      return true;
    });
    const goBack = MessengerActionRegistry.getInstance().registerAction({
      type: MessengerActionRegistry.ACTION_TYPES.GO_BACK,
      handler: () => handle.pop(),
    });
    tell('onEnter');
    return () => {
      stopHardwareBack();
      tell('onExit');
      goBack?.unregister();
    };
  }, [handle, tell, latest]);

  useEffect(() => latest.current.onSceneFocus?.(topName), [topName, latest]);

  // The ids are compared as one joined string, so the callback runs when an id or the order
  // changes. An empty list is not reported, and a function that the callback returns serves React
  // as the effect's cleanup.
  const openIds = getOpenConversationIds(stack);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the list is made anew for each drawing
  useEffect(() => {
    if (openIds.length > 0) return latest.current.onConversationsOpen?.(openIds);
  }, [openIds.join(), latest]);

  // Sheets are passed over, so a sheet that opens or closes leaves a question about the page where
  // it is.
  const page = getPresentScenes(stack).findLast(scene => !isSheet(scene));
  useUpdateEffect(hideAlertOfScreen, [page?.sceneKey]);

  const measure = ({nativeEvent}: LayoutChangeEvent) => {
    // Rounding keeps fractions of a pixel from causing another drawing: 399.6 and 400.2 both count
    // as 400.
    const width = Math.round(nativeEvent.layout.width);
    const height = Math.round(nativeEvent.layout.height);
    if (width !== size.width || height !== size.height) setSize({width, height});
  };

  // Sheets count here, so a page over a sheet over home gives 2. A scene on its way out is still
  // drawn but no longer counts.
  const activeIndex = getPresentScenes(stack).length - 1;
  const drawScene = ([scene, index]: readonly [SceneEntry, number]) => {
    const {sceneKey, sceneProps} = scene;
    const isFocused = scene === top;
    const content = (
      <SceneContent
        scene={scene}
        stackProps={props}
        navigation={navigation}
        isFocused={isFocused}
        onConversationShown={onConversationShown}
      />
    );
    if (isSheet(scene)) {
      return (
        <SheetScene key={sceneKey} scene={scene} onClosed={dropClosedSheet}>
          {content}
        </SheetScene>
      );
    }

    // Every page but the top scene is covered, also one that lies under a sheet;
    // disableAccessibility covers the top page too.
    return (
      <PageScene
        key={sceneKey}
        transitionType={sceneProps.transitionType}
        index={index}
        activeIndex={activeIndex}
        position={position}
        size={size}
        isAnimated={!props.animationConfig?.disabled}
        isCovered={!isFocused || Boolean(props.disableAccessibility)}
        goBack={popSwiped}
      >
        {content}
      </PageScene>
    );
  };

  return (
    <NavigationContext value={navigation}>
      <View
        style={{flexGrow: 1, overflow: CLIPPED, pointerEvents: isAnimating ? 'none' : 'auto'}}
        onLayout={measure}
      >
        {getDrawnScenes(stack).map(drawScene)}
        {isAnimating && <View style={[styles.shield, {zIndex: stack.length}]} />}
      </View>
    </NavigationContext>
  );
}
