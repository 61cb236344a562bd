// The app that the pretend phone runs when a picture is wanted: the messenger alone.
import {useState} from 'react';
import {AppRegistry, Image, Text, View} from 'react-native';
import {MessengerView, QLRMessengerClient} from '../../src/lib/index';
import {zoomPackage} from '../host/phone/calls/zoomPackage';

// Reads the file that bundle.mjs registers with each picture, its sharpest resolution, and points
// straight at it on disk.
Image.resolveAssetSource.setCustomSourceTransformer(({asset: {width, height, file}}) => ({
  __packager_asset: true,
  uri: `file://${file}`,
  width,
  height,
  scale: 1,
}));

QLRMessengerClient.registerVideoCallProviderConfig({provider: 'ZOOM', vendor: zoomPackage});

function App({settings, ...opening}) {
  // The initialiser runs once, before MessengerView is first rendered, so the client has its
  // settings by then and later renders don't take off again.
  const [isOpen, setOpen] = useState(() => {
    QLRMessengerClient.takeOff(settings);
    return true;
  });
  return (
    <View style={{flex: 1}}>
      {isOpen ? (
        <MessengerView {...opening} onDismiss={() => setOpen(false)} />
      ) : (
        <Text>The messenger is closed</Text>
      )}
    </View>
  );
}

// The name has to match the one that openMessenger.mjs opens.
AppRegistry.registerComponent('Phone', () => App);
