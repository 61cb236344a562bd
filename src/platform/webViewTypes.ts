import type {StyleProp, ViewStyle} from 'react-native';

export interface WebViewProps {
  source: {uri: string} | {html: string};
  /** Runs in the page once it has loaded. Not in pages of other origins when the messenger itself runs in a browser. */
  injectedJavaScript?: string;
  /** Receives each text that the page posts. */
  onMessage?(text: string): void;
  /** Asked before each navigation; false stops it. */
  onNavigate?(request: {url: string; loading: boolean}): boolean;
  onLoadEnd?(): void;
  onError?(error: unknown): void;
  title?: string;
  startInLoadingState?: boolean;
  scrollEnabled?: boolean;
  textInteractionEnabled?: boolean;
  setBuiltInZoomControls?: boolean;
  showsVerticalScrollIndicator?: boolean;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}
