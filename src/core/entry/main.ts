import {registerRootComponent} from '../../platform/componentRegistry';
import {MessengerRootView} from './MessengerRootView';
import {NotificationBanner} from './NotificationBanner';
import {silenceConsole} from './silenceConsole';

// What a native host app loads to present the messenger without any JavaScript of its own.
silenceConsole();
registerRootComponent('MessengerNativeLibrary', () => MessengerRootView);
registerRootComponent('NotificationBanner', () => NotificationBanner);
