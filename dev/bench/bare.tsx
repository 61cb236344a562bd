import {AppRegistry, View} from 'react-native';
import {createHost} from '../host/phone/createHost';

/** Stands where the messenger would, so that what the toolkit itself leaves behind can be told from the rest. */
function Bare({chatInitialisationContext: {elements}}: {chatInitialisationContext: {elements: number}}) {
  return Array.from({length: elements}, (_, index) => <View key={String(index)} />);
}

AppRegistry.registerComponent('MessengerNativeLibrary', () => Bare);
window.host = createHost({}, document.body);
