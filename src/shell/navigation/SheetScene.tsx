/*
 * Draws one scene inside a bottom sheet and keeps the sheet informed about its content. Content
 * reports its height and whether it holds an input through ActionListContext, while the wrapping
 * View reports whether anything has been laid out. A stack inside the sheet puts its handle into
 * nestedStack, so a request to close steps back there first and hides the sheet only where no such
 * stack exists. The scene is given up through onClosed, once the sheet reports that it has slid
 * out.
 */
import {type ReactNode, useLayoutEffect, useMemo, useRef, useState} from 'react';
import {View} from 'react-native';
import {ActionListContext} from '../../ui-foundation/contexts/ActionListContext';
import type {BaseBottomSheetProps} from '../../ui-foundation/kit/overlays/BaseBottomSheet';
import {BottomSheet} from '../sheets/BottomSheet';
import {NestedStackContext} from './NestedStackContext';
import type {StackNavigatorHandle} from './navigationService';
import type {SceneEntry} from './stack';

interface SheetSceneProps {
  scene: SceneEntry;
  onClosed: (sceneKey: string) => void;
  children: ReactNode;
}

/** A scene that rises over the others as a sheet, as high as what it shows. */
export function SheetScene({scene, onClosed, children}: SheetSceneProps) {
  const {sheet, sceneKey} = scene;
  const nestedStack = useRef<StackNavigatorHandle>(null);
  // Undefined until a list calls resize, so the View takes its natural height until then.
  const [height, setHeight] = useState<number>();
  const [isEmpty, setIsEmpty] = useState(true);
  const [holdsInput, holdInput] = useState(false);
  // Made once, which works because state setters keep their identity; a new object would draw
  // every consumer of the context again.
  const actionList = useMemo(
    () => ({resize: (layout: {height: number}) => setHeight(layout.height), holdInput}),
    [],
  );

  // At once: it may be told to go in the next moment.
  useLayoutEffect(() => sheet.current?.show(), [sheet]);

  return (
    <BottomSheet
      ref={sheet}
      autoAdjustLayout={false}
      isEmpty={isEmpty}
      holdsInput={holdsInput}
      onSlideOut={() => onClosed(sceneKey)}
      onRequestClose={() => (nestedStack.current ? nestedStack.current.goBack() : sheet.current?.hide())}
      {...(scene.sceneProps.bottomSheetProps as BaseBottomSheetProps | undefined)}
    >
      <ActionListContext value={actionList}>
        <NestedStackContext value={nestedStack}>
          <View
            style={{height, flexShrink: 1}}
            onLayout={({nativeEvent}) => setIsEmpty(nativeEvent.layout.height === 0)}
          >
            {children}
          </View>
        </NestedStackContext>
      </ActionListContext>
    </BottomSheet>
  );
}
