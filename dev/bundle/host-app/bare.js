// The same app without the messenger.
import {AppRegistry, Button, Text, View} from 'react-native';

const Shop = () => (
  <View>
    <Text>Hazel & Reed</Text>
    <Button title="Open chat" onPress={() => {}} />
  </View>
);

AppRegistry.registerComponent('ShopApp', () => Shop);
