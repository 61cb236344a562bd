// The entry for native apps, and an app with a component of its own: each would do alone.
import 'messenger/native';
import {AppRegistry} from 'react-native';
import App from './App';

AppRegistry.registerComponent('ShopApp', () => App);
