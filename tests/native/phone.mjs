// What React Native expects of a phone, played in Node.js. It runs the bundle of a host app, with React Native's own
// renderer, requests and sockets, and ends at the first thing that a phone would refuse.
import {randomBytes} from 'node:crypto';
import {readFileSync} from 'node:fs';
import vm from 'node:vm';
import WebSocket from 'ws';
import {pictureSize} from './pictureSize.mjs';
import {createScreen} from './screen.mjs';
import {createTasks} from './tasks.mjs';

/**
 * In points; `size` replaces single values of it.
 */
const WINDOW = {width: 390, height: 844, scale: 3, fontScale: 1};
/** What the phone's own bars and its rounded corners cover. */
const INSETS = {top: 47, right: 0, bottom: 34, left: 0};
/**
 * For a window that is wider than high; a square one counts as upright.
 */
const SIDEWAYS_INSETS = {top: 0, right: 47, bottom: 21, left: 47};
const insetsOf = ({width, height}) => (width > height ? SIDEWAYS_INSETS : INSETS);
/** How high the keyboard is, with the bar below it. */
const KEYBOARD = {upright: 336, sideways: 209};
/**
 * From this level on, a logged message ends the run, unless `onWarning` is given.
 */
const ERROR_LEVEL = 3;

/**
 * `origins` says where the addresses that the app knows are found here; `missing`, which modules it was built without.
 * `size` has the width and height of another window, or its `fontScale`.
 */
export function startPhone({os, script, origins = {}, missing = [], isRTL = false, onWarning, size}) {
  // The state that the screen and the modules share. `turn` puts new objects into `window` and
  // `insets`, so whoever needs the current ones must read them through `phone`.
  const phone = {
    os,
    isRTL,
    window: {...WINDOW, ...size},
    insets: insetsOf({...WINDOW, ...size}),
    keyboardHeight: 0,
  };
  // The app gets globals of its own, with other `Array`, `Object` and `Promise` constructors than
  // this side has. That is why values pass through `give`.
  const context = vm.createContext({});
  const global = vm.runInContext('globalThis', context);
  const fail = error => {
    console.error(`A phone with ${os} would refuse:`, error);
    process.exit(1);
  };
  /** Objects of this side do not pass for those of the other one. */
  const give = value => (value === undefined ? undefined : global.JSON.parse(JSON.stringify(value)));

  // `screen` is made only below, as it needs `run` itself. The arrow function puts off the access,
  // so no task may end before then.
  const {run, timers, nativeRuntimeScheduler} = createTasks({onTaskEnd: () => screen.appear()});
  const callables = {};
  // Events reach the app as tasks of their own, with a copy of the payload. The emitter is there
  // only once the bundle has registered it.
  const emit = (event, payload) => run(() => callables.RCTDeviceEventEmitter().emit(event, give(payload)));
  const screen = createScreen({phone, onKeyboard: moveKeyboard, give, run, emit, fail});
  // Counted by `send` and watched by `rest`.
  const network = {underWay: 0};
  const modules = {
    ...createModules({phone, origins, network, global, emit, give, run, timers, screen, fail}),
    NativeDOMCxx: screen.elements,
  };
  // An unknown module and one that the app was built without look the same to the app: null.
  const findModule = name => (missing.includes(name) ? null : (modules[name] ?? null));

  // All of this has to be in place before the bundle runs, since React Native looks for it while
  // it loads.
  Object.assign(global, {
    RN$Bridgeless: true,
    // Keeps the function that loads the module, which `emit` calls each time.
    RN$registerCallableModule: (name, load) => Object.assign(callables, {[name]: load}),
    HermesInternal: {hasPromise: () => true, getRuntimeProperties: () => ({})},
    __turboModuleProxy: findModule,
    nativeModuleProxy: new Proxy({}, {get: (_, name) => findModule(name)}),
    __nativeComponentRegistry__hasComponent: name => !name.startsWith('QLR'),
    nativeFabricUIManager: screen.renderer,
    // With `onWarning` the caller gets every message and decides; nothing fails here then.
    nativeLoggingHook: (text, level) => {
      if (onWarning) onWarning(text, level);
      // What React Native is giving up ends the messenger in its next version.
      else if (level >= ERROR_LEVEL || text.includes('will be removed')) fail(text);
    },
    nativePerformanceNow: () => performance.now(),
    nativeRuntimeScheduler,
    ...timers,
    // About 60 frames a second; the action gets the time at which it really runs.
    requestAnimationFrame: action => timers.setTimeout(() => action(performance.now()), 16),
    cancelAnimationFrame: timers.clearTimeout,
    btoa,
    atob,
    // Returns plain numbers, from which the `TextEncoder` below makes its bytes.
    utf8: text => [...Buffer.from(text)],
  });
  // Defined inside the context so that its result is a `Uint8Array` of the app's side and passes
  // `instanceof` there.
  vm.runInContext('TextEncoder = class { encode(text) { return new Uint8Array(utf8(text)); } }', context);
  // Errors in timers and callbacks have no caller that could catch them, so they end the run here.
  process.on('uncaughtException', fail);
  run(() => vm.runInContext(readFileSync(script, 'utf8'), context, {filename: script}));

  // Upright, the shown keyboard begins at 844 - 336 = 508; a hidden one has no height and lies at
  // the lower edge. The height is stored before the events go out, and only iOS announces the
  // change beforehand.
  function moveKeyboard(isShown) {
    const {width, height} = phone.window;
    phone.keyboardHeight = isShown ? KEYBOARD[width > height ? 'sideways' : 'upright'] : 0;
    const place = {screenX: 0, screenY: height - phone.keyboardHeight, width, height: phone.keyboardHeight};
    const event = {duration: 250, easing: 'keyboard', startCoordinates: place, endCoordinates: place};
    const change = isShown ? 'Show' : 'Hide';
    if (os === 'ios') emit(`keyboardWill${change}`, event);
    emit(`keyboardDid${change}`, event);
  }

  /** Holds the phone sideways, or upright again. */
  function turn() {
    // The new window and insets come first, because the layout reads them; then the app hears of
    // it. A keyboard that is open is reported again, as its height goes from 336 to 209.
    const {width, height} = phone.window;
    phone.window = {...phone.window, width: height, height: width};
    phone.insets = insetsOf(phone.window);
    run(screen.layOutAnew);
    emit('didUpdateDimensions', {window: phone.window, screen: phone.window});
    if (phone.keyboardHeight) moveKeyboard(true);
  }

  /** Waits until nothing has come or changed for a while. */
  async function rest(quietTime = 500) {
    // Looks every 50 ms. By default 10 quiet looks in a row are needed, and after 300 looks, at
    // least 15 seconds, it returns without an error even if things still move.
    for (let tries = 0, quiet = 0; tries < 300 && quiet < quietTime / 50; tries++) {
      const before = screen.changes();
      await new Promise(resolve => setTimeout(resolve, 50));
      // A single change or a request under way starts the count again.
      quiet = before === screen.changes() && network.underWay === 0 ? quiet + 1 : 0;
    }
  }

  // What stands behind `screen` here replaces members of the same name.
  return {
    ...screen,
    settings: phone,
    rest,
    turn,
    global,
    // Starts an app that the bundle has registered under this name, on the root with the tag 1.
    open: (name, initialProps = {}) =>
      run(() => global.RN$AppRegistry.runApplication(name, give({rootTag: 1, initialProps}), 1)),
  };
}

/** The modules of React Native, of the peer packages and of a host app. What is not said here they take and ignore. */
function createModules({phone, origins, network, global, emit, give, run, timers, screen, fail}) {
  // Read once, so the constants below describe the window at the start. The app learns of a turn
  // through `didUpdateDimensions`.
  const {os, window, insets} = phone;
  // Any name that is not listed gives a function that does nothing and returns undefined, so a
  // call to a misspelt method goes unnoticed.
  const module = (members = {}) => new Proxy(members, {get: (_, name) => members[name] ?? (() => undefined)});
  const constants = values => module({getConstants: () => give(values)});
  // A promise of the app's own side, already fulfilled with a copy.
  const promise = value => global.Promise.resolve(give(value));
  // Turns work of this side into a promise of the app's side. Both outcomes are told within `run`,
  // so that what follows in the app is a task like any other.
  const settle = work =>
    new global.Promise((tell, refuse) => {
      work.then(
        value => run(() => tell(give(value))),
        error => run(() => refuse(error)),
      );
    });
  // For methods that answer through a callback instead of a promise.
  const answer = value => callback => void run(() => callback(give(value)));
  // What the app stores lives only as long as this phone, and each one starts empty.
  const stored = new Map();
  const sockets = new Map();
  let requests = 0;

  // Replaces the scheme and host only; the path stays, and an origin that is not listed is used as
  // it is.
  const addressOf = url => url.replace(/^\w+:\/\/[^/]+/, origin => origins[origin] ?? origin);

  // Reports a request in the order that React Native expects: the status and headers, the body,
  // the end. The id tells the app which request is meant.
  async function send(id, {method, url, headers, data}) {
    network.underWay += 1;
    try {
      const response = await fetch(addressOf(url), {method, headers, body: data?.string});
      const {status} = response;
      emit('didReceiveNetworkResponse', [id, status, Object.fromEntries(response.headers), url]);
      emit('didReceiveNetworkData', [id, await response.text()]);
      emit('didCompleteNetworkResponse', [id, '', false]);
    } catch {
      // As after a minute on a dead line.
      emit('didCompleteNetworkResponse', [id, 'The request timed out.', true]);
    }
    // Comes after the last event, and after a failure too; otherwise `rest` would wait for nothing
    // until its tries run out.
    network.underWay -= 1;
  }

  // Fetches the whole picture and reads the size from its bytes. Anything else throws, which
  // `settle` passes on as a refusal.
  async function findSize(uri, headers) {
    const response = await fetch(addressOf(uri), {headers});
    const size = pictureSize(Buffer.from(await response.arrayBuffer()));
    if (!size) throw new Error(`${uri} is no picture`);
    return size;
  }

  // Modules of which no answer is needed; all their methods do nothing.
  const names = [
    'AccessibilityManager',
    'Appearance',
    'DevLoadingView',
    'DevSettings',
    'KeyboardObserver',
    'LinkingManager',
    'QLRGlobalEventEmitter',
  ];
  return {
    ...Object.fromEntries(names.map(name => [name, module()])),
    AccessibilityInfo: module({isTouchExplorationEnabled: answer(false)}),
    AppState: constants({initialAppState: 'active'}),
    DeviceInfo: constants({Dimensions: {window, screen: window}, isEdgeToEdge: true}),
    ExceptionsManager: module({reportException: ({message}) => fail(message)}),
    I18nManager: constants({isRTL: phone.isRTL, doLeftAndRightSwapInRTL: true}),
    NativeIdleCallbacksCxx: module({
      // By then a phone has drawn what it was to draw.
      requestIdleCallback: action => timers.setTimeout(() => action({timeRemaining: () => 9}), 100),
    }),
    NativeMicrotasksCxx: module({queueMicrotask}),
    ImageLoader: module({
      // iOS answers with a pair, Android with an object.
      getSize: uri => settle(findSize(uri).then(size => (os === 'ios' ? [size.width, size.height] : size))),
      getSizeWithHeaders: (uri, headers) => settle(findSize(uri, headers)),
    }),
    NativeAnimatedModule: screen.animations,
    NativeAnimatedTurboModule: screen.animations,
    NativePerformanceCxx: module(),
    NativeReactNativeFeatureFlagsCxx: {},
    Networking: module({
      // The two platforms share the name but not the parameters: on iOS the phone chooses the id,
      // on Android the app brings it along.
      sendRequest(...given) {
        if (os === 'ios') {
          const [query, tellId] = given;
          const id = ++requests;
          // The app has to know the id before the first event that bears it.
          run(() => tellId(id));
          void send(id, query);
        } else {
          const [method, url, id, headers, data] = given;
          void send(id, {method, url, headers, data});
        }
      },
    }),
    PermissionsAndroid: module({
      // Every permission counts as granted, so no test meets a refusal.
      checkPermission: () => promise(true),
      requestMultiplePermissions: wanted =>
        promise(Object.fromEntries(wanted.map(name => [name, 'granted']))),
    }),
    PlatformConstants: constants({reactNativeVersion: {major: 0, minor: 86, patch: 0}, Version: 36}),
    SettingsManager: constants({settings: {}}),
    SourceCode: constants({scriptURL: 'file:///main.jsbundle'}),
    StatusBarManager: constants({HEIGHT: insets.top}),
    WebSocketModule: module({
      // The app chooses the id, and later calls and events find the socket by it.
      connect(url, protocols, _, id) {
        const socket = new WebSocket(url, protocols ?? []);
        sockets.set(id, socket);
        socket.on('open', () => emit('websocketOpen', {id, protocol: socket.protocol}));
        // Bytes cannot pass through the JSON copy in `emit`, so messages travel as base64.
        socket.on('message', data =>
          emit('websocketMessage', {id, type: 'binary', data: data.toString('base64')}),
        );
        socket.on('error', ({message}) => emit('websocketFailed', {id, message}));
      },
      // Needs a socket that `connect` has made under this id.
      sendBinary: (data, id) => sockets.get(id).send(Buffer.from(data, 'base64')),
    }),
    RNAsyncStorage: {
      // Pairs come in the order of the keys, with null where nothing is stored.
      legacy_multiGet: keys => promise(keys.map(key => [key, stored.get(key) ?? null])),
      legacy_multiSet: async entries => entries.forEach(([key, value]) => void stored.set(key, value)),
      legacy_multiRemove: async keys => keys.forEach(key => void stored.delete(key)),
    },
    RNCNetInfo: module({
      getCurrentState: () => promise({type: 'wifi', isConnected: true, isInternetReachable: true}),
    }),
    RNCSafeAreaContext: constants({
      initialWindowMetrics: {insets, frame: {x: 0, y: 0, width: window.width, height: window.height}},
    }),
    RNDocumentPicker: module({
      // Answers at once with one made-up file. On iOS, opening it over a layer that is still there
      // ends the run.
      async pick() {
        if (os === 'ios' && screen.hasLayer()) fail('The picker opens while a menu is still there');
        const type = 'application/pdf';
        return give([{uri: 'file:///bill.pdf', name: 'bill.pdf', size: 1200, type, nativeType: type}]);
      },
    }),
    RNGetRandomValues: {getRandomBase64: count => randomBytes(count).toString('base64')},
    QLRAppInfo: constants({uniqueDeviceId: 'phone', appVersion: '1.0'}),
  };
}
