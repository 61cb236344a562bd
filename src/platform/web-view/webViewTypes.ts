import type {ReactElement} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

export interface WebViewProps {
  source: {uri: string} | {html: string};
  /**
   * Runs in the page: in one made here as soon as its text is there, in others once they have loaded. Not in pages of
   * other origins when the messenger itself runs in a browser.
   */
  injectedJavaScript?: string;
  /** The same for what must be there before the page's own scripts. Some phones run it later, or not at all. */
  injectedJavaScriptBeforeContentLoaded?: string;
  /** Receives each text that the page posts, and whether the user has just pressed something there. */
  onMessage?(text: string, isPressed: boolean): void;
  /** Links to web pages open outside the messenger, as all others do. Else such pages load here. */
  opensLinksOutside?: boolean;
  onLoadEnd?(): void;
  onError?(error: unknown): void;
  /** Stands in the place of a page that could not be loaded. A browser tells only of addresses that are refused. */
  renderError?(): ReactElement;
  title?: string;
  /** Else a film waits for a tap. */
  mediaPlaybackRequiresUserAction?: boolean;
  /** Else films leave the page for the whole screen of an iPhone. */
  allowsInlineMediaPlayback?: boolean;
  bounces?: boolean;
  overScrollMode?: 'always' | 'never';
  /** Takes no press and no key in a browser, whose frames would keep them all for themselves. */
  isInert?: boolean;
  startInLoadingState?: boolean;
  scrollEnabled?: boolean;
  textInteractionEnabled?: boolean;
  setBuiltInZoomControls?: boolean;
  showsVerticalScrollIndicator?: boolean;
  /** The page fills its place, unless a height is given. */
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}
