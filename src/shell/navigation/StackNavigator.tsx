import {type Ref, useContext, useEffect, useImperativeHandle, useState} from 'react';
import {Animated, type LayoutChangeEvent, type StyleProp, View, type ViewStyle} from 'react-native';
import {coveredScene} from '../../platform/accessibility';
import {hardwareBack} from '../../platform/hardwareBack';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {NavigationContext} from '../../ui-foundation/contexts/NavigationContext';
import {StyleSheet} from '../../ui-foundation/kit/StyleSheet';
import {MessengerActionRegistry} from '../MessengerActionRegistry';
import {NestedStackContext} from './NestedStackContext';
import type {StackNavigatorHandle} from './navigationService';
import {SheetScene} from './SheetScene';
import {TRANSITION_TYPES} from './sceneNames';
import {getSceneTransitionStyle} from './sceneTransition';
import {getPresentScenes, getSceneName, getTopScene, isSheet, type SceneEntry} from './stack';
import {type StackNavigatorProps, useSceneStack} from './useSceneStack';
import {withSwipeBack} from './withSwipeBack';

const SwipeableScene = withSwipeBack(Animated.View);

/**
 * A stack of scenes, all of them drawn, the last one on top. Full pages slide or fade in; a sheet rises over them and
 * may hold a stack of its own.
 */
export function StackNavigator({ref, ...props}: StackNavigatorProps & {ref?: Ref<StackNavigatorHandle>}) {
  const {stack, position, isAnimating, navigation, handle, tell, dropClosedSheet} = useSceneStack(props);
  const [size, setSize] = useState({width: 0, height: 0});
  const latest = useLatest(props);
  const top = getTopScene(stack);
  const topName = getSceneName(top?.sceneKey ?? '');

  useImperativeHandle(ref, () => handle);
  useImperativeHandle(useContext(NestedStackContext), () => handle);

  useEffect(() => {
    const stopHardwareBack = hardwareBack.subscribe(() => {
      const {backAndroidHandler} = latest.current;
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

  const measure = ({nativeEvent}: LayoutChangeEvent) => {
    const width = Math.round(nativeEvent.layout.width);
    const height = Math.round(nativeEvent.layout.height);
    if (width !== size.width || height !== size.height) setSize({width, height});
  };

  const drawSheet = (scene: SceneEntry) => {
    const {component: Scene, sceneKey, sceneProps, sheet} = scene;
    return (
      <SheetScene key={sceneKey} scene={scene} onClosed={dropClosedSheet}>
        <Scene
          {...props}
          {...withoutStackFields(sceneProps)}
          navigation={navigation}
          backAndroidHandler={() => {}}
          dismissRootView={(onDone?: () => void) => sheet.current?.hide(onDone)}
        />
      </SheetScene>
    );
  };

  const activeIndex = getPresentScenes(stack).length - 1;
  const drawPage = ({component: Scene, sceneKey, sceneProps}: SceneEntry, index: number) => {
    const isFocused = sceneKey === top?.sceneKey;
    const {transitionType} = sceneProps;
    const transition =
      !props.animationConfig?.disabled &&
      getSceneTransitionStyle({value: position, transitionType, index, ...size});
    return (
      <SwipeableScene
        key={sceneKey}
        index={index}
        activeIndex={activeIndex}
        isVertical={transitionType === TRANSITION_TYPES.VERTICAL}
        goBack={navigation.pop}
        animatedValue={position}
        style={[StyleSheet.absoluteFill, transition] as StyleProp<ViewStyle>}
        {...coveredScene(!isFocused || Boolean(props.disableAccessibility))}
      >
        <Scene {...props} {...withoutStackFields(sceneProps)} navigation={navigation} isFocused={isFocused} />
      </SwipeableScene>
    );
  };

  return (
    <NavigationContext value={navigation}>
      <View
        style={{flexGrow: 1, overflow: 'hidden', pointerEvents: isAnimating ? 'none' : 'auto'}}
        onLayout={measure}
      >
        {stack.map((scene, index) => (isSheet(scene) ? drawSheet(scene) : drawPage(scene, index)))}
      </View>
    </NavigationContext>
  );
}

/** What only the stack itself reads. */
function withoutStackFields({
  presentationType: _presentation,
  transitionType: _transition,
  bottomSheetProps: _sheet,
  ...sceneProps
}: SceneEntry['sceneProps']) {
  return sceneProps;
}
