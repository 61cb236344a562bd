/** Stands in for the messenger where Jest draws the app: jest.mock('messenger', () => require('messenger/jest')). */

/** A function for each name that is asked for, the same one every time. */
const functions = () => new Proxy({}, {get: (known, name) => (known[name] ??= jest.fn())});
const names = new Proxy({}, {get: (_, name) => name});

const QLRMessengerClient = functions();

module.exports = {
  __esModule: true,
  default: QLRMessengerClient,
  QLRMessengerClient,
  MessengerView: 'MessengerView',
  MessengerNotificationBanner: 'MessengerNotificationBanner',
  NotificationOverlay: 'NotificationOverlay',
  MessengerDependenciesManager: functions(),
  MessengerUIManagers: {Provider: ({children}) => children, UI_MANAGER_TYPES: names},
  LogTransports: functions(),
  showAlert: jest.fn(),
  ALERT_ACTION_TYPES: names,
  EXTERNAL_DEPENDENCY: names,
  LOG_LEVELS: names,
};
