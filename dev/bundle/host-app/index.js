import {MessengerView, QLRMessengerClient} from 'messenger';
import {AppRegistry} from 'react-native';

QLRMessengerClient.takeOff({appId: 'demo', environmentUrl: 'https://chat.example.com', locale: 'en'});
AppRegistry.registerComponent('ShopApp', () => MessengerView);
