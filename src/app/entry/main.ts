import {registerRootComponent} from '../../platform/componentRegistry';
import {BootManager} from '../bridge/BootManager';
import './globalSetUp';
import {MessengerRootView} from './MessengerRootView';
import {NotificationBanner} from './NotificationBanner';
import {silenceConsole} from './silenceConsole';

// What a native host app loads to present the messenger without any JavaScript of its own.
silenceConsole();
// The host boots the messenger long before it presents a view, and the views are loaded only then.
BootManager.initialize();
registerRootComponent('MessengerNativeLibrary', () => MessengerRootView);
registerRootComponent('NotificationBanner', () => NotificationBanner);
