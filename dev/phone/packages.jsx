// Stand-ins for packages that bring views of their own. The picture shows them as boxes with these names.
import {useImperativeHandle} from 'react';
import {Text, View} from 'react-native';

const methods = {seek() {}, animateToRegion() {}};

function Box({ref, name, ...props}) {
  useImperativeHandle(ref, () => methods);
  return <View {...props} source={undefined} nativeID={name} />;
}

/** As the package makes icons: letters of a font that is only for them. */
export const fontello = {
  default: ({name: family, glyphs}) => {
    const codes = new Map(glyphs.map(({css, code}) => [css, code]));
    // biome-ignore lint/correctness/noComponentHookFactories: made once for each font
    return function Icon({name, size = 12, color, style, ...props}) {
      const font = {fontFamily: `${family} icons`, fontWeight: 'normal', fontStyle: 'normal'};
      return (
        <Text
          {...props}
          selectable={false}
          allowFontScaling={false}
          style={[{fontSize: size, color}, style, font]}
        >
          {codes.has(name) ? String.fromCodePoint(codes.get(name)) : '?'}
        </Text>
      );
    };
  },
};

export const video = {default: props => <Box {...props} name="Film" />};
const track = {stop() {}, getSettings: () => ({})};
navigator.mediaDevices = {
  getUserMedia: async () => ({getAudioTracks: () => [track], getVideoTracks: () => [track]}),
  enumerateDevices: async () => [],
};
export const line = {
  LinePicture: () => <Box name="Person" style={{flex: 1}} />,
  startSound: () => ({isSpeakerOn: () => true, setSpeaker() {}, speak() {}, listenTo() {}, heard: () => 0}),
};

const names = new Proxy({}, {get: (_, name) => `android.permission.${String(name)}`});
const results = {GRANTED: 'granted', DENIED: 'denied', BLOCKED: 'blocked', LIMITED: 'limited'};
export const permissions = {
  PERMISSIONS: {IOS: names, ANDROID: names},
  RESULTS: results,
  check: async () => results.GRANTED,
  request: async () => results.GRANTED,
};

/** Nobody picks anything. */
const changeMind = async () => ({didCancel: true});
export const gallery = {launchImageLibrary: changeMind, launchCamera: changeMind};
export const documents = {pick: async () => [], errorCodes: {}};

const here = {latitude: 51.5, longitude: -0.08, accuracy: 20};
export const geolocation = {default: {getCurrentPosition: tell => tell({coords: here})}};
export const maps = {default: props => <Box {...props} name="Map" />, Marker: () => null};

/** The pictures' maker loads the page in a browser, and hands back what it posts. */
export const webView = {
  WebView: ({source, injectedJavaScript, containerStyle, style, onMessage, onLoadEnd, testID}) => (
    <View style={[{flex: 1, overflow: 'hidden'}, containerStyle]}>
      <View
        testID={testID}
        style={[{flex: 1}, style]}
        nativeID={`Page ${JSON.stringify({...source, injectedJavaScript})}`}
        onAccessibilityAction={({nativeEvent: {actionName}}) =>
          actionName === 'loaded' ? onLoadEnd?.({}) : onMessage?.({nativeEvent: {data: actionName}})
        }
      />
    </View>
  ),
};
