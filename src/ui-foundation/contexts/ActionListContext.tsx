import {type ComponentType, createContext, useContext} from 'react';
import {View} from 'react-native';

export interface ActionListValue {
  /** Fits the sheet to the laid-out size of the scene that it shows. */
  resize?: (layout: {width: number; height: number}) => void;
}

export const ActionListContext = createContext<ActionListValue | undefined>(undefined);

export const useActionListContext = (): ActionListValue | undefined => useContext(ActionListContext);

/** Makes a view a scene of a stack inside a sheet: the sheet follows its size. */
export function withSceneContainer<Props extends object>(Content: ComponentType<Props>) {
  return function SheetScene(props: Props) {
    const resize = useActionListContext()?.resize;
    return (
      <View onLayout={({nativeEvent}) => resize?.(nativeEvent.layout)}>
        <Content {...props} />
      </View>
    );
  };
}
