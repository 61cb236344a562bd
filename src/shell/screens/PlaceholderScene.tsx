import {ScrollView, Text, View} from 'react-native';
import {SceneHeader} from '../header/SceneHeader';

/** Stands in for a scene that is still to be built. Developers see its name and what it was opened with. */
export const placeholderScene = (name: string) => () => ({
  component: function PlaceholderScene({
    navigation: _,
    sceneConfig: _config,
    ...props
  }: Record<string, unknown>) {
    return (
      <View style={{flex: 1, backgroundColor: 'white'}} testID={`scene-${name}`}>
        <SceneHeader />
        {__DEV__ && (
          <ScrollView contentContainerStyle={{padding: 16, gap: 8}}>
            <Text>{name}</Text>
            <Text testID={`scene-${name}-props`}>
              {JSON.stringify(props, (_key, value) => (typeof value === 'function' ? undefined : value), 2)}
            </Text>
          </ScrollView>
        )}
      </View>
    );
  },
});
